import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface PagesRoutes {
  XftPage: Wire;
  FddPersonalReg: Wire;
  FddEnterpriseReg: Wire;
  FddSealManage: Wire;
  FddContractManage: Wire;
  FddContractSigning: Wire;
  FddContractDetail: Wire;
  DataCenterSimpleData: Wire;
  RecruitTrendStatic: Wire;
  StudentStatic: Wire;
  StudentFeeStatic: Wire;
  TeacherClassStatic: Wire;
  CourseHourStatic: Wire;
  NewDetail: Wire;
  NewSubjectList: Wire;
  TopicDetail: Wire;
  JiJinhuiInfo: Wire;
  CharityProject: Wire;
  MyDonation: Wire;
  OrderDashBoard: Wire;
  OrderDashBoardDetail: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends PagesRoutes {}
}

export const pagesRoutes = routes<PagesRoutes>({
  XftPage: { header: 'padded', swipe: false, title: { key: '业财通' } },
  FddPersonalReg: { header: 'standard', swipe: false, title: { key: '个人注册' } },
  FddEnterpriseReg: { header: 'standard', swipe: false, title: { key: '企业注册' } },
  FddSealManage: { header: 'standard', swipe: true, title: { key: '印章管理' } },
  FddContractManage: { header: 'standard', swipe: true, title: { key: '合同管理' } },
  FddContractSigning: { header: 'standard', swipe: false, title: { key: '合同签署' } },
  FddContractDetail: { header: 'standard', swipe: true, title: { key: '合同详情' } },
  DataCenterSimpleData: { header: 'standard', swipe: true, title: { key: '教务统计' } },
  RecruitTrendStatic: { header: 'standard', swipe: true, title: { key: '招生趋势统计' } },
  StudentStatic: { header: 'standard', swipe: true, title: { key: '学员统计' } },
  StudentFeeStatic: { header: 'standard', swipe: true, title: { key: '欠费分析' } },
  TeacherClassStatic: { header: 'standard', swipe: true, title: { key: '老师带班分析' } },
  CourseHourStatic: { header: 'standard', swipe: true, title: { key: '课时统计' } },
  NewDetail: { header: 'own' },
  NewSubjectList: { header: 'standard', swipe: true, title: { key: '专题资讯' } },
  TopicDetail: { header: 'own' },
  JiJinhuiInfo: { header: 'none', swipe: true },
  CharityProject: { header: 'none', swipe: true },
  MyDonation: { header: 'none', swipe: true },
  OrderDashBoard: { header: 'none', swipe: true },
  OrderDashBoardDetail: { header: 'none', swipe: true },
});
