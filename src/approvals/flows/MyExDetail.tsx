/*
 * Shows one flow with its form and approval trail. The row passed in is drawn first; once the
 * progress has loaded, its form text replaces the row's and its steps are filtered by the flow's
 * conditions. Those filtered steps then feed the trail, the choice of the next approver and the
 * check whether it is the user's turn. Deciding and editing happen on other screens, which get
 * callbacks that load the progress again, and each new progress also reloads the list behind this
 * screen.
 */
import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { Page, QKButton, StaleGuard } from '@/common/controls';
import { holdScreen, isSure, send, Toast } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { FINISHED, useLoaded, useOnLeave, useSingleFlight } from '@/common/hooks';
import { useFollowedRow } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { setUnReadExStatus } from '@/core/actions/other';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { refreshHomeMessage } from '@/core/unread';
import { split } from '@/core/utils/values';
import { Trail } from '../Trail';
import { flowStatus } from './FlowCard';
import { FlowSheet } from './FlowSheet';
import { itemsOf, valuesOf } from './formItems';
import { deleteFlow, type FlowProgress, flowProgress, stepCandidates } from './operations';
import { retainedEntries, travelTotal } from './restrictions';
import { approveUserOf, nextStepOf, waitingEntry } from './signing';
import type { NextStepInfo } from './types';

/**
 * A flow with its approval steps. The current approver can decide on it, the applicant can edit, delete or resubmit it.
 */
