import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { anytime } from '@/common/controls';
import { useFilteredList } from '@/common/filter';
import type { ScreenProps } from '@/common/navigation';
import { ex_SearchMyApplyList } from '@/core/actions/approvals';
import type { RootState } from '@/core/store';
import type { Application } from '@/core/store/ex';
import { QKI18n } from '@/core/text';
import { refreshUnread } from '@/core/unread';
import { ApprovalList, NOT_FOUND, PAGE_SIZE } from '../ApprovalList';
import { ApplicationCard } from './ApplicationCard';
import { statusFilter, typeFilter } from './codes';

const first = { pageSize: PAGE_SIZE, ApplyStatus: 0, ApplyType: 0, Status: 1, Searchword: '' };

/** The applications that the user has sent. */
export function Launchindex({ navigation }: ScreenProps<'Launchindex'>) {
  const initial = useSelector((state: RootState) => state.ex.ex_Myapplylist.data_list);
  const unread = useSelector((state: RootState) => state.other.unread_list[5]);
  const list = useFilteredList<Application, typeof first>({
    first,
    initial,
    load: (search, pageIndex) => ex_SearchMyApplyList({ ...search, pageIndex }),
    keyOf: ({ ApplyID }) => ApplyID,
  });
  useEffect(() => void refreshUnread(5), []);

  const { ApplyStatus, ApplyType, Searchword } = list.search;
  const narrowed = ApplyStatus || ApplyType || Searchword;
  return (
    <ApprovalList
      list={list}
      keyword="Searchword"
      filters={[
        { title: '状态', field: 'ApplyStatus', options: statusFilter },
        { title: '类型', field: 'ApplyType', options: typeFilter },
      ]}
      emptyTips={narrowed ? NOT_FOUND : '您暂未发起任何审批'}
      emptyPicture={narrowed ? undefined : 'icons.big_check_null'}
      allLoadedText={QKI18n.get('Has_loaded')}
    >
      {(dataModel) => (
        <ApplicationCard
          application={dataModel}
          showApprover
          unread={unread?.some(({ SourceID }) => SourceID === dataModel.ApplyID)}
          onPress={anytime(() => navigation.navigate('MyapplyDetail', { dataModel, list: list.followed }))}
        />
      )}
    </ApprovalList>
  );
}
