import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { anytime, Tap } from '@/common/controls';
import { isSure, send } from '@/common/dialog';
import { classSearchOf, type FilterCondition, FilteredList, useFilteredList } from '@/common/filter';
import { BarButton } from '@/common/header';
import { useSingleFlight } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { useSchoolOptions } from '@/common/school';
import { QKColors, tone } from '@/common/theme';
import { courseClassDelete, courseClassListQueryNew, type TeachClassInfo } from '@/core/actions/teachClass';
import type { PageSearch } from '@/core/store/lists';
import { QKI18n } from '@/core/text';
import type { ClassReport } from './CourseClassEdit';
import { TeachClassCard } from './TeachClassCard';

interface Props {
  title: string;
  /** Shows only this teacher's classes. Without it all are listed, searchable by teacher, and new ones can be added. */
  teacherId?: string;
}

const firstPage = { pageIndex: 1, pageSize: 15 };
const atOpening: PageSearch = {
  ...firstPage,
  QuarterID: '',
  SchoolID: '',
  TeachClassRoomID: '',
  TeacherID: '',
  isSchedule: 0,
  isQrCode: true,
};

/** The search for the server. It also keeps the filter's own fields, so that the filter opens again as it was. */
const searchOf = (filter: FilterCondition) => ({
  ...firstPage,
  ...classSearchOf(filter),
  TeachClassName: filter.FilterName,
  FilterName: filter.FilterName,
  TeacherName: filter.TeacherName,
});

/** The list of classes, with everything that can be done with them. */
export function ClassList({ title, teacherId }: Props) {
  const navigation = useNavigation();
  const isManagement = teacherId === undefined;
  const options = useSchoolOptions();
  const classes = useFilteredList<TeachClassInfo, PageSearch>({
    first: atOpening,
    load: (search, pageIndex) =>
      courseClassListQueryNew({ ...search, ...(!isManagement && { TeacherID: teacherId }), pageIndex }),
    keyOf: ({ class_id }) => class_id,
  });
  // Memoised, because the filter drawer forgets schools that the user found by a search when it gets a new list.
  const school_list = useMemo(() => options.all_school_list.slice(0, 5), [options.all_school_list]);

  // The changed class may not match the search, so the search is cleared to make sure that the user sees it.
  const viewCallback = (report?: ClassReport) => {
    if (report?.is_changed) classes.clear(firstPage);
  };
  const edit = (currentDataModel: Partial<TeachClassInfo>) =>
    navigation.navigate('courseClassEdit', { currentDataModel, viewCallback, ...options });
  const open = (info: TeachClassInfo) =>
    navigation.navigate('courseClassDetail', {
      currentDataModel: info,
      list: classes.followed,
      viewCallback,
      onClassChange: (changed) =>
        classes.change((rows) => rows.map((row) => (row.class_id === changed.class_id ? changed : row))),
      ...options,
    });

  const [remove] = useSingleFlight(async ({ class_id }: TeachClassInfo) => {
    const sure = await isSure({
      title: '是否删除此班级?',
      message: '点击确认删除此班级!否则点击取消！',
      destructive: true,
    });
    if (!sure) return;
    const { ok, unanswered } = await send(courseClassDelete(class_id), { done: '删除成功', failed: '调用失败' });
    if (ok || unanswered) await classes.reload();
  });

  return (
    <FilteredList
      list={classes}
      title={title}
      right={
        isManagement && (
          <BarButton
            title={QKI18n.get('Create')}
            icon="icons.add"
            disabled={classes.state === 'loading'}
            onPress={() => edit({})}
          />
        )
      }
      filter={{
        school_list,
        quarter_list: options.all_quarter_list,
        course_level_list: options.all_course_list,
        is_filter_name: '班级名称',
        CourseName: '班级课程',
        QuarterName: '学期',
        SchoolName: '校区',
        is_teacher_name: isManagement,
      }}
      searchOf={(filter, search) => ({ ...search, ...searchOf(filter) })}
      emptyTips="没有搜索到符合条件的数据"
    >
      {(info) => (
        <TeachClassCard
          info={info}
          members={info.classNum}
          hours={!!info.isHasClassHour}
          stamp
          onPress={anytime(() => open(info))}
        >
          {info.is_class_edit && (
            <View style={styles.actions}>
              <Action title="编辑" onPress={() => edit(info)} />
              <View style={styles.between} />
              <Action title="删除" onPress={() => remove(info)} />
            </View>
          )}
        </TeachClassCard>
      )}
    </FilteredList>
  );
}

const Action = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Tap row style={styles.action} onPress={onPress}>
    <Text style={styles.actionText}>{QKI18n.get(title)}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  actions: {
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  between: { width: StyleSheet.hairlineWidth, height: 20, backgroundColor: QKColors.splitlineColor },
  action: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  actionText: { fontSize: 15, color: tone.brand },
});
