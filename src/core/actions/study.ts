import { operation, withList } from '../operation';
import type { PageSearch } from '../store/lists';
import type { InfoEvaluation } from './news';

/** The liked comments on resources and on news are in the same list. */
export { zixun_LikeList as query_ts_LikeList } from './news';

const listed = (path: string, type: string) =>
  operation<[search?: object]>({
    path,
    body: (search) => search,
    action: withList(type),
  });

/** The courses are in the reply's `data.data_list_course`. */
export const query_ts_course_list = listed('Ts/ActiveCourseList', 'TS_COURSE_LIST');
export const query_ts_subject_list = listed('Ts/ActiveSubjectList', 'TS_SUBJECT_LIST');
export const query_ts_column_list = listed('Ts/ActiveColumnList', 'TS_COLUMN_LIST');
export const query_ts_column_list_by_subject = listed('Ts/ActiveColumnListBySubject', 'TS_COLUMN_LIST');

/** Only first pages are stored. */
const resources = (path: string, type: string) =>
  operation({
    path,
    body: (search: PageSearch) => search,
    action: (data, options) =>
      Number(options.pageIndex) === 1 ? { type, data: { data_list: data?.data_list, options } } : undefined,
  });

export const query_ts_information_list = resources('Ts/ActiveInformationList', 'TS_INFORMATION_LIST');
export const query_ts_information_and_folder_list = resources('Ts2/FolderAndFileListByParent', 'TS_INFORMATION_LIST');
export const search_ts_info_and_folder = resources('Ts2/SearchInfoAndFolder', 'TS_INFORMATION_LIST2');

/** The resource is the reply's `data.data`. */
export const query_ts_information_by_id = operation({
  path: 'Ts/GetInformationById',
  mustExist: true,
  body: (resource: { informationID: string }) => resource,
  action: (data) => ({ type: 'TS_INFORMATION_BY_ID', data: data?.data }),
});

export const save_ts_info_read_record = operation({
  path: 'Ts/SaveInfoReadRecord',
  writes: true,
  body: (resource: { informationID: string }) => resource,
});

/** Adds the resource to the favourites, or removes it. */
export const collect_ts_information = operation({
  path: 'Ts/CollectInformation',
  writes: true,
  body: (resource: { informationID: string }) => resource,
});

export const query_ts_info_evaluation_list = operation({
  path: 'Ts/GetInfoEvaluationList',
  body: (search: PageSearch & { informationID: string }) => search,
});

export const save_ts_info_evaluation = operation({
  path: 'Ts/SaveInfoEvaluation',
  writes: true,
  body: (comment: Pick<InfoEvaluation, 'InformationID' | 'Content'>) => comment,
});

/** `isadd`: false removes the like. */
export const like_ts_info_evaluation = operation({
  path: 'Ts/LikeEvaluation',
  writes: true,
  body: (like: { infoEvaluationID: string; isadd: boolean }) => like,
});

/** What a player needs to play a resource's video: the reply's `data.data_info`. */
export const getVideoPlayAuthInfo = operation({
  path: 'AliyunVod/GetVideoPlayAuthInfo',
  mustExist: true,
  body: (videoId: string) => ({ videoId }),
});
