/*
 * Declares the parameters of the school file screens and registers each with its header, title and
 * component. The types and the route table share their keys, so a new screen needs an entry in
 * both.
 */
import { routes, screensOf } from '@/common/navigation/types';
import type { SchoolEntry } from './school';

interface OfSchool {
  orgId: string;
}

export interface SchoolFilesRoutes {
  SchoolInformation: undefined;
  /**
   * Takes the whole entry, because the detail page shows it without loading the school again.
   */
  SchoolInformationDetail: { data: SchoolEntry };
  /** The name and phone number of the school's first principal, or empty texts. */
  CommunicationRecords: OfSchool & { masterName: string; masterPhone: string };
  Contacts: OfSchool;
  IllegalRecords: OfSchool;
  Awards: OfSchool;
  TakeOffice: OfSchool;
  ImportInformation: OfSchool;
  Certification: OfSchool;
  Relation: OfSchool;
  FamilyInformation: OfSchool;
}

/**
 * Merges these routes into the app-wide type, so that `navigate` checks their names and parameters
 * everywhere.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends SchoolFilesRoutes {}
}

/**
 * The import stands inside a function, so the screens' module is not loaded together with this
 * table.
 */
const of = screensOf(() => import('./screens'));

/**
 * Each name given to `of` selects a screen of './screens', so it must match an export there.
 */
export const schoolFilesRoutes = routes<SchoolFilesRoutes>({
  SchoolInformation: { header: 'standard', swipe: true, title: { key: '盟校信息' }, screen: of('SchoolInformation') },
  SchoolInformationDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '查看' },
    screen: of('SchoolInformationDetail'),
  },
  CommunicationRecords: {
    header: 'standard',
    swipe: true,
    title: { key: '沟通记录' },
    screen: of('CommunicationRecords'),
  },
  Contacts: { header: 'standard', swipe: true, title: { key: '通讯录' }, screen: of('Contacts') },
  IllegalRecords: { header: 'standard', swipe: true, title: { key: '违规记录' }, screen: of('IllegalRecords') },
  Awards: { header: 'standard', swipe: true, title: { key: '获奖情况' }, screen: of('Awards') },
  TakeOffice: { header: 'standard', swipe: true, title: { key: '任职情况' }, screen: of('TakeOffice') },
  ImportInformation: { header: 'standard', swipe: true, title: { key: '重要信息' }, screen: of('ImportInformation') },
  Certification: { header: 'standard', swipe: true, title: { key: '学校资质' }, screen: of('Certification') },
  Relation: { header: 'standard', swipe: true, title: { key: '上下级' }, screen: of('Relation') },
  FamilyInformation: { header: 'standard', swipe: true, title: { key: '家庭情况' }, screen: of('FamilyInformation') },
});
