/*
 * Manages the courses, the teams of teachers for them, the time slots, and which organization may
 * teach which course. Other tables refer to a course by its code, courseSpecialty, while the
 * course's own row is found by courseId, so several operations translate between the two. Level
 * trees start from the courses of the user's organization and count only classes the user may see.
 * Teams store user ids, which teamItem turns into names and icons when they are read.
 */
import type { Wire } from '@/core/types';
import { classes, membersOf } from '../data/classes';
import { authorisations, courseBy, courses, coursesOf, levelsOf, timeSlots } from '../data/courses';
import { HEADQUARTERS, organisations } from '../data/organisations';
import { principalsOf, staffOf, userByLogin, users } from '../data/people';
import { visibleTo } from '../data/schools';
import { day, guid, idsOf, matching, newId, now, type Operations, ok, page, refuse, table } from '../kit';

/**
 * TeamLeader and teachers hold user ids, whereas createdUser and updatedUser hold names as text,
 * so a later change of name doesn't reach them.
 */
interface CourseTeam {
  CourseTeamID: string;
  CourseTeamName: string;
  CourseSpecialty: string;
  TeamLeader: string;
  teachers: string[];
  organization_id: string;
  createdUser: string;
  createdDate: string;
  updatedUser: string;
  updatedDate: string;
}

/**
 * Takes login names and stores the ids behind them. The team belongs to the organization of its
 * leader.
 */
const team = (name: string, CourseSpecialty: string, leader: string, members: string[]): CourseTeam => ({
  CourseTeamID: guid(`team/${name}`),
  CourseTeamName: name,
  CourseSpecialty,
  TeamLeader: userByLogin(leader).uid,
  teachers: members.map((loginname) => userByLogin(loginname).uid),
  organization_id: userByLogin(leader).organization_id,
  createdUser: '周明远',
  createdDate: day(-200),
  updatedUser: '周明远',
  updatedDate: day(-20),
});

export const teams = table<CourseTeam>('CourseTeamID', () => [
  team('珠心算课程组', 'C01', 'teacher', ['teacher', 'first']),
  team('练字课程组', 'C03', 'xixi.wu', ['xixi.wu', 'first']),
  team('锦官珠心算课程组', 'C01', 'jinguan.deng', ['jinguan.deng']),
]);

/**
 * A user who no longer exists still gives an option, with an empty label, so a team keeps its
 * number of entries.
 */
const userOption = (uid: string) => {
  const user = users.get(uid);
  return { value: uid, label: user?.realname ?? '', icon: user?.icon ?? '' };
};

/**
 * The list of options replaces the plain ids of the spread, so it has to come after it.
 */
const teamItem = (each: CourseTeam) => ({
  ...each,
  CourseName: courseBy(each.CourseSpecialty)?.courseName ?? '',
  LeaderName: userOption(each.TeamLeader).label,
  TotalTeachers: each.teachers.length,
  teachers: each.teachers.map(userOption),
});

/** A tree of courses, level groups and levels, with the number of classes, students and teachers in each. */
function levelTree(me: { organization_id: string }) {
  const mine = visibleTo(classes.rows, me);
  return coursesOf(me.organization_id).map((code) => {
    // Only classes of this course are counted below, out of those visible to the user.
    const taught = mine.filter((each) => each.CourseSpecialty === code);
    const levels = levelsOf(code);
    // The set keeps the order in which the groups first appear among the levels.
    const groups = [...new Set(levels.map((level) => level.group))];
    // Sets make students and teachers count once per course: a student in two of its classes adds
    // 1 to studentNum, while both classes count in classNum.
    return {
      value: code,
      label: courseBy(code)?.courseName,
      classNum: taught.length,
      studentNum: new Set(taught.flatMap((each) => membersOf(each.TeachClassID).map((member) => member.StudentID)))
        .size,
      teacherNum: new Set(taught.map((each) => each.TeacherID)).size,
      children: groups.map((group) => ({
        value: `${code}${group}`,
        label: group,
        parent: code,
        children: levels
          .filter((level) => level.group === group)
          .map(({ value, label, allLabel }) => ({
            value,
            label,
            allLabel,
            classNum: taught.filter((each) => each.CourseLevel === value).length,
          })),
      })),
    };
  });
}

/**
 * The same courses and levels as in levelTree, but without the layer of groups and without
 * numbers.
 */
const twoLevels = (me: { organization_id: string }) =>
  coursesOf(me.organization_id).map((code) => ({
    value: code,
    label: courseBy(code)?.courseName,
    children: levelsOf(code).map(({ value, label, allLabel }) => ({ value, label, allLabel })),
  }));

const authorised = (org: string) =>
  authorisations.rows
    .filter((each) => each.organization_id === org)
    .map((each) => ({ ...each, course: courseBy(each.CourseSpecialty) ?? null }));

