import { useMemo } from 'react';
import type { PickerOption } from '@/common/form';
import { useSchoolOptions } from '@/common/school';
import { sameValue } from '@/core/utils/values';

export interface ConsultOptions {
  school_list: PickerOption[];
  course_list: PickerOption[];
  teacher_list: PickerOption[];
}

/**
 * The campuses, courses and staff for the consult screens. The list loads them once and passes them on as `loaded`. A
 * screen that is opened before they are loaded, or after a failure, loads them itself.
 */
export function useConsultOptions(given: Partial<ConsultOptions> = {}): ConsultOptions & { loaded?: ConsultOptions } {
  const { school_list = [], course_list, teacher_list = [] } = given;
  const own = useSchoolOptions({ courseTree: false, enabled: !course_list });
  const campuses = useMemo(() => own.all_school_list.filter(({ type }) => sameValue(type, 1)), [own.all_school_list]);
  if (course_list) return { school_list, course_list, teacher_list };
  const lists = {
    school_list: campuses,
    course_list: own.courses,
    teacher_list: own.all_teacher_list,
  };
  return { ...lists, loaded: own.state === 'ready' ? lists : undefined };
}
