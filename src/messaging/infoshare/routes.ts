import { routes, screensOf } from '@/common/navigation/types';

export interface SharedInformation {
  Info_Id?: string;
  Info_Title?: string;
  /** HTML. */
  Info_Content?: string;
  Creater?: string;
  CreatedDate?: string;
  /** The files: `Key` is the name, `Value` the URL. */
  Info_Annexs?: { Key?: string; Value?: string }[];
}

export interface InfoShareRoutes {
  InfoShare: undefined;
  InfoShareDetail: { data?: SharedInformation } | undefined;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends InfoShareRoutes {}
}

const of = screensOf(() => import('./screens'));

export const infoShareRoutes = routes<InfoShareRoutes>({
  InfoShare: { header: 'standard', swipe: true, title: { key: '信息共享' }, screen: of('InfoShare') },
  InfoShareDetail: { header: 'standard', swipe: true, title: { key: '信息共享' }, screen: of('InfoShareDetail') },
});
