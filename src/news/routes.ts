import { routes, screensOf } from '@/common/navigation/types';
import type { PageSearch } from '@/core/store/lists';
import type { ChannelKey, FeedSelector, Information } from './records';

export interface NewsRoutes {
  zixun_index: { isZB?: FeedSelector } | undefined;
  /** `detail` is shown until the complete record is loaded. */
  zixun_detail: { detail: Information; isHideTag?: boolean };
  /** "取消" reloads the first page of `selectedChannel`. */
  zixun_search: { selectedChannel: ChannelKey; pagingSearch: PageSearch; isZB?: FeedSelector };
  zixun_list_by_tag: { tagName: string; isZB?: FeedSelector };
  TeacherStudy_list_by_tag: NewsRoutes['zixun_list_by_tag'];
  my_information_group_list: undefined;
  my_evaluationlist: undefined;
  course_detail: undefined;
  /** `callback` is called after the item was shared in the school's channel. */
  shareto_school: { infoID: string; callback?: () => void };
  InfoNewMessges: undefined;
  NewsDetail: { id: string };
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends NewsRoutes {}
}

const of = screensOf(() => import('./screens'));

export const newsRoutes = routes<NewsRoutes>({
  zixun_index: { header: 'none', swipe: false, screen: of('NewsFeed') },
  zixun_detail: { header: 'none', screen: of('ArticleDetail') },
  zixun_search: { header: 'none', screen: of('NewsSearch') },
  zixun_list_by_tag: { header: 'none', screen: of('NewsByTag') },
  TeacherStudy_list_by_tag: { header: 'none', screen: of('NewsByTag') },
  my_information_group_list: { header: 'standard', swipe: true, title: { key: '我的澄屿圈' }, screen: of('MyPosts') },
  my_evaluationlist: { header: 'standard', swipe: true, title: { key: '我的评论' }, screen: of('MyComments') },
  course_detail: { header: 'standard', swipe: true },
  shareto_school: { header: 'none', screen: of('ShareToSchool') },
  InfoNewMessges: { header: 'standard', swipe: false, title: { key: '消息' }, screen: of('InfoNewMessges') },
  NewsDetail: { header: 'standard', swipe: false, title: { key: '详情' }, screen: of('NewsDetail') },
});
