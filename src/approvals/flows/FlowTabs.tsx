import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { anytime } from '@/common/controls';
import { useFilteredList } from '@/common/filter';
import { CountTabBar } from '@/common/header';
import type { FollowedRows } from '@/common/list';
import { useNavigation } from '@/common/navigation';
import { useColleagues } from '@/common/people';
import { setUnReadExStatus } from '@/core/actions/other';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { Wire } from '@/core/types';
import { refreshHomeMessage } from '@/core/unread';
import { ApprovalList, NOT_FOUND, PAGE_SIZE } from '../ApprovalList';
import { FlowCard } from './FlowCard';
import { isHtmlFlow } from './formItems';
import { type FlowSearch, flowsToApprove, flowTypesToFilter, myFlows } from './operations';
import type { FlowRow, FlowTypeGroup, InitFlow } from './types';

const first: FlowSearch = { pageSize: PAGE_SIZE, FlowType: '', KeyWords: '' };
const states = (...labels: string[]) => ['全部状态', ...labels].map((label, value) => ({ label, value }));
const ownStates = states('审批中', '已完成', '已退回');
const signerStates = states('待审批', '已审批', '已退回');

interface Props {
  show: boolean;
  types: FlowTypeGroup[];
}

/** The filters of both lists. */
const narrowing = (stateOptions: typeof ownStates, types: FlowTypeGroup[]) => ({
  keyword: 'KeyWords' as const,
  cleared: { ...first, approvalStatus: 0 },
  filters: [
    { title: '状态', field: 'approvalStatus' as const, options: stateOptions },
    {
      title: '类型',
      field: 'FlowType' as const,
      options: [
        { label: '全部类型', value: 0 },
        ...types.map(({ FlowTypeId, FlowTypeName }) => ({ label: FlowTypeName, value: FlowTypeId })),
      ],
    },
  ],
});

interface CardProps {
  row: FlowRow;
  /** For the user's own flows. */
  list?: FollowedRows<InitFlow>;
  reload: () => void;
}

function OpeningCard({ row, list, reload }: CardProps) {
  const navigation = useNavigation();
  const params = { dataModel: row, list, isView: !!list, isHtmlContent: isHtmlFlow(row.flowInfo), reload };
  return <FlowCard row={row} own={!!list} onPress={anytime(() => navigation.navigate('MyExDetail', params))} />;
}

/** Flows that wait or waited for the user's approval. One can appear several times, so the rows have no unique key. */
function FlowApproveList({ show, types }: Props) {
  const list = useFilteredList<Wire, FlowSearch>({
    first,
    initial: useSelector((state: RootState) => state.ex.ex_list),
    enabled: show,
    load: (search, pageIndex) => flowsToApprove({ ...search, pageIndex }),
    readOnly: true,
  });
  const { KeyWords, FlowType, approvalStatus } = list.search;
  return (
    <ApprovalList
      list={list}
      show={show}
      tipTitle="申请人"
      {...narrowing(signerStates, types)}
      emptyTips={KeyWords || FlowType || approvalStatus ? NOT_FOUND : undefined}
    >
      {(row) => <OpeningCard row={{ flowInfo: {}, ...row }} reload={list.reload} />}
    </ApprovalList>
  );
}

/** The flows that the user started. */
function MyFlowList({ show, types }: Props) {
  const list = useFilteredList<InitFlow, FlowSearch>({
    first,
    initial: useSelector((state: RootState) => state.ex.flow_list),
    enabled: show,
    load: (search, pageIndex) => myFlows({ ...search, pageIndex }),
    keyOf: (flow) => flow.InitFlowID,
  });
  return (
    <ApprovalList list={list} show={show} {...narrowing(ownStates, types)} emptyTips="无数据">
      {(flowInfo) => (
        <OpeningCard
          row={{ flowInfo, ApproveStatus: flowInfo.ApprovalStatus }}
          list={list.followed}
          reload={list.reload}
        />
      )}
    </ApprovalList>
  );
}

export function FlowTabs() {
  const [tab, setTab] = useState(0);
  const [types, setTypes] = useState<FlowTypeGroup[]>([]);
  const waiting = useSelector((state: RootState) => state.other.unReadExCount);
  // Loaded in advance, so that the approver fields have their people immediately.
  useColleagues('headquarters');
  useEffect(() => {
    // Without the types the filter only offers "全部类型", and without the count the previous one stays.
    void call(flowTypesToFilter()).then(({ rows }) => setTypes(rows));
    void call(setUnReadExStatus());
    void refreshHomeMessage();
  }, []);
  return (
    <>
      <CountTabBar
        tabbarItems={[{ label: '我的审批', number: waiting }, { label: '我的流程' }]}
        onChangeIndex={setTab}
      />
      <FlowApproveList show={tab === 0} types={types} />
      <MyFlowList show={tab === 1} types={types} />
    </>
  );
}
