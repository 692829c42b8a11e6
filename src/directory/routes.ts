import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface DirectoryRoutes {
  org_communication_records: Wire;
  department_SearchIndex: Wire;
  department_SearchDetail: Wire;
  employee_SearchIndex: Wire;
  employee_SearchDetail: Wire;
  course_SearchIndex: Wire;
  Course_SearchDetail: Wire;
  school_SearchIndex: Wire;
  school_SearchDetail: Wire;
  department_Principal: Wire;
  department_Consultant: Wire;
  departmentDemo3: Wire;
  departmentDemo4: Wire;
  departmently: Wire;
  department_other: Wire;
  departmentDemo6: Wire;
  departmentDemo7: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends DirectoryRoutes {}
}

export const directoryRoutes = routes<DirectoryRoutes>({
  org_communication_records: { header: 'standard', swipe: true, title: { key: '盟校沟通记录' } },
  department_SearchIndex: { header: 'standard', swipe: true, title: { key: '总部职能' } },
  department_SearchDetail: { header: 'standard', swipe: true, title: { key: 'Detail' } },
  employee_SearchIndex: { header: 'standard', swipe: false, title: { key: '总部通讯录' } },
  employee_SearchDetail: { header: 'standard', swipe: true, title: { key: 'Detail' } },
  course_SearchIndex: { header: 'standard', swipe: true, title: { key: '课程查询' } },
  Course_SearchDetail: { header: 'standard', swipe: true },
  school_SearchIndex: { header: 'standard', swipe: true, title: { key: '盟校通讯录' } },
  school_SearchDetail: { header: 'standard', swipe: true, title: { key: 'Detail' } },
  department_Principal: { header: 'standard', swipe: true, title: { key: '详情' } },
  department_Consultant: { header: 'standard', swipe: true, title: { key: '详情' } },
  departmentDemo3: { header: 'standard', swipe: true, title: { key: '详情' } },
  departmentDemo4: { header: 'standard', swipe: true, title: { key: '详情' } },
  departmently: { header: 'standard', swipe: true, title: { key: '详情' } },
  department_other: { header: 'standard', swipe: true, title: { key: '详情' } },
  departmentDemo6: { header: 'standard', swipe: true, title: { key: '详情' } },
  departmentDemo7: { header: 'standard', swipe: true, title: '' },
});
