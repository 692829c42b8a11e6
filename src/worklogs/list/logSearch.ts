import type { FilterCondition, OptionItem } from '@/common/filter';

/** The request body for each page. It also contains the filter's own values. */
export interface LogSearch {
  pageSize: number;
  /** 1 the user's own logs, 2 all logs of the query, 3 those of `UserIDs`. */
  DRType: number;
  /** Always 0: the type is selected by `logType`. */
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

/** The search after "确定" in the filter, or after switching tabs, when the filter may not have been used yet. */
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
