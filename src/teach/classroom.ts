import { toastShort } from '@/common/dialog';
import type { Navigation } from '@/common/navigation';
import type { LessonTask } from '@/core/store/teachRecords';

/** Opens the virtual classroom or an exercise, which aren't part of this app. Without their routes, shows a toast. */
export const openOutside = (navigation: Navigation, route: string, params: object) =>
  navigation.open(route, params, () => toastShort('该功能暂未在手机端开放'));

export const openExercise = (navigation: Navigation, recordID: string | undefined, task: LessonTask) =>
  openOutside(navigation, 'CourseIndex', {
    courseInfo: task.courseInfo,
    from: `homework:${recordID ?? ''}:${task.taskId}`,
    unitType: Number(task.supportUnitType),
  });
