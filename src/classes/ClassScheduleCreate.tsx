/*
 * Opens the lesson form in create mode with the school's options and the classes to choose from.
 */
import { ClassScheduleForm } from '@/common/classes';
import { usePagedList } from '@/common/list';
import { useSchoolOptions } from '@/common/school';
import { courseClassListQueryNew, type TeachClassInfo } from '@/core/actions/teachClass';

/** Schedules lessons for any class. */
export function ClassScheduleCreate() {
  const options = useSchoolOptions();
  // One very large page replaces paging, because the form is given just the rows loaded so far and
  // has no means here to ask for more.
  const pageSize = 9999;
  const classes = usePagedList<TeachClassInfo>({
    load: (pageIndex) => courseClassListQueryNew({ pageIndex, pageSize }),
    pageSize,
    keyOf: ({ class_id }) => class_id,
  });
  return (
    <ClassScheduleForm
      {...options}
      editMode="Create"
      all_class_list={classes.rows.map((info) => ({ value: info.class_id, label: info.class_name, info }))}
    />
  );
}
