/*
 * Declares the study routes twice over: `StudyRoutes` gives the type of their params, and
 * `studyRoutes` gives their header, swipe and screen. The same interface is merged into the app's
 * routes and passed to `routes`, so both sides use one list of names. Screens are referred to by
 * their export name in `./screens`.
 */
import { type RouteRow, routes, screensOf } from '@/common/navigation/types';
import type { StudyColumn, StudyResource } from './records';

/** `course` is the code of the course line. The routes for different lines all work the same. */
type CourseLine = { course?: string } | undefined;
/**
 * `columnId` holds a whole column with its value and label, not a bare id.
 */
type Search = { course?: string; columnId?: StudyColumn; columnIndex?: number } | undefined;

export interface StudyRoutes {
  TeacherStudyAbacusIndex: CourseLine;
  TeacherStudySpeechIndex: CourseLine;
  TeacherStudyWriteIndex: CourseLine;
  TeacherStudyDrawIndex: CourseLine;
  TeacherStudyBrainIndex: CourseLine;
  TeacherStudyEnglishIndex: CourseLine;
  TeacherStudyAttentionIndex: CourseLine;
  PrincipalStudyResource: undefined;
  /** `detail` is shown until the complete record is loaded. */
  TeacherStudyDetail: { detail: StudyResource; hideCollect?: boolean };
  SubjectSearch: undefined;
  InformationListBySubject: undefined;
  InformationSearch: Search;
  PrincipalInformationSearch: Search;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends StudyRoutes {}
}

/**
 * The import sits in a function, so the screens module isn't loaded merely by loading this table.
 */
const of = screensOf(() => import('./screens'));
/**
 * One row object is shared by all course lines, so a change here affects each of them.
 */
const courseLine: RouteRow = { header: 'none', swipe: false, screen: of('TeacherStudyIndex') };

export const studyRoutes = routes<StudyRoutes>({
  TeacherStudyAbacusIndex: courseLine,
  TeacherStudySpeechIndex: courseLine,
  TeacherStudyWriteIndex: courseLine,
  TeacherStudyDrawIndex: courseLine,
  TeacherStudyBrainIndex: courseLine,
  TeacherStudyEnglishIndex: courseLine,
  TeacherStudyAttentionIndex: courseLine,
  PrincipalStudyResource: { header: 'none', swipe: false, screen: of('PrincipalStudyResource') },
  TeacherStudyDetail: { header: 'none', swipe: true, screen: of('TeacherStudyDetail') },
  SubjectSearch: { header: 'none' },
  InformationListBySubject: { header: 'none' },
  InformationSearch: { header: 'none', screen: of('InformationSearch') },
  PrincipalInformationSearch: { header: 'none', screen: of('PrincipalInformationSearch') },
});
