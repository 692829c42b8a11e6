import { useState } from 'react';
import { useSelector } from 'react-redux';
import { CountTabBar } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { NotLoaded } from '@/common/list';
import { ChooserPage, type Chosen } from '@/common/people';
import { departmentListQuery } from '@/core/actions/organisation';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { HEADQUARTERS, isHeadquartersStaff } from '@/core/utils/people';
import {
  CourseGroupList,
  DepartmentList,
  departmentsOf,
  EmployeeList,
  HeadquartersStaffList,
  MemberSchoolList,
  ParentsAllToggle,
  SchoolContactList,
} from './recipientLists';
import { choiceOn, everybody, type RecipientChoice, type Tab, tabOf } from './recipients';

/** At headquarters, tabs without a label only appear for a notice that already goes to such recipients. */
const headquartersTabs: [Tab, string][] = [
  ['departments', 'Department'],
  ['employees', 'Employees'],
];
const schoolTabs: [Tab, string][] = [
  ['courseGroups', '课程组'],
  ['staff', '联系人'],
  ['parents', 'Parents'],
];

interface Props {
  ReceiveData: RecipientChoice;
  /** Called without a choice when the user cancels. */
  viewEditCallback: (choice?: RecipientChoice) => void;
}

/** Each tab keeps its selection, but "保存" only uses that of the open tab. */
export function NoticeRecipientPicker({ ReceiveData, viewEditCallback }: Props) {
  const user = useSelector((state: RootState) => state.user.userInfo);
  const isHeadquarters = user?.organization_id === HEADQUARTERS;
  const tabs = isHeadquarters ? headquartersTabs : schoolTabs;
  const [tab, setTab] = useState(tabOf(ReceiveData) ?? tabs[0][0]);
  const [ticked, setTicked] = useState<Partial<Record<Tab, Chosen[]>>>({ [tab]: ReceiveData.selectItem });
  const departments = useLoaded(() => (isHeadquarters ? call(departmentListQuery(1, 1)) : undefined));
  const nodes = departments.reply?.rows;

  const chosen = ticked[tab] ?? [];
  const list = { chosen, onChange: (next: Chosen[]) => setTicked({ ...ticked, [tab]: next }) };
  const save = () => {
    if (tab !== 'departments') return viewEditCallback(choiceOn(tab, chosen));
    if (!nodes) return viewEditCallback(ReceiveData);
    // Departments that no longer exist are dropped.
    const known = [everybody, ...departmentsOf(nodes)];
    const kept = chosen.flatMap((entry) => known.find(({ selectedKey }) => selectedKey === entry.selectedKey) ?? []);
    viewEditCallback(choiceOn(tab, kept));
  };

  const content = () => {
    if (tab === 'departments')
      return nodes ? (
        <DepartmentList nodes={nodes} {...list} />
      ) : (
        <NotLoaded failed={departments.failed} onRetry={departments.reload} />
      );
    const List = {
      employees: isHeadquartersStaff(user) ? EmployeeList : HeadquartersStaffList,
      schools: MemberSchoolList,
      allParents: ParentsAllToggle,
      courseGroups: CourseGroupList,
      staff: SchoolContactList,
      parents: ParentsAllToggle,
    }[tab];
    return <List {...list} />;
  };
  return (
    <ChooserPage title={QKI18n.get('AddRecipient')} onDone={save} onClose={() => viewEditCallback()}>
      <CountTabBar
        tabbarItems={tabs.map(([, label]) => ({ label: QKI18n.get(label) }))}
        currIndex={tabs.findIndex(([name]) => name === tab)}
        onChangeIndex={(index) => setTab(tabs[index][0])}
      />
      {content()}
    </ChooserPage>
  );
}
