/*
 * Manages consults, the enquiries about courses made at a school, with the follow-up visits and
 * trial lessons that belong to them. Each request starts from the consults the user may see,
 * through mine and own, apart from the list of a student's classes. Operations on one consult are
 * wrapped in about, which finds it or refuses. A consult and a student are separate rows:
 * studentOf links them, and class memberships are then found by the student's id.
 */
import type { Wire } from '@/core/types';
import { classes, classMembers } from '../data/classes';
import { type Consult, consults, studentOf, trialsOf, type Visit, visits, visitsOf } from '../data/consults';
import { courseBy } from '../data/courses';
import { type User, users } from '../data/people';
import { classRooms, schools, visibleTo } from '../data/schools';
import { among, day, NO_ID, now, type Operations, ok, page, refuse } from '../kit';

/**
 * PurposeSource counts from 1, so the name is at the number minus one: 4 gives the fourth entry,
 * 活动.
 */
const SOURCES = ['介绍', '宣传', '微信', '活动', '其他'];
const GONE = '该咨询记录已被删除';
/**
 * A year in milliseconds, with the quarter day that leap years add on average.
 */
const YEAR = 365.25 * 86_400_000;

const joinedBy = (StudentID: unknown) => classMembers.rows.filter((member) => member.StudentID === StudentID);
const visitItem = (visit: Visit) => ({ ...visit, VisitUserName: users.get(visit.VisitUserID)?.realname });

function consultItem(consult: Consult) {
  const teacher = users.get(consult.ShareUserID);
  // A consult without a student record gets NO_ID, so that the memberships are looked up with a
  // definite value.
  const StudentID = studentOf(consult)?.StudentID ?? NO_ID;
  const made = visitsOf(consult);
  // The age is in whole years: a birthday ten and a half years ago gives 10. One in the future
  // gives 0, and so does an empty one, where Date.parse returns NaN.
  return {
    ...consult,
    StudentID,
    RealName: consult.StudentName,
    MobilePhone: consult.Telephone,
    SexName: consult.Sex === 1 ? '男' : '女',
    age: Math.max(0, Math.floor((Date.now() - Date.parse(consult.BirthDay)) / YEAR)) || 0,
    _SchoolName: schools.get(consult.SchoolID)?.SchoolName,
    PurposeSourceName: SOURCES[consult.PurposeSource - 1],
    PurposeCourseList: consult.PurposeCourse.split(',')
      .filter(Boolean)
      .map((PurposeCourse) => ({ PurposeCourse, CourseName: courseBy(PurposeCourse)?.courseName })),
    ShareUserName: teacher?.realname,
    ShareUserIcon: teacher?.icon,
    VisitCount: made.length,
    VisitInfo: made[0] ? visitItem(made[0]) : null,
    ClassNum: joinedBy(StudentID).length,
  };
}

const mine = (me: User) => visibleTo(consults.rows, me);
/**
 * An id of a consult outside the user's view gives undefined, just like one that doesn't exist.
 */
const own = (id: unknown, me: User) => mine(me).find((consult) => consult.id === id);
/**
 * Two consults are the same if school, name and phone all agree, so one person may have a consult
 * at each of several schools.
 */
const twinOf = (me: User, SchoolID: string, name: string, phone: string) =>
  mine(me).find((each) => each.SchoolID === SchoolID && each.StudentName === name && each.Telephone === phone);

/** Wraps an operation on one consult, which the request names by its id. */
const about = (answer: (consult: Consult, body: Wire) => unknown) => (body: Wire, me: User) => {
  // Requests spell the field in two ways, and both are accepted.
  const consult = own(body.signupId ?? body.SignupID, me);
  return consult ? answer(consult, body) : refuse(GONE);
};

