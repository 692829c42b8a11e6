/*
 * Shows a paged, read-only list of the classes of one student, whose id comes with the navigation
 * parameters. `usePagedList` asks `load` for a page by its index, and `PagedListView` draws a card
 * for each class it gets.
 */
import { StyleSheet, Text } from 'react-native';
import { Card, Page } from '@/common/controls';
import { ScreenBar } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, space, tone } from '@/common/theme';
import { MyLearnClass } from '@/core/actions/teachClass';
import { call } from '@/core/operation';

/**
 * Each field is optional. The card leaves out the lines for level and class name if they are
 * empty, but keeps those for date and course.
 */
type JoinedClass = Partial<Record<'JoinDateStr' | 'CourseName' | 'CourseLevelName' | 'TeachClassName', string>>;

/**
 * The list and the request have to use the same size, or the list would misjudge the pages it
 * gets.
 */
const pageSize = 30;

/** The classes that a student has joined since the consult. */
export function ILearnedClass({ params }: ScreenProps<'ILearnedClass'>) {
  const classes = usePagedList<JoinedClass>({
    pageSize,
    readOnly: true,
    load: async (pageIndex) => {
      const reply = await call(MyLearnClass({ pageIndex, pageSize, StudentID: params.studentId }));
      // A failed reply is copied with a prefixed message, so its other fields still reach the
      // list.
      return reply.ok ? reply : { ...reply, message: `条件查询出错:${reply.message}` };
    },
  });
  return (
    <Page bar={<ScreenBar title="已报班级" />}>
      <PagedListView list={classes} emptyTips="没有搜索到符合条件的数据">
        {({ JoinDateStr, CourseName, CourseLevelName, TeachClassName }) => (
          <Card inList style={styles.card}>
            <Text style={styles.date} numberOfLines={1}>
              {JoinDateStr}
            </Text>
            <Text style={styles.course}>{CourseName}</Text>
            {!!CourseLevelName && <Text style={styles.text}>{CourseLevelName}</Text>}
            {!!TeachClassName && <Text style={styles.text}>{TeachClassName}</Text>}
          </Card>
        )}
      </PagedListView>
    </Page>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.xs },
  date: { fontSize: 13, color: tone.placeholder },
  course: { fontSize: 17, fontWeight: '600', color: QKColors.default_color },
  text: { fontSize: 14, color: QKColors.default },
});
