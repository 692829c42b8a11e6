/*
 * Lets users look up staff and open one person's details. AddressBook runs the employee query,
 * drops rows without an employee part, and renders the others as tappable rows. A tap hands the
 * complete row to the detail screen through the route parameters, which therefore needs no second
 * request. The search form loads its own pick lists, independently of the staff list.
 */
import { StyleSheet, View } from 'react-native';
import { LabelValueField, Page, RenderCopyTelButton, Tap } from '@/common/controls';
import { useDictionaries } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { PersonHead, PersonRow } from '@/common/people';
import { type Choice, RecordSearch, type SearchKind } from '@/common/record';
import { QKColors, radius, space, tone } from '@/common/theme';
import { employeeListQuery } from '@/core/actions/employee';
import { departmentListFlatQuery } from '@/core/actions/organisation';
import { call } from '@/core/operation';
import { PhoneLink } from '../PhoneLink';
import type { StaffRow } from '../types';
import { AddressBook, type SearchFormProps } from './AddressBook';

/**
 * The options values 'departments' and 'Position' are keys into the lists that SearchForm passes
 * along; renaming one side without the other leaves a pick field without its choices.
 */
const criteria: SearchKind = {
  fields: [
    { name: 'RealName', label: '姓名', hint: '请输入被搜索人的名字', max: 20, isPerson: true },
    { name: 'DepartmentID', label: '部门', type: 'pick', options: 'departments', search: true },
    { name: 'PositionValue', label: '职务', type: 'pick', options: 'Position' },
  ],
  start: { RealName: '', UserName: '', MobilePhone: '', Email: '', Status: 1 },
};

/**
 * AddressBook mounts this while the search is open, so the departments are requested on opening
 * and not together with the staff list.
 */
function SearchForm(props: SearchFormProps) {
  const { Position } = useDictionaries('Position');
  const { rows } = useLoaded(() => call(departmentListFlatQuery()));
  // The label is what the user picks, but the value is the id, so a chosen department reaches the
  // query as its DepartmentID.
  const departments = rows.map(({ DepartmentID, DepartmentName }) => ({ value: DepartmentID, label: DepartmentName }));
  return <RecordSearch {...props} of={criteria} lists={{ departments, Position: Position as Choice[] }} />;
}

/** The staff of headquarters. */
export const EmployeeSearchIndex = ({ navigation }: ScreenProps<'employee_SearchIndex'>) => (
  <AddressBook<StaffRow>
    load={employeeListQuery}
    first={{ pageSize: 15, UserType: 3, Status: 1 }}
    cleared={{ pageSize: 999, UserType: 3, Status: -1 }}
    searchForm={SearchForm}
    shows={({ employee }) => !!employee}
    emptyTips="没有符合搜索条件的内容"
  >
    {(row) => {
      // The filter on the list checks employee, not user, so user can still be absent here; the
      // name is then empty. A phone link is placed inside the row just when there is a number, and
      // holdsButtons and isButton follow the same condition.
      const { realname = '', icon, department_name, mobile } = row.user ?? {};
      return (
        <Tap
          row
          holdsButtons={!!mobile}
          style={styles.person}
          onPress={() => navigation.navigate('employee_SearchDetail', { currentDataModel: row })}
        >
          <PersonRow
            isButton={!!mobile}
            name={realname}
            picture={icon}
            department={department_name}
            mobile={mobile && <PhoneLink number={mobile} />}
          />
        </Tap>
      );
    }}
  </AddressBook>
);

export function EmployeeSearchDetail({ params }: ScreenProps<'employee_SearchDetail'>) {
  // The outer default covers a row without user, the inner ones a user without a name or gender.
  // The employee part has no default, so its fields are read with optional chaining. Without a
  // mobile number, the phone line is disabled and loses its link colour.
  const { user: { realname = '', icon, gender = 0, department_name, mobile, email } = {}, employee } =
    params.currentDataModel;
  return (
    <Page scroll>
      <PersonHead name={realname} picture={icon} gender={gender} />
      <View style={styles.facts}>
        <LabelValueField label="部门" value={department_name} multine />
        <LabelValueField label="职务" value={employee?.PositionName} multine />
        <LabelValueField label="职务简介" value={employee?.DutyDescribe} multine />
        <Tap disabled={!mobile} onPress={() => RenderCopyTelButton(mobile ?? '')}>
          <LabelValueField label="手机" value={mobile} textstyle={!!mobile && styles.link} />
        </Tap>
        <LabelValueField label="邮箱" value={email} multine containerStyle={styles.last} />
      </View>
    </Page>
  );
}

/**
 * Shared by the list rows and the fact sheet, so a change here alters both screens.
 */
const card = { borderRadius: radius.m, backgroundColor: QKColors.whiteBackground };

const styles = StyleSheet.create({
  person: { ...card, marginHorizontal: space.m, marginTop: space.m },
  facts: { ...card, paddingHorizontal: space.l },
  link: { color: tone.link },
  last: { borderBottomWidth: 0 },
});
