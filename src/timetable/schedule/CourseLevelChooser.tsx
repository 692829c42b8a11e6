import { CourseLevels, type CourseLevelsProps } from '@/common/school';

/** Chooses the course level whose scheduled lessons are listed. */
export const CourseLevelChooser = (props: CourseLevelsProps) => <CourseLevels {...props} list="classScheduleManage" />;
