import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { Page } from '@/common/controls';
import { useFilteredList } from '@/common/filter';
import { CountTabBar } from '@/common/header';
import { useNavigation } from '@/common/navigation';
import { ex_SearchMyExamineApplyList_HAS, ex_SearchMyExamineApplyList_wait } from '@/core/actions/approvals';
import type { RootState } from '@/core/store';
import type { Application } from '@/core/store/ex';
import { refreshUnread } from '@/core/unread';
import { ApprovalList, NOT_FOUND, PAGE_SIZE } from '../ApprovalList';
import { ApplicationCard } from './ApplicationCard';
import { statusFilter, typeFilter } from './codes';

const pending = { pageSize: PAGE_SIZE, SearchType: 1, ApplyType: 0, Searchword: '' };
const handled = { ...pending, SearchType: 2, ApplyStatus: 0 };
const byType = { title: '类型', field: 'ApplyType', options: typeFilter } as const;
const keyOf = ({ ApplyID }: Application) => ApplyID;

const emptyLook = ({ ApplyType, Searchword }: typeof pending, emptyTips: string) =>
  ApplyType || Searchword ? { emptyTips: NOT_FOUND } : ({ emptyTips, emptyPicture: 'icons.big_check_null' } as const);

function PendingApplicationList({ show }: { show: boolean }) {
  const navigation = useNavigation();
  const list = useFilteredList({
    first: pending,
    enabled: show,
    load: (search, pageIndex) => ex_SearchMyExamineApplyList_wait({ ...search, pageIndex }),
    keyOf,
  });
  return (
    <ApprovalList
      list={list}
      show={show}
      keyword="Searchword"
      filters={[byType]}
      {...emptyLook(list.search, '暂无待处理')}
    >
      {(dataModel) => (
        <ApplicationCard
          application={dataModel}
          showApplicant
          onPress={() => navigation.navigate('MyexamineDetail', { dataModel, onTouchCallBack: list.reload })}
        />
      )}
    </ApprovalList>
  );
}

function HandledApplicationList({ show }: { show: boolean }) {
  const navigation = useNavigation();
  const list = useFilteredList({
    first: handled,
    enabled: show,
    load: (search, pageIndex) => ex_SearchMyExamineApplyList_HAS({ ...search, pageIndex }),
    keyOf,
    readOnly: true,
  });
  return (
    <ApprovalList
      list={list}
      show={show}
      keyword="Searchword"
      filters={[{ title: '状态', field: 'ApplyStatus', options: statusFilter }, byType]}
      {...emptyLook(list.search, '暂无已处理')}
    >
      {(dataModel) => (
        <ApplicationCard
          application={dataModel}
          showApplicant
          showApprover
          onPress={() => navigation.navigate('MyapplyDetail', { dataModel })}
        />
      )}
    </ApprovalList>
  );
}

/** The applications that wait for the user's decision, and those the user has decided. */
export function MyapplyTabbar() {
  const [tab, setTab] = useState(0);
  const waiting = useSelector((state: RootState) => state.ex.ex_Myexamineapplylist_Wait.data_list_total);
  useEffect(() => void refreshUnread(6), []);
  return (
    <Page>
      <CountTabBar tabbarItems={[{ label: '待处理', number: waiting }, { label: '已处理' }]} onChangeIndex={setTab} />
      <PendingApplicationList show={tab === 0} />
      <HandledApplicationList show={tab === 1} />
    </Page>
  );
}
