import { useState } from 'react';
import { anytime } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { FilteredList, useFilteredList } from '@/common/filter';
import { ConfigForm } from '@/common/form/config';
import { BarButton } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { NotLoaded, useFollowedRow } from '@/common/list';
import { useHeader } from '@/common/navigation';
import { call } from '@/core/operation';
import { deleteTalk, type TalkSearch, talkList, talkTargets } from './operations';
import { TalkCard, TargetTabs } from './parts';
import { mayEdit, type Talk, talkBody, talkFields, talkValues } from './talk';
import { talkSaver } from './talkSaver';

const first: TalkSearch = { pageSize: 15, OrganizationName: '', Visitor: '', Content: '', StartDate: '', EndDate: '' };
const AddButton = ({ onPress }: { onPress: () => void }) => (
  <BarButton title="新建" icon="icons.add" onPress={onPress} />
);

function TalkList({ targets }: { targets: string[] }) {
  const [target, setTarget] = useState(targets[0] ?? '');
  const [open, setOpen] = useState<{ talk?: Talk; save: ReturnType<typeof talkSaver> }>();
  const list = useFilteredList<Talk, TalkSearch>({
    first,
    query: target,
    load: (search, pageIndex) => talkList({ ...search, pageIndex, CommunicationTarget: target }),
    keyOf: ({ CommonID }) => CommonID,
  });
  const { BeginDate, EndDate, FilterName, TeacherName, realname } = list.report ?? {};
  const filtered = BeginDate || EndDate || FilterName || TeacherName || realname;
  const [followed, state] = useFollowedRow(open?.talk ?? { CommonID: '' }, list.followed);
  const talk = open?.talk && followed;
  const openForm = (opened?: Talk) => setOpen({ talk: opened, save: talkSaver(opened?.CommonID) });
  return (
    <>
      <FilteredList
        list={list}
        top={<TargetTabs targets={targets} value={target} onChange={setTarget} />}
        right={<AddButton onPress={() => openForm()} />}
        filter={{
          is_filter_name: '盟校名称',
          is_teacher_name: true,
          TeacherName: '沟通内容',
          isPerson: { TeacherName: false },
          is_realname: true,
          StudentName: '回访人',
          is_time: '沟通日期',
        }}
        searchOf={(report) => ({
          ...first,
          StartDate: report.BeginDate ?? '',
          EndDate: report.EndDate ?? '',
          OrganizationName: report.FilterName ?? '',
          Content: report.TeacherName ?? '',
          Visitor: report.realname ?? '',
        })}
        onClear={filtered ? list.clear : undefined}
        allLoadedText="全部都在这里了"
      >
        {(row) => <TalkCard talk={row} withTarget={!target} onPress={anytime(() => openForm(row))} />}
      </FilteredList>
      {open && (
        <ConfigForm
          formTitle={talk ? '查看' : '新建'}
          formItems={talkFields(targets, talk)}
          values={talkValues(talk)}
          isView={!!talk}
          state={state}
          showEdit={mayEdit(talk)}
          savesInBackground
          onSubmit={(items) => open.save(talkBody(items))}
          onDelete={talk && (() => deleteTalk(talk.CommonID))}
          deleteQuestion={{ title: '提示', message: '确认要删除吗？', buttons: ['Cancel', 'OK'], destructive: true }}
          onChanged={list.reload}
          closeForm={() => setOpen(undefined)}
        />
      )}
    </>
  );
}

function AwaitingTargets(props: { failed: boolean; onRetry: () => void }) {
  useHeader({ headerRight: () => <AddButton onPress={() => toastShort('正在加载权限，请稍后')} /> });
  return <NotLoaded {...props} />;
}

/** Headquarters' records of talks with member schools. The server decides whom the user can talk to. */
export function TalkRecords() {
  const { reply, failed, reload } = useLoaded(() => call(talkTargets()));
  return reply ? <TalkList targets={reply.rows} /> : <AwaitingTargets failed={failed} onRetry={reload} />;
}
