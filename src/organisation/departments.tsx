import { StyleSheet, Text, View } from 'react-native';
import { StatusTag, Tap } from '@/common/controls';
import { BarButton } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import { type AppRoutes, useHeader, useNavigation } from '@/common/navigation';
import { type Report, statusOf } from '@/common/record';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { type Department, type DepartmentNode, zbDepartmentListQuery } from '@/core/actions/organisation';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { NO_ID, sameValue } from '@/core/utils/values';

interface Row extends Department {
  ParentName?: string;
}

/**
 * A flat list in which each department comes before its subdepartments. A node without a department is left out,
 * together with everything below it.
 */
const rowsOf = (nodes: DepartmentNode[] = []): Row[] =>
  nodes.flatMap(({ Department: department, Child, ParentName }) =>
    department ? [{ ...department, ParentName }, ...rowsOf(Child)] : [],
  );

/** The possible parent departments, in the format of the department page. */
export const choicesOf = (rows: Row[]) =>
  rows
    .map(({ DepartmentID, DepartmentName, ParentID, InsideDepartment, Status }) => ({
      value: DepartmentID,
      title: DepartmentName,
      label: DepartmentName,
      parent_value: ParentID,
      inside: InsideDepartment,
      status: Status,
    }))
    .filter(({ inside, status }) => sameValue(inside, 0) && sameValue(status, 1));

const INDENT = 20;
const indentOf = ({ ParentID, Depth = 2 }: Row) => (ParentID === NO_ID ? 0 : INDENT * (Depth - 1));

/** The tree of departments. The department page in the directory shows, creates and edits them. */
export function DepartmentIndex() {
  const navigation = useNavigation();
  const tree = usePagedList<Row>({
    pageSize: Number.POSITIVE_INFINITY,
    keyOf: ({ DepartmentID }) => DepartmentID,
    load: () =>
      call(zbDepartmentListQuery(0, 1, 15, true), QKI18n.get('loginFailed')).then(({ ok, message, rows }) => ({
        ok,
        message,
        rows: rowsOf(rows),
      })),
  });
  const viewCallback: Report = (result) => {
    if (result?.is_changed) tree.reload();
  };
  const open = (department: AppRoutes['department_other']['department']) =>
    navigation.navigate('department_other', { department, all_department_list: choicesOf(tree.rows), viewCallback });

  useHeader({
    headerRight: () => (
      <BarButton
        title={QKI18n.get('Create')}
        onPress={() => open({ InsideDepartment: 0, DepartmentUserList: [], op: 'Edit' })}
      >
        <Picture name="icons.add" size={22} style={styles.add} />
      </BarButton>
    ),
  });

  return (
    <PagedListView list={tree} wideRows style={styles.screen}>
      {(row) => {
        const { text, look } = statusOf(row.Status);
        return (
          <Tap row style={styles.row} onPress={() => open(row)}>
            <View style={[styles.dot, { marginLeft: indentOf(row) }, row.ParentID === NO_ID && styles.root]} />
            <Text style={[styles.name, row.ParentID === NO_ID && styles.rootName]} numberOfLines={2}>
              {row.DepartmentName}
            </Text>
            <StatusTag text={QKI18n.get(text)} look={look} style={styles.status} />
          </Tap>
        );
      }}
    </PagedListView>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: QKColors.whiteBackground },
  add: { tintColor: tone.brand },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 50,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: QKColors.disableButton },
  root: { backgroundColor: tone.brand },
  name: { flex: 1, fontSize: 15, lineHeight: 21, color: QKColors.default_color },
  status: { alignSelf: 'center' },
  rootName: { fontWeight: '600' },
});
