import { CourseLevels, type CourseLevelsProps } from '@/common/school';

/** Chooses the level whose classes are listed for signing up. */
export const CourseLevelPicker = (props: CourseLevelsProps) => <CourseLevels {...props} list="studentSignupManage" />;
