import { communicationList } from '@/core/actions/people';
import { operation } from '@/core/operation';

/** The archive shows these lists whole. */
const allOf = (StudentID?: string) => ({ StudentID, pageIndex: 1, pageSize: 999 });

/** By name or phone number; without a key everybody. The reply is not in pages. */
export const searchStudentInfo = operation({
  path: 'SignPay/SearchStudentInfo',
  body: (searchKey: string | undefined) => ({ searchKey }),
});

/** What a student bought, used up and has left of one course. */
export interface StudentClassHour {
  CourseName: string;
  BuyCourseNum: number;
  RecordCourseNum: number;
  SurplusCourseNum: number;
}

export const loadStudyHourInfo = operation({ path: '/SSOStudentClassHour/GetClassHour', body: allOf });

export const loadCommunicationRecords = (StudentID?: string) => communicationList(allOf(StudentID));
