/*
 * Describes course teams to the generic record pages: how they are listed, shown, edited and
 * deleted. The row type feeds the card, the facts and the form, while the members get their own
 * block below the facts. In the form, members are handled as a list of ids, which saving joins
 * into one string. The two components at the end bind the description to the list page and the
 * detail page.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PeopleGrid } from '@/common/people';
import { RecordDetail, RecordIndex, recordKind, stamp } from '@/common/record';
import { QKColors, radius, space, tone } from '@/common/theme';
import { courseTeamDelete, courseTeamListQuery, courseTeamSave } from '@/core/actions/course';
import { allOrgUserQuery } from '@/core/actions/people';
import { joinIds } from '@/core/utils/values';

/**
 * Has the value and label of a picker option, so members can serve as options in the form without
 * being converted.
 */
interface Member {
  value: string;
  label: string;
  icon?: string;
}

/** A course team as it is listed. */
export interface CourseTeamRow {
  CourseTeamID: string;
  CourseTeamName: string;
  CourseSpecialty: string;
  CourseName: string;
  TeamLeader: string;
  LeaderName: string;
  TotalTeachers: number;
  teachers?: Member[] | null;
  createdUser?: string;
  createdDate?: string;
  updatedUser?: string;
  updatedDate?: string;
}

export const courseTeam = recordKind({
  noun: '课程组',
  idOf: ({ CourseTeamID }: CourseTeamRow) => CourseTeamID,
  // The arrow function drops whatever arguments load is called with, so the query gets neither a
  // page nor a filter. The infinite page size goes with that: the answer is taken as the whole
  // list.
  load: () => courseTeamListQuery(),
  pageSize: Number.POSITIVE_INFINITY,
  lists: { all_course_list: (course) => ({ value: course.courseSpecialty, label: course.courseName }) },
  ownLists: { all_user_list: { load: allOrgUserQuery } },
  card: (row) => ({
    title: row.CourseTeamName,
    status: { text: `${row.TotalTeachers ?? 0}个`, look: 'brand' },
    facts: [['负责人', row.LeaderName]],
  }),

  detail: 'courseTeamDetail',
  facts: (row) => [
    ['课程组名称', row.CourseTeamName],
    ['课程', row.CourseName],
    ['负责人', row.LeaderName],
    ['成员人数', `${row.TotalTeachers ?? 0}人`],
  ],
  // A team without a members list is treated like one with no members, so the block appears either
  // way.
  below: ({ teachers }) => <Members members={teachers ?? []} />,
  notes: (row) => [
    stamp(row.createdUser, '创建于', row.createdDate),
    stamp(row.updatedUser, '修改于', row.updatedDate),
  ],

  form: {
    // The row is partial because a new team has none of these fields yet; each then starts empty.
    // Of the members only the ids are kept, as the picker works with values.
    start: (row: Partial<CourseTeamRow>) => ({
      CourseTeamName: row.CourseTeamName ?? '',
      CourseSpecialty: row.CourseSpecialty ?? '',
      TeamLeader: row.TeamLeader ?? '',
      teachers: (row.teachers ?? []).map(({ value }) => value),
    }),
    fields: [
      [
        { name: 'CourseTeamName', label: '课程组名称', max: 20, required: true },
        {
          name: 'CourseSpecialty',
          label: '课程',
          required: true,
          type: 'pick',
          options: 'all_course_list',
          // Builds an option from the row itself, so the stored course has a label that doesn't
          // depend on all_course_list.
          known: ({ CourseSpecialty, CourseName }) => [{ value: CourseSpecialty, label: CourseName }],
        },
        {
          name: 'TeamLeader',
          label: '负责人',
          required: true,
          type: 'pick',
          options: 'all_user_list',
          search: true,
          pictures: true,
          // The leader's name comes from the row in the same way, independently of all_user_list.
          known: ({ TeamLeader, LeaderName }) => [{ value: TeamLeader, label: LeaderName }],
        },
        {
          name: 'teachers',
          label: '成员',
          required: true,
          mayBeEmpty: true,
          type: 'pickMany',
          options: 'all_user_list',
          search: true,
          pictures: true,
          done: 'Save',
          hint: '选择成员',
          known: ({ teachers }) => teachers ?? [],
        },
      ],
    ],
    // Reports one problem at a time, the course before the leader, and yields false when both are
    // set. Members aren't checked, in line with mayBeEmpty above.
    check: ({ CourseSpecialty, TeamLeader }) => (!CourseSpecialty && '课程必选') || (!TeamLeader && '负责人必选'),
    // Takes teachers out of the values because they are sent as strTeacherIds, joined with a
    // trailing separator. The other form values go out unchanged. CourseTeamID comes from the row,
    // not from the form, since the user can't edit it.
    save: ({ teachers, ...values }, { CourseTeamID }) =>
      courseTeamSave({
        ...values,
        CourseTeamID,
        strTeacherIds: joinIds(teachers, { trailing: true }),
        isChangeTeacher: true,
      }),
    remove: ({ CourseTeamID }) => courseTeamDelete(CourseTeamID),
  },
});

/**
 * With no members, “无” stands below the caption, so the block isn't left blank. The grid wants
 * key, name and picture, hence the renaming of the option fields.
 */
const Members = ({ members }: { members: Member[] }) => (
  <View style={styles.members}>
    <Text style={styles.caption}>课程组成员</Text>
    {members.length === 0 && <Text style={styles.none}>无</Text>}
    <PeopleGrid people={members.map(({ value, label, icon }) => ({ key: value, name: label, picture: icon }))} />
  </View>
);

export const CourseTeamIndex = () => <RecordIndex of={courseTeam} />;
export const CourseTeamDetail = () => <RecordDetail of={courseTeam} />;

const styles = StyleSheet.create({
  members: { gap: space.s, borderRadius: radius.m, padding: space.l, backgroundColor: QKColors.whiteBackground },
  caption: { fontSize: 13, lineHeight: 18, color: tone.placeholder },
  none: { fontSize: 15, color: tone.placeholder },
});
