/*
 * Runs a student search, lists the matches and opens the given view for a pressed row. Later steps
 * come back through viewCallback: the detail screen calls it with a mode and entry to open a form,
 * and the form calls it with 'Manage' and true once it has been sent, which reloads the list. The
 * detail screen also receives students.followed, so that it can keep up with its row after such a
 * reload.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Tap } from '@/common/controls';
import { FilteredList, useFilteredList } from '@/common/filter';
import type { PickerOption } from '@/common/form';
import { type ScreenProps, useNavigation } from '@/common/navigation';
import { nameOf } from '@/common/students';
import { QKColors, space, tone } from '@/common/theme';
import { StudentArchivesList } from '@/core/actions/people';
import { titleIn, useEntries } from '../studentData';
import { type ChangeCallback, idOf, type StudentEntry, type StudentSearch } from './entry';

/**
 * The route's params are used as the search unchanged, so the grade entries may travel along with
 * the three texts.
 */
interface Props {
  search: StudentSearch & { Grade?: readonly PickerOption[] };
  /** The screen that a row opens. */
  view: 'changes_studentViewDetail' | 'dropout_studentViewDetail';
}

function SearchResult({ search, view }: Props) {
  const navigation = useNavigation();
  // The withdrawal search passes no grades, so the argument can be undefined here.
  const grades = useEntries('Grade', search.Grade);
  const students = useFilteredList<StudentEntry, StudentSearch>({
    first: search,
    // Picks out the three texts, which keeps Grade out of the request. The page number is ignored:
    // one request fetches at most 99 students.
    load: ({ studentno, realname, mobilePhone }) =>
      StudentArchivesList({
        pageIndex: 1,
        pageSize: 99,
        Title: '',
        Status: 1,
        StudentNo: studentno,
        RealName: realname,
        SchoolID: '',
        ContactTelephone: mobilePhone,
        StudentStatus: 1,
      }),
    // There is only one page. To find more, the user narrows the search.
    pageSize: Number.POSITIVE_INFINITY,
    keyOf: idOf,
  });
  // Passes itself on to the form it opens, so that the form can report back here. The modes double
  // as route names except changeSchool, whose route is changes_ChangeSchool. 'Manage' opens
  // nothing.
  const viewCallback: ChangeCallback = (mode, studentDetail, changed) => {
    if (mode !== 'Manage') {
      navigation.navigate(mode === 'changeSchool' ? 'changes_ChangeSchool' : mode, { studentDetail, viewCallback });
    }
    // Opening a form passes false, so the list is reloaded only after a form has reported.
    if (changed) students.reload();
  };
  // total can exceed what was fetched: with 150 matches and 99 rows the list ends with 仅显示前99条 and
  // the advice to narrow the search. A missing total counts as 0 and shows no such notice.
  const { rows, total = 0 } = students;

  // Clearing goes back to the search form, since the search was entered there and not on this
  // screen.
  return (
    <FilteredList
      list={students}
      wideRows
      onClear={() => navigation.goBack()}
      allLoadedText={total > rows.length ? `仅显示前${rows.length}条，请缩小搜索范围` : undefined}
    >
      {(entry) => {
        // Student may be absent from an entry, so each part is read as optional.
        const { user, student, schoolName } = entry.Student ?? {};
        const name = nameOf({ user });
        return (
          <Tap
            row
            style={styles.row}
            onPress={() =>
              navigation.navigate(view, { currentDataModel: entry, viewCallback, list: students.followed })
            }
          >
            <Avatar name={name} picture={user?.icon} color={tone.person} />
            <View style={styles.words}>
              <View style={styles.line}>
                <Text style={styles.name} numberOfLines={2}>
                  {name}
                  <Text style={styles.quiet}>{`  ${user?.mobile ?? ''}`}</Text>
                </Text>
                <Text style={styles.quiet}>{titleIn(grades, student?.Grade)}</Text>
              </View>
              <Text style={styles.quiet}>{schoolName}</Text>
            </View>
          </Tap>
        );
      }}
    </FilteredList>
  );
}

export const ChangesSearchResult = ({ params }: ScreenProps<'changes_searchResult'>) => (
  <SearchResult search={params} view="changes_studentViewDetail" />
);

export const DropoutSearchResult = ({ params }: ScreenProps<'dropout_searchResult'>) => (
  <SearchResult search={params} view="dropout_studentViewDetail" />
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
  words: { flex: 1, gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: space.s },
  name: { flex: 1, fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  quiet: { fontSize: 13, lineHeight: 20, color: tone.placeholder },
});
