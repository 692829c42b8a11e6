/*
 * Describes to the generic record pages how member schools and their authorised courses are
 * listed, shown, searched and edited. The two components at the end only hand this description to
 * those pages. A row holds the school together with its courses; the form reduces the courses to a
 * list of codes, and saving sends these codes with the school's id.
 */
import { type Lists, RecordDetail, RecordIndex, recordKind, stamp } from '@/common/record';
import { courseAuthListQuery, courseAuthSave } from '@/core/actions/course';
import { sameValue } from '@/core/utils/values';

interface AuthorisedCourse {
  CourseSpecialty: string;
  course?: { courseName?: string; shortName?: string } | null;
  CreatedUserRealName?: string;
  CreatedDateStr?: string;
}

/** A member school with the courses that it is authorised to run. */
export interface CourseAuthRow {
  organization: {
    org: { OrganizationID: string; OrganizationName: string };
    masterList?: { realName: string }[];
  };
  /**
   * Decides whether the school counts as authorised at all, independently of whether auth_courses
   * was delivered.
   */
  auth_count: number;
  auth_courses?: AuthorisedCourse[] | null;
}

type Named = NonNullable<AuthorisedCourse['course']>;

/** The names of the courses that still exist. */
const namesOf = ({ auth_courses }: CourseAuthRow, nameOf: (course: Named) => string | undefined) =>
  (auth_courses ?? []).flatMap(({ course }) => (course && nameOf(course)) || []);

/**
 * Only the first entry of masterList is shown as the head. A missing or empty list gives
 * undefined.
 */
const masterOf = ({ organization }: CourseAuthRow) => organization.masterList?.[0]?.realName;
const authorises = ({ auth_count }: CourseAuthRow) => auth_count > 0;

export const courseAuth = recordKind({
  noun: '课程授权',
  // The optional steps let a row without a school yield undefined instead of throwing.
  idOf: ({ organization }: CourseAuthRow) => organization?.org?.OrganizationID,
  load: courseAuthListQuery,
  query: { organizationName: '', courseSpecialtys: '' },
  cleared: { UserType: 3, Status: -1 },
  lists: {
    all_course_list: ({ courseSpecialty, courseName, disabled }) => ({
      value: courseSpecialty,
      label: courseName,
      disabled,
    }),
  },
  canAdd: false,
  card: (row) => ({
    title: row.organization.org.OrganizationName,
    status: { text: `${row.auth_count ?? 0}个`, look: authorises(row) ? 'brand' : 'quiet' },
    facts: [
      ['校长', masterOf(row)],
      ['授权课程', namesOf(row, ({ shortName, courseName }) => shortName || courseName).join() || '暂无'],
    ],
  }),

  // A school that has no authorised course yet is treated as a new record although its row exists,
  // since canAdd is false and schools aren't created here.
  isNew: (row) => !authorises(row),
  detail: 'courseAuthDetail',
  // Unlike the card, which prefers short names and falls back to “暂无”, the detail page lists the
  // full course names.
  facts: (row) => [
    ['盟校名称', row.organization.org.OrganizationName],
    ['校长', masterOf(row)],
    ['授权课程', namesOf(row, ({ courseName }) => courseName).join(', ')],
  ],
  // The creation stamp is taken from the first course alone. Without courses the result is an
  // empty list, so there is no note.
  notes: ({ auth_courses }) =>
    (auth_courses ?? [])
      .slice(0, 1)
      .map(({ CreatedUserRealName, CreatedDateStr }) => stamp(CreatedUserRealName, '创建于', CreatedDateStr)),

  search: {
    fields: [
      { name: 'organizationName', label: '盟校名称', max: 20 },
      { name: 'courseSpecialtys', label: '加盟课程', type: 'pick', options: 'all_course_list' },
      { name: 'MasterRealName', label: '校长姓名', hint: '请输入盟校校长姓名', max: 20, isPerson: true },
      { name: 'MasterMobile', label: '联系电话', hint: '请输入盟校联系电话', max: 20, keyboard: 'phone-pad' },
    ],
    start: { organizationName: '' },
  },

  form: {
    // Starts from the available courses, not from the school's own. With A, B and C on offer and B
    // and D authorised, codes is ['B']: D has no option in the list and won't be part of what is
    // saved. Without auth_courses nothing is ticked.
    start: ({ auth_courses }: Partial<CourseAuthRow>, { all_course_list }: Lists) => ({
      codes: all_course_list
        .filter(({ value }) => auth_courses?.some(({ CourseSpecialty }) => sameValue(CourseSpecialty, value)))
        .map(({ value }) => String(value)),
    }),
    fields: [
      [
        { name: 'school', label: '盟校', type: 'fixed', text: ({ organization }) => organization.org.OrganizationName },
        {
          name: 'codes',
          label: '盟校课程',
          required: true,
          type: 'pickMany',
          options: 'all_course_list',
          done: 'Save',
        },
      ],
    ],
    // Yields false when at least one course is ticked, and otherwise the message to show.
    check: ({ codes }) => codes.length === 0 && '请至少选择一个授权课程',
    save: ({ codes }, { organization }) => courseAuthSave(organization!.org.OrganizationID, codes),
  },
});

export const CourseAuthIndex = () => <RecordIndex of={courseAuth} />;
export const CourseAuthDetail = () => <RecordDetail of={courseAuth} />;
