import { type ReactNode, useState } from 'react';
import { useSelector } from 'react-redux';
import { Card, Page, StaleGuard } from '@/common/controls';
import { ScreenBar } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { FailedFooter, LoadingFooter, NotLoaded, useFollowedRow } from '@/common/list';
import { PhotoGrid } from '@/common/media';
import { ex_search_apply_by_id } from '@/core/actions/approvals';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { Application } from '@/core/store/ex';
import { formatMsgTime } from '@/core/utils/dates';
import { RequestFact, RequestHead, Rule } from '../parts';
import type { OpenedApplication } from '../routes';
import { Trail } from '../Trail';
import { applyStatus, leaveName, trailStatus, typeName } from './codes';

/**
 * The application of a detail screen. It is loaded if the screen was opened with an id only, if its list doesn't have it
 * any more, and after any `retry`.
 */
export function useApplication({ dataModel, ApplyID, list }: OpenedApplication) {
  const [row, followed] = useFollowedRow(dataModel ?? ({} as Application), list);
  const given = row.ApplyID ? row : undefined;
  const id = given?.ApplyID ?? ApplyID;
  const [isWanted, setWanted] = useState(!given);
  const { reply, reload, ...reading } = useLoaded(
    (wanted) => (wanted && id ? call(ex_search_apply_by_id(id)) : undefined),
    isWanted || !!followed.gone,
  );
  const application: Application | undefined = reply?.data?.data_info ?? given;
  return {
    ...reading,
    loading: reading.loading || followed.loading,
    application,
    /** A copy from an earlier visit: the application may have been decided since. */
    isStored: !reply && followed.outdated,
    retry: () => (isWanted ? reload() : setWanted(true)),
  };
}

const picturesOf = (files: Application['Files'] = []) =>
  files.map(({ FilePath, OldFilePath }) => ({ thumb_fullUrl: FilePath, fullUrl: OldFilePath }));

function factsOf(application: Application): [label: string, value?: string][] {
  const { ApplyType, ApplyNo, Leave, Loan, Other } = application;
  const facts: Record<number, [string, string?][] | undefined> = {
    1: [
      ['开始时间：', Leave?.StartDate],
      ['截止时间：', Leave?.EndDate],
      ['请假类型：', leaveName(application)],
      ['请假原因：', Leave?.ReasonInfo],
    ],
    2: [
      ['借款事由：', Loan?.Purpose],
      ['申请详情：', Loan?.DetailInfo],
      ['申请金额：', Loan?.Amount],
    ],
    3: [['申请事项：', Other?.DetailInfo]],
  };
  return [['审批编号：', ApplyNo], ...(facts[ApplyType] ?? [])];
}

function Content({ application }: { application: Application }) {
  const { ApplyType, ApplyStatus, ApplyUser, Files = [], TransferList = [] } = application;
  const me = useSelector((state: RootState) => state.user.userInfo?.uid);
  const called = (uid?: string, name = '') => (uid === me ? '我' : name);
  return (
    <>
      <Card>
        <RequestHead
          person={{ name: ApplyUser?.realname, picture: ApplyUser?.icon }}
          title={`${called(ApplyUser?.uid, ApplyUser?.realname)}的${typeName(ApplyType)}申请`}
          status={applyStatus[ApplyStatus]}
        />
        <Rule />
        {factsOf(application).map(([label, value]) => (
          <RequestFact key={label} label={label}>
            {value}
          </RequestFact>
        ))}
        {Files.length > 0 && (
          <RequestFact label="图片：">
            <PhotoGrid photos={picturesOf(Files)} />
          </RequestFact>
        )}
      </Card>
      <Trail
        marked={TransferList.length - 1}
        entries={TransferList.map((entry) => ({
          title: called(entry.OperationUserID, entry.OperationUserRealName),
          person: { name: entry.OperationUserRealName, picture: entry.OperationUserIcon },
          status: trailStatus[entry.Status],
          date: formatMsgTime(entry.OperationDate),
          remark: entry.OperationInfo,
          pictures: picturesOf(entry.TFiles),
        }))}
      />
    </>
  );
}

interface Props extends ReturnType<typeof useApplication> {
  onBack?: () => void;
  foot?: ReactNode;
}

/** An application and its approval steps, as the applicant and the approvers see it. */
export const ApplicationPage = ({ application, isStored, onBack, foot, ...reading }: Props) => (
  <Page
    scroll={!!application}
    bar={<ScreenBar title={`${application ? typeName(application.ApplyType) || '其他' : ''}申请`} onBack={onBack} />}
    foot={foot && <StaleGuard of={reading}>{foot}</StaleGuard>}
  >
    {application ? (
      <>
        <Content application={application} />
        {isStored && (reading.loading ? <LoadingFooter /> : <FailedFooter onPress={reading.retry} />)}
      </>
    ) : (
      <NotLoaded failed={!reading.loading} onRetry={reading.retry} />
    )}
  </Page>
);
