import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface StudyRoutes {
  TeacherStudyAbacusIndex: Wire;
  TeacherStudySpeechIndex: Wire;
  TeacherStudyWriteIndex: Wire;
  TeacherStudyDrawIndex: Wire;
  TeacherStudyBrainIndex: Wire;
  TeacherStudyEnglishIndex: Wire;
  TeacherStudyAttentionIndex: Wire;
  PrincipalStudyResource: Wire;
  TeacherStudyDetail: Wire;
  SubjectSearch: Wire;
  InformationListBySubject: Wire;
  InformationSearch: Wire;
  PrincipalInformationSearch: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends StudyRoutes {}
}

export const studyRoutes = routes<StudyRoutes>({
  TeacherStudyAbacusIndex: { header: 'none', swipe: false },
  TeacherStudySpeechIndex: { header: 'none', swipe: false },
  TeacherStudyWriteIndex: { header: 'none', swipe: false },
  TeacherStudyDrawIndex: { header: 'none', swipe: false },
  TeacherStudyBrainIndex: { header: 'none', swipe: false },
  TeacherStudyEnglishIndex: { header: 'none', swipe: false },
  TeacherStudyAttentionIndex: { header: 'none', swipe: false },
  PrincipalStudyResource: { header: 'none', swipe: false },
  TeacherStudyDetail: { header: 'none', swipe: true },
  SubjectSearch: { header: 'none' },
  InformationListBySubject: { header: 'none' },
  InformationSearch: { header: 'none' },
  PrincipalInformationSearch: { header: 'none' },
});
