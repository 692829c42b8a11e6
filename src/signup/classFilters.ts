import { labelOf, type PickerOption } from '@/common/form/options';
import type { TimeDuration } from '@/core/actions/teachClass';
import type { Place } from '@/core/actions/userApi';
import { sameValue } from '@/core/utils/values';

/** All campuses, and the kindergartens that teach the course. */
export const placeOptions = (places: Place[], course?: string): PickerOption[] =>
  places.flatMap(({ school, school_course_list = [] }) => {
    const isCampus = sameValue(school?.Type, 1);
    const teaches = sameValue(school?.Type, 2) && school_course_list.some((each) => each.CourseSpecialty === course);
    if (!school || !(isCampus || teaches)) return [];
    return { value: school.SchoolID, label: `${school.SchoolName}(${isCampus ? '校区' : '幼儿园'})` };
  });

/**
 * A campus and a kindergarten may have slots with the same `times`, so the options are identified by the slots' ids.
 */
export const slotOptions = (slots: TimeDuration[]): PickerOption[] =>
  slots.map(({ TimeId, TimeStart, TimeEnd, TimeType }) => {
    const times = `${TimeStart} ~ ${TimeEnd}`;
    return { value: TimeId, times, label: `${times} (${sameValue(TimeType, 2) ? '幼儿园' : '校区'})` };
  });

/** "所有教师", the name of the only one, or "2个教师". */
export function faceOf(chosen: PickerOption[], noun: string, most = Number.POSITIVE_INFINITY) {
  const face = chosen.length > 1 ? `${chosen.length}个${noun}` : labelOf(chosen[0]) || `所有${noun}`;
  return face.length > most ? `${face.slice(0, most - 1)}...` : face;
}
