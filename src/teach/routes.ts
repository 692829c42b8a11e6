/*
 * Declares which parameters each lesson route takes and how its bar, title and screen are set up.
 * `TeachRoutes` is the single list of names: it is merged into the app's routes for typed
 * navigation, and it also types the table passed to `routes`. A new route therefore needs an entry
 * in both the interface and the table. Screens are reached through a deferred import.
 */
import { routes, screensOf } from '@/common/navigation/types';
import type { StudentTeachRecord, TeachOverview, TeachRecord } from '@/core/store/teachRecords';
import type { Wire } from '@/core/types';

/** The fields of a lesson record's item that the viewer uses. */
export interface Lecture {
  /** 1 picture, 2 audio, 3 video. */
  detail_type: number;
  lecture_info?: { cut_image?: string; media_info?: { media_url: string } };
}

/**
 * A student's or teacher's lesson record. The overview type below uses the same parameter name for
 * a different shape, so the two aren't interchangeable.
 */
type OfLesson = { teachRecordInfo: TeachRecord };
type OfOverview = { teachRecordInfo: TeachOverview };
/** Reloads the lesson of the previous screen, because something may have been saved. */
type Reloading = { reload: () => void };

export interface TeachRoutes {
  /** `type` is the index of the first tab to show. */
  GrowthRecords: { type?: number } | undefined;
  StudentTeachRecordDetailOnlineShiting: Wire;
  StudentTeachRecordDetailOnline: Wire;
  StudentTeachRecordDetail: OfLesson;
  StudentOnlineHomeworkList: OfLesson;
  StudentParentSuggest: OfLesson & Reloading;
  TeacherOnlineHomeworkList: OfOverview;
  TeacherTeachScheduleKQList: undefined;
  TeacherTeachScheduleKQ: OfLesson;
  /**
   * Starts with a small letter, unlike the screen it opens. The route name is what `navigate` has
   * to be given, so both spellings matter.
   */
  teacherTeachScheduleDetailOnline: OfLesson;
  TeacherTeachScheduleKZ: Wire;
  TeacherTeachScheduleDetail: OfLesson;
  TeacherTeachRecords: undefined;
  TeacherCommentStudentList: OfOverview;
  TeacherParentEvalConentList: OfOverview;
  TeacherCommentStudent: { studentDetail: StudentTeachRecord; allStudents: StudentTeachRecord[] } & Reloading;
  TeacherObjectivesInput: { scheduleInfo: TeachRecord } & Reloading;
  TeacherExercisesInput: { scheduleInfo: TeachRecord } & Reloading;
  /**
   * `currentIndex` is a position in `lectures`, so both have to come from the same list.
   */
  ViewPictures: { lectures: Lecture[]; currentIndex: number };
  ViewVideo: { source: string };
  ViewPDF: Wire;
}

/**
 * Declaration merging adds these routes to the shared interface. Without it, code typed by
 * `AppRoutes` wouldn't know their names or parameters.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends TeachRoutes {}
}

/**
 * The import stands in a callback, so evaluating this table doesn't by itself load the screen
 * modules.
 */
const of = screensOf(() => import('./screens'));
/**
 * `as const` keeps 'none' a literal type; as a plain string it wouldn't fit a fixed set of header
 * kinds.
 */
const bare = { header: 'none', swipe: true } as const;
const barred = { header: 'standard', swipe: true } as const;

/**
 * The spread comes first in an entry, so that fields written after it add to the preset or
 * override it. The two viewers for pictures and videos use no preset and therefore don't set
 * `swipe`.
 */
export const teachRoutes = routes<TeachRoutes>({
  GrowthRecords: { ...bare, screen: of('GrowthRecords') },
  StudentTeachRecordDetailOnlineShiting: bare,
  StudentTeachRecordDetailOnline: bare,
  StudentTeachRecordDetail: { ...bare, screen: of('StudentTeachRecordDetail') },
  StudentOnlineHomeworkList: { ...bare, screen: of('StudentOnlineHomeworkList') },
  StudentParentSuggest: { ...barred, title: { key: '评价老师' }, screen: of('StudentParentSuggest') },
  TeacherOnlineHomeworkList: { ...bare, screen: of('TeacherOnlineHomeworkList') },
  TeacherTeachScheduleKQList: {
    ...barred,
    title: { key: 'Preparation_before_class' },
    screen: of('TeacherTeachScheduleKQList'),
  },
  TeacherTeachScheduleKQ: { ...barred, screen: of('TeacherTeachScheduleKQ') },
  teacherTeachScheduleDetailOnline: { ...bare, screen: of('TeacherTeachScheduleDetailOnline') },
  TeacherTeachScheduleKZ: barred,
  TeacherTeachScheduleDetail: { ...barred, screen: of('TeacherTeachScheduleDetail') },
  TeacherTeachRecords: { ...barred, title: { key: 'Teaching_Archives' }, screen: of('TeacherTeachRecords') },
  TeacherCommentStudentList: { ...barred, screen: of('TeacherCommentStudentList') },
  TeacherParentEvalConentList: { ...barred, screen: of('TeacherParentEvalConentList') },
  TeacherCommentStudent: { ...barred, screen: of('TeacherCommentStudent') },
  TeacherObjectivesInput: { ...barred, title: { key: 'Learning_goal' }, screen: of('TeacherObjectivesInput') },
  TeacherExercisesInput: { ...barred, title: { key: 'homework' }, screen: of('TeacherExercisesInput') },
  ViewPictures: { header: 'none', screen: of('ViewPictures') },
  ViewVideo: { header: 'none', screen: of('ViewVideo') },
  ViewPDF: { header: 'standard' },
});
