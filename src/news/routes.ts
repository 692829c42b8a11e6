import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface NewsRoutes {
  zixun_index: Wire;
  zixun_detail: Wire;
  zixun_search: Wire;
  zixun_list_by_tag: Wire;
  my_information_group_list: Wire;
  my_evaluationlist: undefined;
  course_detail: Wire;
  /** `callback`: the item is in the school's channel. */
  shareto_school: { infoID: string; callback?: () => void };
  InfoNewMessges: Wire;
  NewsDetail: Wire;
  TeacherStudy_list_by_tag: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends NewsRoutes {}
}

export const newsRoutes = routes<NewsRoutes>({
  zixun_index: { header: 'none', swipe: false },
  zixun_detail: { header: 'none' },
  zixun_search: { header: 'none' },
  zixun_list_by_tag: { header: 'none' },
  my_information_group_list: { header: 'standard', swipe: true, title: { key: '我的澄屿圈' } },
  my_evaluationlist: { header: 'standard', swipe: true, title: { key: '我的评论' } },
  course_detail: { header: 'standard', swipe: true },
  shareto_school: { header: 'none' },
  InfoNewMessges: { header: 'standard', swipe: false, title: { key: '消息' } },
  NewsDetail: { header: 'standard', swipe: false, title: { key: '详情' } },
  TeacherStudy_list_by_tag: { header: 'none' },
});
