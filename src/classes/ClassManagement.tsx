import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store';
import { ClassList } from './ClassList';

/** Every class that the user may see. */
export const CourseClassCourse = () => <ClassList title="班级管理" />;

/** The signed-in teacher's own classes. */
export const MyClass = () => {
  const uid = useSelector((state: RootState) => state.user.userInfo?.uid);
  return <ClassList title="我的班级" teacherId={uid ?? ''} />;
};