export const operations: Operations = {
  'course/allCourseList': () => page(courses.rows),
  'course/saveCourse': (body: Wire) => {
    // The code must be unique. A course that is saved again finds itself here, so a match is
    // refused only if its courseId differs from the one sent.
    const twin = courseBy(body.CourseSpecialty);
    if (twin && twin.courseId !== body.CourseID) return refuse('课程编号已存在');
    // The stored row comes after the two empty defaults and before the sent fields, so an edit
    // keeps the description and image, which this request doesn't carry. Without a CourseID a new
    // id is made.
    courses.save({
      courseInfo: '',
      courseImagePath: '',
      ...courses.get(body.CourseID),
      courseId: body.CourseID || newId(),
      courseSpecialty: body.CourseSpecialty,
      courseName: body.CourseName,
      shortName: body.ShortName,
      courseType: Number(body.CourseType),
      status: Number(body.Status),
    });
    return ok();
  },
  'course/deleteCourse': ({ id }) => {
    // Classes name their course by its code, so the id has to be translated before they can be
    // checked.
    const code = courses.get(id)?.courseSpecialty;
    if (classes.rows.some((each) => each.CourseSpecialty === code)) return refuse('该课程已开班，不能删除');
    courses.remove(id);
    return ok();
  },
  'course/getCourseLevel': (_body, me) => page(levelTree(me)),
  'course/getTwoCourseLevel': (_body, me) => page(twoLevels(me)),
  'course/getTwoCourseLevel2': (_body, me) =>
    page(coursesOf(me.organization_id).map((code) => ({ Item1: courseBy(code)?.courseName, Item2: code }))),
  'course/TeachCourseTeamList': (_body, me) =>
    page(visibleTo(teams.rows, me).map(teamItem), {}, { all_course_list: courses.rows }),
  'course/saveTeachCourseTeam': ({ team: sent }: Wire, me) => {
    // These two fields belong to the request only and are split off so that they don't end up in
    // the stored team.
    const { strTeacherIds, isChangeTeacher, ...record } = sent;
    // The creator and creation date are defaults that a stored team overrides, while the update
    // fields come last and change with each save. The teachers are replaced by the list sent, not
    // added to.
    teams.save({
      organization_id: me.organization_id,
      createdUser: me.realname,
      createdDate: now(),
      ...teams.get(sent.CourseTeamID),
      ...record,
      teachers: idsOf(strTeacherIds),
      updatedUser: me.realname,
      updatedDate: now(),
    });
    return ok();
  },
  'course/deleteCourseTeam': ({ id }) => teams.remove(id),
  'sso/allOrgUserQuery': (_body, me) => page(staffOf(me.organization_id).map((user) => userOption(user.uid))),
  'Notice/SchoolCourseTeamList': (_body, me) => page(visibleTo(teams.rows, me).map(teamItem)),
  'course/OrganizationAuthCourseList': ({ options = {} }: Wire) => {
    const { organizationName, courseSpecialtys, MasterRealName = '', MasterMobile = '' } = options;
    // Headquarters is never listed. Name and phone of the principal must both fit the same member
    // of staff, one with user_type 5; if only one of them is sent, the other is an empty string
    // and fits everyone.
    const schools = organisations.rows.filter(
      ({ orgID }) =>
        orgID !== HEADQUARTERS &&
        (!courseSpecialtys || coursesOf(orgID).includes(courseSpecialtys)) &&
        (!(MasterRealName || MasterMobile) ||
          staffOf(orgID).some(
            (user) =>
              user.user_type === 5 && user.realname.includes(MasterRealName) && user.phone_full.includes(MasterMobile),
          )),
    );
    // The name asked for may match either the full or the short name of the organization.
    const rows = matching(schools, organizationName, 'orgName', 'orgShortName').map((org) => ({
      organization: {
        org: { OrganizationID: org.orgID, OrganizationName: org.orgName },
        masterList: principalsOf(org.orgID).map((user) => ({ realName: user.realname })),
      },
      auth_count: authorised(org.orgID).length,
      auth_courses: authorised(org.orgID),
    }));
    return page(rows, options, { all_course_list: courses.rows });
  },
  'course/saveOrganizationAuthCourses': ({ organizationId, courseSpecialtys }, me) => {
    // The list sent replaces the whole set. All rows of the organization go first, so a course
    // that isn't sent loses its authorisation, and one that is sent again gets a new creator and
    // date.
    authorisations.rows = authorisations.rows.filter((each) => each.organization_id !== organizationId);
    for (const CourseSpecialty of idsOf(courseSpecialtys)) {
      authorisations.save({
        organization_id: organizationId,
        CourseSpecialty,
        CreatedUserRealName: me.realname,
        CreatedDateStr: now(),
      });
    }
    return ok();
  },
  'course/AuthCourseListByOrg': (_body, me) => page(authorised(me.organization_id)),
  'course/TimeDurationList': (_body, me) => page(visibleTo(timeSlots.rows, me)),
  'course/SaveTimeDuration': ({ timeType, timeStart, timeEnd }, me) => {
    // Times sent as text are compared as text, so hours need two digits: "09:00" comes before
    // "10:30", but "9:00" would come after it. Equal times are refused too.
    if (timeStart >= timeEnd) return refuse('开始时间必须早于结束时间');
    // A slot is a duplicate only if type, start and end all agree. Overlapping slots are allowed,
    // and so are the same times under another type.
    const same = visibleTo(timeSlots.rows, me).some(
      (slot) => slot.TimeType === Number(timeType) && slot.TimeStart === timeStart && slot.TimeEnd === timeEnd,
    );
    if (same) return refuse('该时间段已存在');
    const slot = timeSlots.save({
      TimeType: Number(timeType),
      TimeStart: timeStart,
      TimeEnd: timeEnd,
      TimeName: '',
      organization_id: me.organization_id,
    });
    // The id comes from the saved row, since the request doesn't carry one.
    return ok({ timeId: slot.TimeId });
  },
  'course/DelTimeDuration': ({ timeId }) => timeSlots.remove(timeId),
};
