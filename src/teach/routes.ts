import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

/** What the viewer reads of an item of a lesson record. */
export interface Lecture {
  /** 1 picture, 2 audio, 3 video. */
  detail_type: number;
  lecture_info?: { cut_image?: string; media_info?: { media_url: string } };
}

export interface TeachRoutes {
  GrowthRecords: Wire;
  StudentTeachRecordDetailOnlineShiting: Wire;
  StudentTeachRecordDetailOnline: Wire;
  StudentTeachRecordDetail: Wire;
  StudentOnlineHomeworkList: Wire;
  StudentParentSuggest: Wire;
  TeacherOnlineHomeworkList: Wire;
  TeacherTeachScheduleKQList: Wire;
  TeacherTeachScheduleKQ: Wire;
  teacherTeachScheduleDetailOnline: Wire;
  TeacherTeachScheduleKZ: Wire;
  TeacherTeachScheduleDetail: Wire;
  TeacherTeachRecords: Wire;
  TeacherCommentStudentList: Wire;
  TeacherParentEvalConentList: Wire;
  TeacherCommentStudent: Wire;
  TeacherObjectivesInput: Wire;
  TeacherExercisesInput: Wire;
  ViewPictures: { lectures: Lecture[]; currentIndex: number };
  ViewVideo: { source: string };
  ViewPDF: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends TeachRoutes {}
}

const screens = () => import('./screens');

export const teachRoutes = routes<TeachRoutes>({
  GrowthRecords: { header: 'none', swipe: true },
  StudentTeachRecordDetailOnlineShiting: { header: 'none', swipe: true },
  StudentTeachRecordDetailOnline: { header: 'none', swipe: true },
  StudentTeachRecordDetail: { header: 'none', swipe: true },
  StudentOnlineHomeworkList: { header: 'none', swipe: true },
  StudentParentSuggest: { header: 'defaultWeight', swipe: true, title: { key: '评价老师' } },
  TeacherOnlineHomeworkList: { header: 'none', swipe: true },
  TeacherTeachScheduleKQList: { header: 'defaultWeight', swipe: true, title: { key: 'Preparation_before_class' } },
  TeacherTeachScheduleKQ: { header: 'defaultWeight', swipe: true },
  teacherTeachScheduleDetailOnline: { header: 'none', swipe: true },
  TeacherTeachScheduleKZ: { header: 'defaultWeight', swipe: true },
  TeacherTeachScheduleDetail: { header: 'defaultWeight', swipe: true },
  TeacherTeachRecords: { header: 'defaultWeight', swipe: true, title: { key: 'Teaching_Archives' } },
  TeacherCommentStudentList: { header: 'defaultWeight', swipe: true },
  TeacherParentEvalConentList: { header: 'defaultWeight', swipe: true },
  TeacherCommentStudent: { header: 'defaultWeight', swipe: true },
  TeacherObjectivesInput: { header: 'defaultWeight', swipe: true, title: { key: 'Learning_goal' } },
  TeacherExercisesInput: { header: 'defaultWeight', swipe: true, title: { key: 'homework' } },
  ViewPictures: { header: 'none', screen: () => screens().then((s) => s.ViewPictures) },
  ViewVideo: { header: 'none', screen: () => screens().then((s) => s.ViewVideo) },
  ViewPDF: { header: 'own' },
});
