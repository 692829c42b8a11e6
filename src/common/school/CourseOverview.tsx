/*
 * Shows the courses as cards and opens one of two overlays above them. A tap on a card stores the
 * levels of that course, which mounts `Levels`; the search button in the header mounts `Search`.
 * Both are passed in by the parent, and each is removed again through its `viewCallback`, which
 * resets the state that had mounted it.
 */
import { type ComponentType, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Card, Page } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import { useHeader } from '@/common/navigation';
import { QKColors, space, tone } from '@/common/theme';
import { courseLevelListQuery } from '@/core/actions/course';
import { call } from '@/core/operation';
import type { CourseLevel } from '@/core/store/course';
import type { CourseLevelsProps } from './CourseLevels';

interface Props<Person> {
  /** Opened by a tap on a course. Opens the list of the chosen level. */
  Levels: ComponentType<CourseLevelsProps>;
  /** Opened by the search button in the header. */
  Search: ComponentType<{ viewCallback: (person?: Person) => void }>;
  /**
   * Called after the search has been closed, and not at all if it was cancelled.
   */
  onPerson: (person: Person) => void;
}

/** The courses with their numbers of classes, students and teachers. Leads to a course level, or to a person. */
export function CourseOverview<Person>({ Levels, Search, onPerson }: Props<Person>) {
  // `load` takes no page number and requests the whole list each time. The infinite page size fits
  // that: no reply can be long enough to count as a full page.
  const courses = usePagedList<CourseLevel>({
    load: () => call(courseLevelListQuery(), '调用失败'),
    pageSize: Number.POSITIVE_INFINITY,
    keyOf: (course) => course.value,
    readOnly: true,
  });
  // Undefined means closed. An empty array is truthy, so a course without `children` still opens
  // `Levels`, with nothing to choose from.
  const [currLevels, setLevels] = useState<CourseLevel[]>();
  const [searching, setSearching] = useState(false);
  // While the courses are loading, the button only shows a toast.
  const onSearch = () => (courses.state === 'loading' ? toastShort('请稍等...') : setSearching(true));
  useHeader({ headerRight: () => <BarButton title="搜索" icon="icons.manage_search" onPress={onSearch} /> });
  // Unmounts the search first, so that it is gone by the time `onPerson` leads elsewhere.
  const endSearch = (person?: Person) => {
    setSearching(false);
    if (person) onPerson(person);
  };
  return (
    <Page>
      <PagedListView list={courses}>
        {(course) => <CourseCard course={course} onPress={() => setLevels(course.children ?? [])} />}
      </PagedListView>
      {currLevels && <Levels currLevels={currLevels} viewCallback={() => setLevels(undefined)} />}
      {searching && <Search viewCallback={endSearch} />}
    </Page>
  );
}

function CourseCard({ course, onPress }: { course: CourseLevel; onPress: () => void }) {
  // The keys are both the captions and the React keys, and their order here is the order of the
  // columns. A missing number is shown as 0.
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

const line = StyleSheet.hairlineWidth;
const borderColor = QKColors.splitlineColor;

/**
 * `parted` draws its line on the left and is skipped for index 0, so three columns get two
 * dividers.
 */
const styles = StyleSheet.create({
  card: { gap: space.m },
  course: { fontSize: 17, lineHeight: 24, fontWeight: '600', color: QKColors.default_color },
  figures: { flexDirection: 'row', paddingTop: space.m, borderTopWidth: line, borderColor },
  column: { flex: 1, alignItems: 'center', gap: 2 },
  parted: { borderLeftWidth: line, borderColor },
  figure: { fontSize: 22, lineHeight: 28, fontWeight: '600', color: tone.brand },
  caption: { fontSize: 13, color: tone.placeholder },
});
