/*
 * Shows the classes of one teacher in one term and opens a class's detail page when its card is
 * pressed. The paged list loads the rows, and the detail page receives callbacks that act on that
 * same list, so what is changed there shows up here without this component keeping rows of its
 * own.
 */
import { StyleSheet } from 'react-native';
import { anytime } from '@/common/controls';
import { PagedListView, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { useSchoolOptions } from '@/common/school';
import { QKColors } from '@/common/theme';
import { courseClassListQuery, type TeachClassInfo } from '@/core/actions/teachClass';
import { TeachClassCard } from './TeachClassCard';

/** Large enough to load all classes of a term at once. */
const pageSize = 9999;

/** A teacher's classes in one term, read-only. */
export function MyTeachClassList({ navigation, params }: ScreenProps<'myTeachClassList'>) {
  const { QuarterID, teacherId } = params;
  const options = useSchoolOptions();
  const classes = usePagedList<TeachClassInfo>({
    load: (pageIndex) =>
      courseClassListQuery({
        pageIndex,
        pageSize,
        QuarterID,
        TeacherID: teacherId,
        isSchedule: false,
        isAllSchool: true,
      }),
    pageSize,
    keyOf: ({ class_id }) => class_id,
  });
  const open = (info: TeachClassInfo) =>
    navigation.navigate('courseClassDetail', {
      currentDataModel: info,
      list: classes.followed,
      // If the detail page reports no change, the loaded rows stay as they are and no request is
      // made.
      viewCallback: ({ is_changed }) => is_changed && classes.reload(),
      // Replaces the row in place, matched by class_id as in keyOf. A class that isn't in the list
      // leaves the rows unchanged.
      onClassChange: (changed) =>
        classes.change((rows) => rows.map((row) => (row.class_id === changed.class_id ? changed : row))),
      ...options,
    });
  return (
    <PagedListView list={classes} style={styles.page} emptyTips="没有搜索到符合条件的数据">
      {(info) => (
        <TeachClassCard info={info} members={info.actualClassMemberNum} hours onPress={anytime(() => open(info))} />
      )}
    </PagedListView>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: QKColors.bodybj } });
