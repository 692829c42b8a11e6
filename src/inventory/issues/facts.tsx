/*
 * Renders the facts of a class or an issue as labelled lines, shared by the lists and the forms
 * that follow them. IssueLines builds on ClassLines, so a change to the class facts shows in both.
 */
import { FactLine } from '@/common/controls';
import { SideBySide } from '../InventoryList';
import type { ClassFacts, InventoryClass, ReturnableIssue } from '../operations';

export const ClassLines = ({ of }: { of: ClassFacts }) => (
  <>
    <SideBySide>
      <FactLine label="校区：" value={of.schoolName} />
      <FactLine label="学期：" value={of.quarterName} />
    </SideBySide>
    <FactLine label="课程：" value={of.courseName} />
    <FactLine label="课程级别：" value={of.courseLevelName} />
    <FactLine label="班级：" value={of.teachClassName} strong />
  </>
);

/**
 * Missing counts are shown as 0: 3 unclaimed of 20 students gives "3/20", and a row without counts
 * gives "0/0".
 */
export const UnclaimedLine = ({ of }: { of: InventoryClass }) => (
  <FactLine label="未领/班级人数：" value={`${of.unclaimed ?? 0}/${of.studentNum ?? 0}`} />
);

export const IssueLines = ({ of }: { of: ReturnableIssue }) => (
  <>
    <FactLine label="领用日期：" value={of.orderTime} />
    <FactLine label="单号：" value={of.orderId} lines={2} />
    <ClassLines of={of} />
    <FactLine label="对应资料包: " value={of.coursePackageName} lines={3} />
  </>
);
