import type { Problem } from '@/common/form';
import type { OpenedDepartment } from '../types';

export const regions = ['北京', '临沂', '大连'].map((label, at) => ({ label, value: String(at + 1) }));

/** The record has the region's name, but its code is saved. There are only three: any other name gets the last. */
const regionCode = (name?: string) => (name ? (regions.find(({ label }) => label === name)?.value ?? '3') : '');

export const startOf = (department: OpenedDepartment) => ({
  DepartmentID: department.DepartmentID,
  DepartmentName: department.DepartmentName ?? '',
  ParentID: department.ParentID ?? '',
  Status: department.Status ?? '',
  Region: regionCode(department.Region),
  DeptDescribe: department.DeptDescribe ?? '',
  DepartmentImage: department.DepartmentImage ?? '',
});

export type DepartmentValues = ReturnType<typeof startOf>;

export function problemOf(values: DepartmentValues): Problem<DepartmentValues> | undefined {
  if (!values.DepartmentName.trim()) return ['DepartmentName', '请输入部门名称'];
  if (!values.ParentID) return ['ParentID', '请选择上级部门'];
  if (!values.DeptDescribe) return ['DeptDescribe', '请输入部门简介'];
  if (!values.Region) return ['Region', '请选择属地'];
  if (!['0', '1'].includes(String(values.Status))) return ['Status', '请选择一个状态'];
  if (values.ParentID === values.DepartmentID) return ['ParentID', '上级部门不能是当前部门'];
}
