import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { toastShort } from '@/common/dialog';
import type { PickerOption } from '@/common/form';
import { courseLevelTwoListQuery } from '@/core/actions/course';
import { RecruitSignupCondition } from '@/core/actions/recruitment';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { CourseLevel } from '@/core/store/course';
import { QKI18n } from '@/core/text';

/** What classes are described and searched by. Screens hand it on to one another under these names. */
export interface ClassOptions {
  all_quarter_list: PickerOption[];
  all_school_list: PickerOption[];
  all_teacher_list: PickerOption[];
  /** `school_id` names the campus. */
  all_room_list: PickerOption[];
  /** Courses with their levels. */
  all_course_list: CourseLevel[];
}

const none = { all_quarter_list: [], all_school_list: [], all_teacher_list: [], all_room_list: [] };

/** Terms, campuses, teachers, classrooms and courses; empty until they have come. */
export function useClassOptions(): ClassOptions {
  const all_course_list = useSelector((state: RootState) => state.course.course_Two_levels);
  const [lists, setLists] = useState<Omit<ClassOptions, 'all_course_list'>>(none);
  useEffect(() => {
    let open = true;
    call(courseLevelTwoListQuery());
    call(RecruitSignupCondition(), 'err').then(({ ok, message, data }) => {
      if (!open) return;
      if (!ok) return toastShort(`${QKI18n.get('条件查询出错:')}${message}`);
      setLists({
        all_quarter_list: data?.data_list_quarter ?? [],
        all_school_list: data?.data_list_school ?? [],
        all_teacher_list: data?.data_list_user ?? [],
        all_room_list: data?.data_list_classroom ?? [],
      });
    });
    return () => {
      open = false;
    };
  }, []);
  return { ...lists, all_course_list };
}