export function MyExDetail({ navigation, params }: ScreenProps<'MyExDetail'>) {
  const { dataModel, list, isView, isHtmlContent, reload, go_back_key } = params;
  const [flowInfo] = useFollowedRow(dataModel.flowInfo, list);
  const ApproveStatus = list ? flowInfo.ApprovalStatus : dataModel.ApproveStatus;
  const { InitFlowID } = flowInfo;
  const me = useSelector((state: RootState) => state.user.userInfo?.uid);
  const loaded = useLoaded(() => call(flowProgress(InitFlowID)));
  const progress: FlowProgress | undefined = loaded.reply?.data;

  // The applicant may have edited the form since the list was loaded, so the latest version is shown and signed.
  const FlowJson = progress?.FlowJson || flowInfo.FlowJson;
  // The user may have signed since then, too.
  const mine = progress?.listSignObj?.filter(({ FlowSignUserId }) => FlowSignUserId === me) ?? [];
  // Looked up only while the row still says '待审批' and no entry of the user's is waiting: the
  // status of the user's last entry then replaces it. Without an entry this is undefined, and
  // `row` keeps the old status.
  const signed = ApproveStatus === '待审批' && !waitingEntry(mine, me) && mine.at(-1)?.ApproveStatus;
  const row = { ...dataModel, ApproveStatus: signed || ApproveStatus, flowInfo: { ...flowInfo, FlowJson } };
  const items = isHtmlContent ? undefined : itemsOf(row.flowInfo);
  const values = valuesOf(items ?? []);
  // Before the progress arrives, the row's own steps are shown unfiltered, because the applicant's
  // positions and the travel total come only with the progress.
  const stepItems = progress
    ? retainedEntries(progress.listSignObj ?? [], {
        values,
        positions: split(progress.postionName),
        travelTotal: travelTotal(progress.FlowJson),
      })
    : (flowInfo.listSignObj ?? []);

  // An effect event, so that a new `reload` callback from the caller doesn't run the effect again;
  // only a changed `progress` does.
  const reloadList = useEffectEvent(() => reload?.());
  useEffect(() => {
    if (progress) reloadList();
  }, [progress]);
  useOnLeave(() => {
    reload?.();
    void call(setUnReadExStatus());
    void refreshHomeMessage();
  });

  const decide = (isApprove: boolean, nextStepInfo?: NextStepInfo) =>
    navigation.navigate('CreateApprove', {
      dataModel,
      approveUsers: stepItems.map(approveUserOf),
      isApprove,
      nextStepInfo,
      // When closing, this screen is left as well; otherwise the progress is loaded again so that
      // the trail includes the decision.
      loadSteps: (closing) => (closing ? navigation.goBack() : loaded.reload()),
    });
  const [agree, asking] = useSingleFlight(async () => {
    const next = await nextStepOf(stepItems, async (ApproveID) => {
      const asked = { ApproveID, flowInitID: InitFlowID };
      const { ok, data, message } = await holdScreen(call(stepCandidates(asked)), 'Loading');
      if (!ok) Toast.info(`获取下一步审批人数据错误：${JSON.stringify(asked)}\n${message}`);
      // A successful reply without data becomes an empty object, which differs from undefined, the
      // sign of a failed lookup.
      return ok ? (data ?? {}) : undefined;
    });
    // Without a next step the decision screen stays closed.
    if (next) decide(true, next);
  });
  // `isReSubmit` is true for an edit as well, so only `isEdit` tells the two apart. The urgent
  // mark is carried over for an edit but not for a resubmission.
  const write = (isEdit: boolean) =>
    navigation.navigate('CreateFlow', {
      values,
      reload: loaded.reload,
      isReSubmit: true,
      isEdit,
      flowId: flowInfo.FlowId,
      initFlowID: InitFlowID,
      pageKey: navigation.state.key,
      IsUrgent: isEdit && flowInfo.IsUrgent === 1 ? '1' : undefined,
    });
  const [remove] = useSingleFlight(async () => {
    if (!(await isSure({ title: '提示', message: '确认要删除吗？', buttons: ['Cancel', 'OK'], destructive: true })))
      return;
    const { ok, unanswered } = await send(deleteFlow(InitFlowID), { waiting: '删除中', done: '删除成功' });
    // Without an answer the flow may or may not have been deleted; loading it again shows which.
    if (unanswered) loaded.reload();
    if (!ok) return;
    navigation.goBack(go_back_key);
    return FINISHED;
  });

  // One returned step hides both decision buttons, even if an entry of the user's is still
  // waiting.
  const isBack = stepItems.some(({ IsAgree }) => IsAgree === -1);
  const isNeedApprove = !!progress && !!waitingEntry(stepItems, me);
  const canEdit = !!progress?.BeEdit;
  // Retry is offered only when there is no progress at all. If a later reload fails while progress
  // is present, the decision buttons remain available.
  const foot = () => {
    if (loaded.failed && !progress) return <QKButton caption="重新加载" look="outlined" onPress={loaded.reload} />;
    return (
      isNeedApprove &&
      !isView &&
      !isBack && (
        <StaleGuard of={loaded}>
          <QKButton caption="同意" loading={asking} onPress={agree} />
          <QKButton caption="退回" look="outlined" onPress={() => !asking && decide(false)} />
        </StaleGuard>
      )
    );
  };
  // Resubmitting depends on the row's status and applicant, editing and deleting on the server's
  // `BeEdit`. A flow with HTML content has no parsed fields to edit, but can still be deleted.
  const buttons = (
    <StaleGuard of={loaded}>
      {ApproveStatus === '已退回' && flowInfo.UserId === me && (
        <BarButton title="重新发起" onPress={() => write(false)} />
      )}
      {canEdit && !isHtmlContent && <BarButton title="编辑" onPress={() => write(true)} />}
      {canEdit && <BarButton title="删除" onPress={remove} />}
    </StaleGuard>
  );
  return (
    <Page
      scroll
      bar={<ScreenBar title={isView ? '查看' : '审批'} onBack={() => navigation.goBack(go_back_key)} right={buttons} />}
      foot={foot()}
    >
      <FlowSheet row={row} items={items} />
      <Trail
        numbered
        marked={stepItems.filter(({ IsAgree }) => IsAgree === 1).length}
        entries={stepItems.map((entry) => ({
          title: entry.ControlName,
          status: flowStatus(entry.ApproveStatus),
          signer: entry.Approver,
          date: entry.ApproveDate,
          remark: entry.SignContent,
          pictures: (entry.Attachment ?? []).map(({ Value }) => ({ fullUrl: Value })),
        }))}
      />
    </Page>
  );
}
