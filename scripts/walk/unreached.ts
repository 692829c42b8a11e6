/*
 * Supplies parameters for screens that the walk can't open by pressing, grouped by demo account.
 * The walk looks here after it has finished from Home, and calls an entry's function just when its
 * screen hasn't been drawn yet, under any account. By then the account is logged in, so entries
 * may send requests through call; others read the demo data directly. Each entry may return its
 * parameters or a promise of them.
 */
import type { AppRoutes, RouteName } from '@/common/navigation';
import { GetTeacherSchedule, getStudentTeachRecords, getTeacherTeachOverview } from '@/core/actions/teach';
import { courseClassListQuery } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import { classes } from '../../server/data/classes';
import { departments } from '../../server/data/departments';
import { notices } from '../../server/data/notices';
import { schools } from '../../server/data/schools';
import { students } from '../../server/data/students';

/**
 * Ties each function to the parameters of its route, so a wrong or missing parameter is a type
 * error here rather than a puzzling failure in the walk.
 */
type Parameters = { [Name in RouteName]?: () => AppRoutes[Name] | Promise<AppRoutes[Name]> } & {
  /** Not part of the route types, because it only exists in the development build. */
  gallery?: () => undefined;
};

const nothing = () => undefined;
const microAppPage = () => ({ path: 'information/1', infoType: 1 });
const video = 'https://example.com/demo.mp4';

/**
 * Finds a lesson in the logged-in teacher's schedule by its status. The demo data must contain
 * one: otherwise this gives undefined, and TeacherParentEvalConentList throws when it reads
 * schedule_id.
 */
async function heldLesson() {
  const { rows } = await call(GetTeacherSchedule({ quarterID: '' }));
  return rows.find(({ scheduleStatus }) => scheduleStatus === 2);
}

/**
 * Takes the first teaching record of the student. The empty reload stands in for the function that
 * an opening screen would hand over.
 */
const learned = async () => ({ teachRecordInfo: (await call(getStudentTeachRecords(true))).rows[0], reload() {} });

/**
 * The screens that no press of the walk reaches, with parameters to render them: they open from a web page, from a
 * search, for a record in another state, or from nowhere yet. The walk continues with the screens that they open.
 */
export const unreached: Record<string, Parameters> = {
  admin: {
    EditInputText: () => ({ title: '昵称', type: 2 }),
    myAvatar: nothing,
    changeUser: nothing,
    QKFullVideo: () => ({ url: video }),
    ViewVideo: () => ({ source: video }),
    my_noticeSearch: () => ({ needAudit: true }),
    myNoticeAudit: () => ({ noticeID: notices.rows[0].NoticeID }),
    drPrevImage: () => ({ image: { image_url: video } }),
    TeacherStudy_list_by_tag: () => ({ tagName: '练字' }),
    TeacherStudyDrawIndex: nothing,
    departmentDemo6: nothing,
    department_Consultant: () => ({ department: departments.rows[0] }),
    FddContractDetail: () => ({ data: 1 }),
    NewSubjectList: microAppPage,
    TopicDetail: microAppPage,
    OrderDashBoardDetail: () => ({ title: '订单', path: 'orders' }),
    gallery: nothing,
  },
  principal: {
    moreSchool: () => ({}),
    moreTeacher: () => ({}),
    courseClassDetailOld: async () => ({
      currentDataModel: (await call(courseClassListQuery({ pageIndex: 1 }))).rows[0],
    }),
    classScheduleCreate: nothing,
    courseResultSuccess: nothing,
    studentJoinUs: () => ({ schoolID: schools.rows[0].SchoolID }),
    ILearnedClass: () => ({ studentId: students.rows[0].StudentID }),
  },
  teacher: {
    classPerformance: async () => ({ TeachClassInfo: await heldLesson() }),
    teacherComment: async () => ({ TeachClassInfo: await heldLesson() }),
    groupMemberList: () => ({ classId: classes.rows[0].TeachClassID }),
    // Needs two requests in turn, because the overview is fetched by the schedule_id of the
    // lesson.
    TeacherParentEvalConentList: async () => ({
      teachRecordInfo: (await call(getTeacherTeachOverview((await heldLesson()).schedule_id))).data,
    }),
  },
  parent: {
    StudentTeachRecordDetail: learned,
    StudentParentSuggest: learned,
  },
};
