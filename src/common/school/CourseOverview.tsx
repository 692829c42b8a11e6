import { type ReactElement, type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Card, Tap } from '@/common/controls';
import { Overlay, toastShort } from '@/common/dialog';
import { BarButton, SearchBar } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import type { PageSource } from '@/common/list/readPage';
import { useHeader } from '@/common/navigation';
import { QKColors, space, tone } from '@/common/theme';
import { courseLevelListQuery } from '@/core/actions/course';
import { call } from '@/core/operation';
import type { CourseLevel } from '@/core/store/course';
import { LevelChooser } from './LevelChooser';

/** What the list of one course level is opened with. */
export interface LevelChoice {
  /** The course's level groups, for switching to another level. */
  currLevels: CourseLevel[];
  level_1: CourseLevel;
  level_2: CourseLevel;
  /** The value of `level_2`. */
  activeItem: string;
}

interface PersonSearch<Person> {
  placeholder: string;
  load: (name: string, page: number) => PageSource<Person>;
  keyOf: (person: Person) => string | undefined;
  /** What stands in a row, from left to right; the row itself is drawn here. */
  row: (person: Person) => ReactNode;
  onPick: (person: Person) => void;
}

interface Props<Person> {
  onLevel: (choice: LevelChoice) => void;
  /** Behind the bar's search icon. */
  search: PersonSearch<Person>;
  emptyTips?: string;
  renderEmptyView?: () => ReactElement | null;
}

/** The courses with their figures: the way to a course level, or by name to a person. */
export function CourseOverview<Person>({ onLevel, search, ...empty }: Props<Person>) {
  const courses = usePagedList<CourseLevel>({
    load: () => call(courseLevelListQuery(), '调用失败'),
    pageSize: Number.POSITIVE_INFINITY,
    keyOf: (course) => course.value,
  });
  const [currLevels, setLevels] = useState<CourseLevel[]>();
  const [searching, setSearching] = useState(false);
  const onSearch = () => (courses.state === 'loading' ? toastShort('请稍等...') : setSearching(true));
  useHeader({ headerRight: () => <BarButton title="搜索" icon="icons.manage_search" onPress={onSearch} /> });
  return (
    <View style={styles.page}>
      <PagedListView list={courses} {...empty}>
        {(course) => <CourseCard course={course} onPress={() => setLevels(course.children ?? [])} />}
      </PagedListView>
      {currLevels && (
        <LevelChooser<CourseLevel, CourseLevel>
          groups={currLevels}
          onCancel={() => setLevels(undefined)}
          onPick={(level_1, level_2) => {
            setLevels(undefined);
            onLevel({ currLevels, level_1, level_2, activeItem: level_2.value });
          }}
        />
      )}
      {searching && <PersonSearchPanel {...search} onClose={() => setSearching(false)} />}
    </View>
  );
}

function CourseCard({ course, onPress }: { course: CourseLevel; onPress: () => void }) {
  const figures = { 开班数: course.classNum, 学生数: course.studentNum, 老师数: course.teacherNum };
  return (
    <Card inList style={styles.card} onPress={onPress}>
      <Text style={styles.course}>{course.label}</Text>
      <View style={styles.figures}>
        {Object.entries(figures).map(([caption, figure], index) => (
          <View key={caption} style={[styles.column, index > 0 && styles.parted]}>
            <Text style={styles.figure}>{figure ?? 0}</Text>
            <Text style={styles.caption}>{caption}</Text>
          </View>
        ))}
      </View>
    </Card>
  );
}

function PersonSearchPanel<Person>(props: PersonSearch<Person> & { onClose: () => void }) {
  const { placeholder, load, keyOf, row, onPick, onClose } = props;
  const [name, setName] = useState('');
  const people = usePagedList<Person>({ load: (page) => load(name, page), query: name, keyOf });
  return (
    <Overlay from="full" label={placeholder} onClose={onClose}>
      <View style={styles.page}>
        <SearchBar
          autoFocus
          placeholder={placeholder}
          onSearch={(text) => (text === name ? people.reload() : setName(text))}
          onCancel={onClose}
        />
        <PagedListView list={people} emptyTips="没有搜索到符合条件的数据" refreshableTitleRefreshEnd="数据已更新">
          {(person) => (
            <Tap
              row
              style={styles.person}
              onPress={() => {
                onClose();
                onPick(person);
              }}
            >
              {row(person)}
            </Tap>
          )}
        </PagedListView>
      </View>
    </Overlay>
  );
}

const line = StyleSheet.hairlineWidth;
const borderColor = QKColors.splitlineColor;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  card: { gap: space.m },
  course: { fontSize: 17, lineHeight: 24, fontWeight: '600', color: QKColors.default_color },
  figures: { flexDirection: 'row', paddingTop: space.m, borderTopWidth: line, borderColor },
  column: { flex: 1, alignItems: 'center', gap: 2 },
  parted: { borderLeftWidth: line, borderColor },
  figure: { fontSize: 22, lineHeight: 28, fontWeight: '600', color: tone.brand },
  caption: { fontSize: 13, color: tone.placeholder },
  person: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderBottomWidth: line,
    borderColor,
    backgroundColor: QKColors.whiteBackground,
  },
});
