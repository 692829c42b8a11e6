import type { FilterCondition, OptionItem } from '@/common/filter';

/** The body of every page request. The drawer's own choices travel in it too. */
export interface LogSearch {
  pageSize: number;
  /** 1 my logs, 2 all that the query covers, 3 those of `UserIDs`. */
  DRType: number;
  /** Always 0: the chosen kind is `logType`. */
  LogType: 0;
  logType?: OptionItem['value'];
  LogContent?: string;
  /** The sender's name. */
  Keyword?: string;
  UserIDs?: string;
  IsSelf?: true;
  timeIndex?: number;
  BeginDate?: string | null;
  EndDate?: string | null;
  FilterName?: string;
  selected_log_type?: OptionItem;
  selected_teachers?: OptionItem[];
}

export const myLogs: LogSearch = { pageSize: 10, DRType: 1, LogType: 0, LogContent: '', IsSelf: true };
export const teamLogs: LogSearch = { pageSize: 10, DRType: 2, LogType: 0, LogContent: '', UserIDs: '' };

/** The search after the drawer's "确定", and after a change of tabs, where there may be no report yet. */
export const applyLogFilter = (report: FilterCondition | undefined, search: LogSearch): LogSearch => ({
  ...search,
  pageSize: 15,
  UserIDs: report?.TeacherIDs.join() ?? '',
  timeIndex: report?.timeIndex,
  BeginDate: report && (report.BeginDate ?? null),
  EndDate: report && (report.EndDate ?? null),
  Keyword: report?.drSender,
  LogContent: report?.FilterName,
  FilterName: report?.FilterName,
  logType: report?.selected_log_type.value,
  selected_log_type: report?.selected_log_type,
  selected_teachers: report?.selected_teachers,
});

export function logQuery(search: LogSearch, pageIndex: number) {
  const { timeIndex = -1, BeginDate, EndDate } = search;
  const inPeriod = timeIndex >= 0 && !!BeginDate && !!EndDate;
  return {
    ...search,
    pageIndex,
    DRType: search.UserIDs ? 3 : search.DRType,
    DRDateType: inPeriod ? 4 : 0,
    SubmitBeginDate: inPeriod ? BeginDate : null,
    SubmitEndDate: inPeriod ? EndDate : null,
  };
}
