import { awaitedList, type PickerOption } from '@/common/form';
import { useSchoolOptions } from '@/common/school';
import { sameValue } from '@/core/utils/values';

export interface ConsultOptions {
  school_list: PickerOption[];
  course_list: PickerOption[];
  teacher_list: PickerOption[];
}

/**
 * The campuses, courses and staff of the consult screens. The list asks once and hands on what is `loaded`; a screen
 * that was opened before that, or after a failure, is given none of it and asks for itself.
 */
export function useConsultOptions(given: Partial<ConsultOptions> = {}): ConsultOptions & { loaded?: ConsultOptions } {
  const { school_list = [], course_list, teacher_list = [] } = given;
  const own = useSchoolOptions({ courseTree: false, enabled: !course_list });
  if (course_list) return { school_list, course_list, teacher_list };
  if (own.state !== 'ready') {
    const awaited = awaitedList<PickerOption>(own.state === 'failed' ? own.reload : undefined);
    return { school_list: awaited, course_list: awaited, teacher_list: awaited };
  }
  const loaded = {
    school_list: own.all_school_list.filter(({ type }) => sameValue(type, 1)),
    course_list: own.courses,
    teacher_list: own.all_teacher_list,
  };
  return { ...loaded, loaded };
}
