/*
 * Shows a paged, filterable list of student cards and opens a student's archive when a card is
 * pressed. The filter's values pass through searchOf to become the server search, which load sends
 * together with the wanted page number. One list object backs the rows, the filter and the
 * refreshes: both the menu's add action and the archive screen get archives.reload as their
 * callback. The options for school, term and course load separately and serve only the filter.
 */
import { StyleSheet, Text, View } from 'react-native';
import { anytime, Card } from '@/common/controls';
import { classSearchOf, type FilterCondition, FilteredList, useFilteredList } from '@/common/filter';
import type { ScreenProps } from '@/common/navigation';
import { useSchoolOptions } from '@/common/school';
import { QKColors, space, tone } from '@/common/theme';
import { StudentArchivesListNew } from '@/core/actions/people';
import { call } from '@/core/operation';
import type { PageSearch } from '@/core/store/lists';
import { StudentsMenu } from '../StudentsMenu';
import { useEntries } from '../studentData';

/**
 * StudentID is required because it is the row key. The card has to cope when another field is
 * absent.
 */
interface ArchiveRow {
  StudentID: string;
  RealName?: string;
  SexName?: string;
  MobilePhone?: string;
  /** The latest term. */
  quarterName?: string;
  /**
   * Zero and a missing value both give the pale background: Number(undefined) is NaN, and NaN > 0
   * is false.
   */
  courseNum?: number;
  payNum?: number;
}

/**
 * searchOf spreads this first, so the empty school and term also serve as defaults under a
 * filtered search.
 */
const first: PageSearch = { pageIndex: 1, pageSize: 15, SchoolID: '', QuarterID: '' };

/**
 * The order of the spreads matters: what classSearchOf returns replaces the defaults, and the name
 * and phone come last, so they win over both.
 */
const searchOf = (filter: FilterCondition): PageSearch => ({
  ...first,
  ...classSearchOf(filter),
  RealName: filter.realname,
  ContactTelephone: filter.mobile,
});

/** Lists the students, to open their archives. */
export function StudentArchiveManage({ navigation }: ScreenProps<'studentArchiveManage'>) {
  const options = useSchoolOptions();
  const Grade = useEntries('Grade');
  const archives = useFilteredList<ArchiveRow, PageSearch>({
    first,
    // pageIndex must follow the spread, because search already holds pageIndex 1 from first. For
    // page 3 the later key wins and 3 is sent; the other way round, each load would ask for page
    // 1.
    load: (search, pageIndex) => call(StudentArchivesListNew({ ...search, pageIndex }), '调用失败'),
    keyOf: ({ StudentID }) => StudentID,
  });
  const search = () => {
    // Options that failed to load are requested again here. The filter opens right away, without
    // waiting for them.
    if (options.state === 'failed') options.reload();
    archives.showFilter();
  };
  // The archive screen gets the grade entries along with the row, and the reload with which it can
  // refresh this list.
  const open = (currentDataModel: ArchiveRow) =>
    navigation.navigate('studentArchiveDetail', { currentDataModel, Grade, viewCallback: archives.reload });
  return (
    <FilteredList
      list={archives}
      title="学员档案"
      right={<StudentsMenu onAdded={archives.reload} onSearch={search} />}
      filterButton={false}
      filter={{
        school_list: options.school_list,
        quarter_list: options.all_quarter_list,
        course_level_list: options.all_course_list,
        is_realname: true,
        is_mobile: true,
      }}
      searchOf={searchOf}
      onClear={archives.isFiltered ? archives.clear : undefined}
      emptyTips="没有搜索到符合条件的数据"
    >
      {(row) => <ArchiveCard row={row} onPress={anytime(() => open(row))} />}
    </FilteredList>
  );
}

/** A student without any course has a pale red background. */
const ArchiveCard = ({ row, onPress }: { row: ArchiveRow; onPress: () => void }) => (
  <Card inList style={[styles.card, !(Number(row.courseNum) > 0) && styles.idle]} onPress={onPress}>
    <View style={styles.head}>
      <Text style={styles.name} numberOfLines={2}>
        {row.RealName}
      </Text>
      <Text style={styles.term} numberOfLines={1}>{`最近学期：${row.quarterName || '暂无'}`}</Text>
    </View>
    <Text style={styles.quiet}>{`${row.SexName || '男'}/${row.MobilePhone ?? ''}`}</Text>
    <View style={styles.counters}>
      <Counter count={row.courseNum} caption="报名课程" />
      <Counter count={row.payNum} caption="交费记录" />
    </View>
  </Card>
);

const Counter = ({ count = 0, caption }: { count?: number; caption: string }) => (
  <View style={styles.counter}>
    <Text style={styles.count}>{count}</Text>
    <Text style={styles.caption}>{caption}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.xs, paddingBottom: space.m },
  idle: { backgroundColor: tone.dangerSoft },
  head: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: space.s },
  name: { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  term: { maxWidth: '70%', flexShrink: 0, fontSize: 13, color: QKColors.default },
  quiet: { fontSize: 14, lineHeight: 20, color: tone.placeholder },
  counters: {
    flexDirection: 'row',
    marginTop: space.s,
    paddingTop: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  counter: { flex: 1, alignItems: 'center' },
  count: { fontSize: 17, lineHeight: 24, fontWeight: '600', color: QKColors.default_color },
  caption: { fontSize: 12, lineHeight: 17, color: tone.placeholder },
});
