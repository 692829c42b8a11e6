import { operation } from '../operation';
import type { Action } from '../store/dispatch';
import type { Application } from '../store/ex';
import type { PageSearch } from '../store/lists';
import type { Wire } from '../types';

/** An application to submit, with the part for its type. */
export interface ExApply {
  /** 1 leave, 2 loan, 3 other. */
  ApplyType: 1 | 2 | 3;
  ExLeave?: {
    LeaveType: number;
    /** "yyyy-MM-dd hh:mm". */
    StartDate: string;
    EndDate: string;
    /** As typed, in `Unit`: 1 days, 2 hours. */
    Duration: string;
    Unit: number;
    ReasonInfo: string;
  };
  ExLoan?: { Purpose: string; DetailInfo: string; Amount: string };
  ExOther?: { DetailInfo: string };
  EXFiles: { FilePath: string }[];
  /** Who decides first. */
  OperationUserID: string;
}

/** An approver's decision. */
export interface Transfer {
  OperationInfo: string;
  TransferID: string;
  /** 3 passed on, 4 returned, 5 agreed, 6 refused. */
  Status: 3 | 4 | 5 | 6;
  ApplyID: string;
  TransferFiles: { FilePath: string }[];
  /** Who handles it next. Only when it is passed on or returned. */
  OperationUserID?: string;
}

/** The saved application is the reply's `data.data`. */
export const ex_SaveEX = operation({
  path: 'EX/SaveEX',
  writes: true,
  body: (application: ExApply) => application,
});

export const ex_SaveTransfer = operation({
  path: 'EX/SaveTransfer',
  writes: true,
  body: (decision: Transfer) => decision,
});

/** The application is the reply's `data.data_info`. */
export const ex_search_apply_by_id = operation({
  path: 'EX/SearchApplyById',
  mustExist: true,
  body: (applyId: string) => ({ applyId }),
});

/** Only the response to the latest request is stored, so that the count on a tab is that of the rows below it. */
function listed(path: string, type: string) {
  let newest: PageSearch;
  return operation({
    path,
    body: (search: PageSearch) => {
      newest = search;
      return search;
    },
    action: ({ data_list, data_list_total }: Wire = {}, search) =>
      search === newest ? { type, data: { data_list, data_list_total, pageIndex: search.pageIndex } } : undefined,
  });
}

export const ex_SearchMyApplyList = listed('EX/SearchMyApplyList', 'EX_MYAPPLYLIST');
/** With `SearchType` 1. */
export const ex_SearchMyExamineApplyList_wait = listed('EX/SearchMyExamineApplyList', 'EX_MYEXAMINEAPPLYLIST_WAIT');
/** With `SearchType` 2. */
export const ex_SearchMyExamineApplyList_HAS = listed('EX/SearchMyExamineApplyList', 'EX_MYEXAMINEAPPLYLIST_HAS');

/** Removes a decided application from those waiting: `list` has all the others, `total` is the count before. */
export const ex_SearchMyExamineApplyList_wait_Reset = (
  list: Application[],
  total: number,
  pageIndex: number,
): Action => ({
  type: 'EX_MYEXAMINEAPPLYLIST_WAIT',
  data: { data_list: list, data_list_total: Math.max(0, total - 1), pageIndex },
  reset: true,
});

export const saveFlowList = (list: Wire[]): Action => ({ type: 'FLOW_LIST', data: list });
export const saveExList = (list: Wire[]): Action => ({ type: 'EX_LIST', data: list });