export const operations: Operations = {
  'Recruit/RecruitSignupList': (body, me) => {
    // The visit result is tested on the first entry of visitsOf, the same visit that consultItem
    // shows as VisitInfo. The end date is looked at only when a begin date was sent.
    const rows = mine(me).filter(
      (consult) =>
        among(consult.SchoolID, body.SchoolIDs) &&
        among(consult.ShareUserID, body.TeacherIDs) &&
        among(visitsOf(consult)[0]?.VisitResult, body.VisitResultIDs) &&
        (!body.BeginDate || (body.BeginDate <= consult.SignupDate && consult.SignupDate <= body.EndDate)),
    );
    return page(rows.sort((a, b) => b.SignupDate.localeCompare(a.SignupDate)).map(consultItem), body);
  },
  'Recruit/CheckRecruitSignup': ({ schoolId, name, phone }, me) => {
    const twin = twinOf(me, schoolId, name, phone);
    return twin ? ok({ data_info: consultItem(twin) }) : refuse('');
  },
  'Recruit/PostRecruitSignup': (body, me) => {
    const { id, SchoolID, StudentName, Telephone, PurposeCourse, ShareUserID } = body;
    const { BirthDay = '', EmergencyTelephone = '', ContactPerson = '', ContactAddress = '', Remark = '' } = body;
    // The school must be one the user may see. It also supplies the organization_id of the saved
    // consult, so the request can't choose that.
    const campus = visibleTo(schools.rows, me).find((school) => school.SchoolID === SchoolID);
    if (!campus) return refuse('该校区不存在');
    if (id && !own(id, me)) return refuse(GONE);
    // Accepts seven or more characters made up of digits, plus signs, spaces and hyphens.
    if (!/^[\d+ -]{7,}$/.test(Telephone)) return refuse('联系电话格式不正确');
    const twin = twinOf(me, SchoolID, StudentName, Telephone);
    // When a consult is edited, the twin may be that consult itself, so only one with another id
    // is refused.
    if (twin && twin.id !== id) return refuse('该学员在此校区已有咨询记录');
    const saved = consults.save({
      ...{ id, SchoolID, StudentName, Telephone, PurposeCourse, ShareUserID },
      ...{ BirthDay, EmergencyTelephone, ContactPerson, ContactAddress, Remark },
      Sex: Number(body.Sex),
      PurposeSource: Number(body.PurposeSource),
      SignupDate: own(id, me)?.SignupDate ?? day(),
      organization_id: campus.organization_id,
    });
    return ok({ signup_id: saved.id });
  },
  'Recruit/DeleteRecruitSignup': about((consult) => {
    // Once the student is a member of a class, the consult has to stay.
    if (joinedBy(studentOf(consult)?.StudentID).length) return refuse('该学员已报班，不能删除咨询记录');
    // The visits go together with their consult, as they can only be reached through it.
    visits.remove(visitsOf(consult).map((visit) => visit.id));
    consults.remove(consult.id);
  }),
  'Recruit/SignupVisitList': about((consult) => page(visitsOf(consult).map(visitItem))),
  'Recruit/SaveSignupVisit': about((_consult, body) => {
    const { SignupVisitID: id, SignupID, VisitContent, CourseName, VisitUserID } = body;
    if (id && !visits.get(id)) return refuse('该回访记录已被删除');
    // An edited visit keeps the time at which it was first saved; only a new one gets the present
    // time.
    const CreatedTime = visits.get(id)?.CreatedTime ?? now();
    visits.save({
      id,
      SignupID,
      VisitContent,
      CourseName,
      VisitUserID,
      CreatedTime,
      VisitResult: Number(body.VisitResult),
    });
  }),
  'Recruit/DeleteSignupVisit': ({ visitId }, me) =>
    own(visits.get(visitId)?.SignupID, me) ? visits.remove(visitId) : refuse('该回访记录已被删除'),
  'Recruit/SignupAuditionedClassStudentList': about((consult) => {
    const campus = schools.get(consult.SchoolID);
    const entity = {
      LecturerName: campus?.UserRealName,
      ClassAddress: campus?.SchoolAddress,
      ClassRoom: classRooms.rows.find((room) => room.SchoolID === consult.SchoolID)?.ClassRoomName,
    };
    // The school's details are the same for each trial and only the course differs. The class date
    // is the first ten characters of CreatedTime, its date part. _AuditionType is 2 for consults
    // with source 4 and 1 for the rest.
    return page(
      trialsOf(consult).map(({ CourseName, CreatedTime }) => ({
        entity: { ...entity, CourseName },
        _ClassDate: CreatedTime.slice(0, 10),
        _AuditionType: consult.PurposeSource === 4 ? 2 : 1,
        _SchoolName: campus?.SchoolName,
      })),
    );
  }),
  'course/MyLearnClass': (body) =>
    page(
      joinedBy(body.StudentID).map(({ TeachClassID, JoinDate }) => {
        // If the class no longer exists, the empty object leaves the names undefined and the
        // membership is still listed.
        const { CourseSpecialty, CourseLevelName, TeachClassName } = classes.get(TeachClassID) ?? {};
        return {
          JoinDateStr: JoinDate,
          CourseName: courseBy(CourseSpecialty)?.courseName,
          CourseLevelName,
          TeachClassName,
        };
      }),
      body,
    ),
};
