import { routes, screensOf } from '@/common/navigation/types';
import type { Report } from '@/common/record';
import type { DepartmentNode } from '@/core/actions/organisation';
import type { CourseRow, OpenedDepartment, StaffRow } from './types';

export interface DirectoryRoutes {
  org_communication_records: undefined;
  department_SearchIndex: undefined;
  departmentDemo6: undefined;
  departmentDemo7: undefined;
  department_Consultant: { department: OpenedDepartment; departmentChild?: DepartmentNode[] };
  department_other: { department: OpenedDepartment; all_department_list?: object[]; viewCallback?: Report };
  employee_SearchIndex: undefined;
  employee_SearchDetail: { currentDataModel: StaffRow };
  course_SearchIndex: undefined;
  Course_SearchDetail: { currentDataModel: CourseRow };
  school_SearchIndex: undefined;
  department_SearchDetail: undefined;
  school_SearchDetail: undefined;
  department_Principal: undefined;
  departmentDemo3: undefined;
  departmentDemo4: undefined;
  departmently: undefined;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends DirectoryRoutes {}
}

const of = screensOf(() => import('./screens'));
const titled = (key: string) => ({ header: 'standard', swipe: true, title: { key } }) as const;

export const directoryRoutes = routes<DirectoryRoutes>({
  org_communication_records: { ...titled('盟校沟通记录'), screen: of('TalkRecords') },
  department_SearchIndex: { ...titled('总部职能'), screen: of('DepartmentBrowser') },
  departmentDemo6: { ...titled('详情'), screen: of('DepartmentBrowser') },
  departmentDemo7: { header: 'standard', swipe: true, title: '', screen: of('PersonnelChart') },
  department_Consultant: { ...titled('详情'), screen: of('DepartmentConsultant') },
  department_other: { ...titled('详情'), screen: of('DepartmentOther') },
  employee_SearchIndex: { ...titled('总部通讯录'), swipe: false, screen: of('EmployeeSearchIndex') },
  employee_SearchDetail: { ...titled('Detail'), screen: of('EmployeeSearchDetail') },
  course_SearchIndex: { ...titled('课程查询'), screen: of('CourseSearchIndex') },
  Course_SearchDetail: { header: 'standard', swipe: true, screen: of('CourseSearchDetail') },
  school_SearchIndex: { ...titled('盟校通讯录'), screen: of('SchoolSearchIndex') },
  // These routes aren't opened from anywhere in the app.
  department_SearchDetail: titled('Detail'),
  school_SearchDetail: titled('Detail'),
  department_Principal: titled('详情'),
  departmentDemo3: titled('详情'),
  departmentDemo4: titled('详情'),
  departmently: titled('详情'),
});
