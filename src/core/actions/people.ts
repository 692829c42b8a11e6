import { operation, withList, withNothing, withSent } from '../operation';
import type { PageSearch } from '../store/lists';
import type { Wire } from '../types';

/** A student as the form saves it. */
export interface Student {
  /** Absent for a new student. */
  StudentID?: string;
  RealName: string;
  /** 1 male, 2 female. */
  Sex?: number | string;
  /** "yyyy-MM-dd" or "". */
  Birthday?: string;
  CardNum?: string;
  /** The day school, free text. */
  SchoolName?: string;
  /** A value of the dictionary "Grade" and its text. */
  Grade?: string;
  GradeName?: string;
  ContactTelephone?: string;
  ContactPerson?: string;
  /** A value of the dictionary "Kinship". */
  Kinship?: string;
  EmergencyTelephone?: string;
  ContactAddress?: string;
  Remark?: string;
  /** The picture's path on the server. */
  Photo?: string;
}

/** A member of a school's staff as the form saves it. Fields that were never filled in are absent. */
export interface Teacher {
  /** Absent for a new record. */
  TeacherID?: string;
  RealName?: string;
  Sex: number | string;
  /** Always "***": the password is never edited here. */
  Password: '***';
  /** Campus ids, role ids and file paths, each followed by ",". */
  SchoolID: string;
  roleIds: string;
  pic_files: string;
  video_files: string;
  certificate_files: string;
  [further: string]: Wire;
}

/** The inner payload of `StudentArchivesInfo`. */
export interface StudentArchives {
  user: {
    realName: string;
    name?: string;
    age?: number;
    gender?: number;
    gender_name?: string;
    mobile?: string;
    birthday?: string;
    icon?: string;
    /** The account is bound to the social platform. */
    IsBindWeiXin?: boolean;
  };
  student: Student & { StudentNo?: string; SchoolID?: string };
  /** `memberInfo.Status` 3: the student has left the class. */
  teachclassList?: { JoinDate: string; memberInfo: { Status: number }; teachClassInfo: Wire }[];
  RecordList?: { quarterName: string; listClass: ClassAttendance[] }[];
  payList?: Wire[];
  ChangedList?: { ApplyTypeName: string; ApplyDateStr: string; CourseName: string }[];
}

interface ClassAttendance {
  courseLevelName: string;
  teachClassName: string;
  teacherName: string;
  hasInClass: number;
  leaveClass: number;
  absenceClass: number;
}

export const studentListQuery = operation({
  path: 'sso/studentList',
  body: (condition: PageSearch) => condition,
  action: withList('LOADED_STUDENTS'),
});

export const studentSave = operation({
  path: 'sso/saveStudent',
  writes: true,
  body: (student: Student) => ({ data: student }),
  action: withSent('SAVED_STUDENT'),
});

export const studentDelete = operation({
  path: 'sso/deleteStudent',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_STUDENT'),
});

/** Looks for registered students of that name, or with that phone number. */
export const IsNameOrPhoneSame = operation({
  path: '/User/IsNameOrPhoneSame',
  body: (name: string, phone: string) => ({ name, phone, classId: '', orgId: '' }),
});

export const teacherListQuery = operation({
  path: 'sso/teacherList',
  body: (condition: PageSearch) => condition,
  action: withList('LOADED_TEACHERS'),
});

export const teacherSave = operation({
  path: 'sso/saveTeacher',
  writes: true,
  body: (teacher: Teacher) => ({ teacher }),
  action: withSent('SAVED_Teacher'),
});

export const teacherDelete = operation({
  path: 'sso/deleteTeacher',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_TEACHER'),
});

export const userSearch = operation({ path: 'sso/userSearch', body: (condition: PageSearch) => condition });

export const allOrgUserQuery = operation({ path: 'sso/allOrgUserQuery', action: withList('LOADED_ORG_USERS') });

/** The reply's `data.pwd` is the new password. */
export const userResetPassword = operation({
  path: 'sso/userResetPassword',
  writes: true,
  body: (userId: string) => ({ userId }),
});

export const StudentArchivesListNew = operation({
  path: 'sso/pc_StudentArchivesList',
  body: (condition: PageSearch) => condition,
});

export const StudentArchivesInfo = operation({
  path: 'sso/pc_StudentArchivesInfo',
  mustExist: true,
  body: (student: { studentID: string }) => student,
});

/** The conversations with families: of one student, or all that fit a filter. */
export const communicationList = operation({
  path: '/TeachJN/StudentCommunicationPageList',
  body: (search: PageSearch) => search,
});

export const StudentArchivesList = operation({
  path: 'sso/StudentArchivesList',
  body: (condition: PageSearch) => condition,
});

export const StudentArchivesSchool = operation({ path: 'sso/StudentArchivesSchool', body: () => ({}) });

export const StudentChangeCourseList = operation({
  path: 'sso/StudentChangeCourseList',
  body: (condition: PageSearch) => condition,
});

export const StudentChangeClassList = operation({
  path: 'sso/StudentChangeClassList',
  body: (condition: PageSearch) => ({ condition }),
});

/** `filePath` holds the attached photos. */
export const SaveStudentChangeCourse = operation({
  path: 'sso/SaveStudentChangeCourse',
  writes: true,
  body: (change: { studentID: string; nowTeachClassID: string; newTeachClassID: string; filePath: string }) => change,
});

export const SaveStudentChangeSchool = operation({
  path: 'sso/SaveStudentChangeSchool',
  writes: true,
  body: (change: { studentID: string; nowSchoolID: string; newSchoolID: string; filePath: string }) => change,
});

interface ClassLeave {
  studentId: string;
  schoolId: string;
  classId: string;
  /** 1 leaves the class, 2 suspends study in it. */
  type: 1 | 2;
  remark?: string;
  filePath: string;
}

export const SaveStudentOffClass = operation({
  path: 'sso/SaveStudentOffClass',
  writes: true,
  body: (leave: ClassLeave) => leave,
});

export const SaveDropoutSchool = operation({
  path: 'sso/SaveDropoutSchool',
  writes: true,
  body: (dropout: { studentID: string; filePath: string }) => dropout,
});
