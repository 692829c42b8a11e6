import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface SchoolFilesRoutes {
  SchoolInformation: Wire;
  SchoolInformationDetail: Wire;
  CommunicationRecords: Wire;
  Contacts: Wire;
  IllegalRecords: Wire;
  Awards: Wire;
  TakeOffice: Wire;
  ImportInformation: Wire;
  Certification: Wire;
  Relation: Wire;
  FamilyInformation: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends SchoolFilesRoutes {}
}

export const schoolFilesRoutes = routes<SchoolFilesRoutes>({
  SchoolInformation: { header: 'standard', swipe: true, title: { key: '盟校信息' } },
  SchoolInformationDetail: { header: 'standard', swipe: true, title: { key: '查看' } },
  CommunicationRecords: { header: 'standard', swipe: true, title: { key: '沟通记录' } },
  Contacts: { header: 'standard', swipe: true, title: { key: '通讯录' } },
  IllegalRecords: { header: 'standard', swipe: true, title: { key: '违规记录' } },
  Awards: { header: 'standard', swipe: true, title: { key: '获奖情况' } },
  TakeOffice: { header: 'standard', swipe: true, title: { key: '任职情况' } },
  ImportInformation: { header: 'standard', swipe: true, title: { key: '重要信息' } },
  Certification: { header: 'standard', swipe: true, title: { key: '学校资质' } },
  Relation: { header: 'standard', swipe: true, title: { key: '上下级' } },
  FamilyInformation: { header: 'standard', swipe: true, title: { key: '家庭情况' } },
});
