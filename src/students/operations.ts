import { communicationList } from '@/core/actions/people';
import { operation } from '@/core/operation';

/** The archive shows these lists in full, without paging. */
const allOf = (StudentID?: string) => ({ StudentID, pageIndex: 1, pageSize: 999 });

/** Searches by name or phone number; without a key it returns everybody. The response isn't paged. */
export const searchStudentInfo = operation({
  path: 'SignPay/SearchStudentInfo',
  body: (searchKey: string | undefined) => ({ searchKey }),
});

/** The hours that a student bought, used and has left in one course. */
export interface StudentClassHour {
  CourseName: string;
  BuyCourseNum: number;
  RecordCourseNum: number;
  SurplusCourseNum: number;
}

export const loadStudyHourInfo = operation({ path: '/SSOStudentClassHour/GetClassHour', body: allOf });

export const loadCommunicationRecords = (StudentID?: string) => communicationList(allOf(StudentID));
