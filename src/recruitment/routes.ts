/*
 * Declares the recruitment screens of the app: which parameters each route takes, and which
 * header, swipe setting, title and screen belong to it. The parameter types are merged into the
 * app-wide `AppRoutes`, and the same interface is the type argument for the table below, so
 * navigation calls and table share one list of names. The screens themselves come from a single
 * dynamic import.
 */
import { routes, screensOf } from '@/common/navigation/types';
import type { RecruitSignup } from './consults/consult';
import type { RecruitDetailParams } from './consults/RecruitDetail';
import type { RecruitEditParams } from './consults/RecruitEdit';
import type { SignupVisitEditParams } from './consults/SignupVisitEdit';
import type { PublishedLeafletParams } from './leaflets/PublishedLeafletPage';

/**
 * Routes marked `undefined` take no parameters. `TemplateEdit` may be opened with or without them,
 * so its screen must cope with both. The keys are the same as in `recruitmentRoutes`: rename or
 * remove them in both places.
 */
export interface RecruitmentRoutes {
  recruittemplate: undefined;
  enrollmentTemplate: undefined;
  TemplateDetail: { key: string | number; url: string };
  TemplatePublishDetail: PublishedLeafletParams;
  TemplateEdit: { copy?: boolean } | undefined;
  recruitsignupManage: undefined;
  recruitEdit: RecruitEditParams;
  recruitDetail: RecruitDetailParams;
  ILearnedClass: { studentId?: string };
  signupStudentDetail: { currentDataModel: RecruitSignup };
  signupVisitEdit: SignupVisitEditParams;
  Statistics1: undefined;
  Statistics2: undefined;
  Statistics3: undefined;
}

/**
 * An interface with the same name is merged into the existing one instead of replacing it, so
 * other modules can add their routes in the same way.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends RecruitmentRoutes {}
}

/**
 * The import stands inside a function, so evaluating this module doesn't request the screens yet.
 * A static import would load them all together with the route table.
 */
const of = screensOf(() => import('./screens'));

export const recruitmentRoutes = routes<RecruitmentRoutes>({
  recruittemplate: { header: 'none', swipe: false, screen: of('LeafletTabs') },
  enrollmentTemplate: { header: 'standard', swipe: false, title: { text: '招生模版' }, screen: of('TemplateGallery') },
  TemplateDetail: { header: 'standard', swipe: false, title: '', screen: of('TemplatePreview') },
  TemplatePublishDetail: { header: 'standard', swipe: false, title: '', screen: of('PublishedLeafletPage') },
  TemplateEdit: { header: 'standard', swipe: false, title: { text: '定制微单' }, screen: of('LeafletEditor') },
  recruitsignupManage: { header: 'none', swipe: false, screen: of('RecruitSignupManage') },
  recruitEdit: { header: 'standard', swipe: true, screen: of('RecruitEdit') },
  recruitDetail: { header: 'none', screen: of('RecruitDetail') },
  ILearnedClass: { header: 'none', screen: of('ILearnedClass') },
  signupStudentDetail: {
    header: 'standard',
    swipe: false,
    title: { key: '详细资料' },
    screen: of('SignupStudentDetail'),
  },
  signupVisitEdit: { header: 'standard', swipe: false, title: { key: '新增回访' }, screen: of('SignupVisitEdit') },
  Statistics1: { header: 'standard', swipe: false, title: { key: '咨询情况统计' }, screen: of('Statistics1') },
  Statistics2: { header: 'standard', swipe: false, title: { key: '招生指标统计' }, screen: of('Statistics2') },
  Statistics3: { header: 'standard', swipe: false, title: { key: '在册统计' }, screen: of('Statistics3') },
});
