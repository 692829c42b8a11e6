import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useFilteredList } from '@/common/filter';
import { CountTabBar } from '@/common/header';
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
const ownRow = (flowInfo: InitFlow): FlowRow => ({ flowInfo, ApproveStatus: flowInfo.ApprovalStatus });

interface Props {
  /** The flows that the user started; else those that wait for them, or did. */
  own?: boolean;
  show: boolean;
  types: FlowTypeGroup[];
}

function FlowList({ own, show, types }: Props) {
  const navigation = useNavigation();
  const initial = useSelector(({ ex }: RootState) => (own ? ex.flow_list : ex.ex_list));
  const list = useFilteredList<Wire, FlowSearch>({
    first,
    initial,
    enabled: show,
    load: (search, pageIndex) => (own ? myFlows : flowsToApprove)({ ...search, pageIndex }),
    // A signer may have one flow in their list once for each of their steps.
    keyOf: own ? (flow: InitFlow) => flow.InitFlowID : undefined,
  });
  const { KeyWords, FlowType, approvalStatus } = list.search;
  const none = KeyWords || FlowType || approvalStatus ? NOT_FOUND : undefined;
  const typeOptions = types.map(({ FlowTypeId, FlowTypeName }) => ({ label: FlowTypeName, value: FlowTypeId }));
  const open = (dataModel: FlowRow) =>
    navigation.navigate('MyExDetail', {
      dataModel,
      isView: own,
      isHtmlContent: isHtmlFlow(dataModel.flowInfo),
      reload: list.reload,
    });
  return (
    <ApprovalList
      list={list}
      show={show}
      keyword="KeyWords"
      tipTitle={own ? undefined : '申请人'}
      cleared={{ ...first, approvalStatus: 0 }}
      filters={[
        { title: '状态', field: 'approvalStatus', options: own ? ownStates : signerStates },
        { title: '类型', field: 'FlowType', options: [{ label: '全部类型', value: 0 }, ...typeOptions] },
      ]}
      emptyTips={own ? '无数据' : none}
    >
      {(listed) => {
        const row: FlowRow = own ? ownRow(listed) : { flowInfo: {}, ...listed };
        return <FlowCard row={row} own={own} onPress={() => open(row)} />;
      }}
    </ApprovalList>
  );
}

export function FlowTabs() {
  const [tab, setTab] = useState(0);
  const [types, setTypes] = useState<FlowTypeGroup[]>([]);
  const waiting = useSelector((state: RootState) => state.other.unReadExCount);
  // Fetched ahead: the approver fields then have their people at once.
  useColleagues('headquarters');
  useEffect(() => {
    // Without the types the filter offers "全部类型" alone, and without the count the last one stays.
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
      <FlowList show={tab === 0} types={types} />
      <FlowList show={tab === 1} types={types} own />
    </>
  );
}
