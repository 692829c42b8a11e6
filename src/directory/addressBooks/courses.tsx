/*
 * Shows the courses with status 1 as a list, and a single course in detail. The list loads
 * everything with one query and filters it on the device. Tapping a card passes the whole row
 * through the route parameters, so the detail screen makes no request of its own and shows the
 * data as it was when the list loaded. Both screens take their title and type wording from the
 * same two helpers.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Card, FactLine, Page } from '@/common/controls';
import { PagedListView, usePagedList } from '@/common/list';
import { ServerPicture } from '@/common/media/ServerPicture';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { RichContentView } from '@/common/web';
import { courseListQuery } from '@/core/actions/course';
import { call } from '@/core/operation';
import { sameValue } from '@/core/utils/values';
import type { CourseRow } from '../types';

/**
 * The empty defaults keep the word "undefined" out of the title when a field is absent.
 */
const titleOf = ({ courseSpecialty = '', courseName = '' }: CourseRow) => `${courseSpecialty} ${courseName}`;
/**
 * There are just two labels: type 1 is 授权课程, and whatever does not match it reads 开放课程.
 */
const typeOf = ({ courseType }: CourseRow) => (sameValue(courseType, 1) ? '授权课程' : '开放课程');

/** The courses that are currently taught. */
export function CourseSearchIndex({ navigation }: ScreenProps<'course_SearchIndex'>) {
  // The query takes no page index, so one reply holds the whole list. No number of rows can reach
  // the infinite page size.
  const courses = usePagedList<CourseRow>({
    pageSize: Number.POSITIVE_INFINITY,
    readOnly: true,
    load: async () => {
      // The outcome and its message pass through unchanged, so the list still learns of a failed
      // call; just the rows are narrowed.
      const { ok, message, rows } = await call(courseListQuery(), '调用失败');
      return { ok, message, rows: rows.filter(({ status }) => sameValue(status, 1)) };
    },
  });
  return (
    <PagedListView list={courses}>
      {(course) => (
        <Card
          inList
          style={styles.row}
          onPress={() => navigation.navigate('Course_SearchDetail', { currentDataModel: course })}
        >
          <View style={styles.words}>
            <Text style={styles.name} numberOfLines={1}>
              {titleOf(course)}
            </Text>
            <FactLine label="类型： " value={typeOf(course)} />
          </View>
          <Picture name="icons.extra" size={14} />
        </Card>
      )}
    </PagedListView>
  );
}

/**
 * The placeholder icon is rendered in any case, and the course picture follows it when there is a
 * path. The paragraph style is passed separately because the description is HTML.
 */
export function CourseSearchDetail({ params: { currentDataModel: course } }: ScreenProps<'Course_SearchDetail'>) {
  useHeader({ title: course.courseName });
  return (
    <Page scroll bare white>
      <View style={styles.picture}>
        <Picture name="icons.defautUser" size={96} />
        {!!course.courseImagePath && <ServerPicture uri={course.courseImagePath} />}
      </View>
      <View style={styles.text}>
        <Text style={styles.title}>{titleOf(course)}</Text>
        <FactLine label="课程类型：" value={typeOf(course)} />
        <RichContentView html={course.courseInfo} externalStyleSheet={{ p: styles.paragraph }} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1, gap: 2 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  picture: { aspectRatio: 1.65, alignItems: 'center', justifyContent: 'center', backgroundColor: tone.field },
  text: { gap: space.s, padding: space.l },
  title: { fontSize: 20, lineHeight: 28, fontWeight: '600', color: QKColors.default_color },
  paragraph: { marginVertical: 0, fontSize: 16, lineHeight: 26, textAlign: 'justify', color: QKColors.default },
});
