import { enabledOrNot, RecordDetail, RecordIndex, recordKind, statusOf } from '@/common/record';
import { courseDelete, courseListQuery, courseSave } from '@/core/actions/course';
import type { Course } from '@/core/store/course';
import { sameValue } from '@/core/utils/values';

const courseTypes = [
  { value: '1', label: '授权课程' },
  { value: '2', label: '开放课程' },
];
const typeOf = ({ courseType }: Course) => courseTypes[sameValue(courseType, 1) ? 0 : 1].label;

export const course = recordKind({
  noun: '课程',
  idOf: ({ courseId }: Course) => courseId,
  words: { notLoaded: '调用失败', notSaved: '调用失败' },
  load: () => courseListQuery(),
  pageSize: Number.POSITIVE_INFINITY,
  card: (row) => ({
    title: [row.courseSpecialty, row.courseName].join(' '),
    status: statusOf(row.status),
    facts: [
      ['类型', typeOf(row)],
      ['简称', row.shortName],
    ],
  }),

  detail: 'CourseDetail',
  facts: (row) => [
    ['课程编号', row.courseSpecialty],
    ['课程名称', row.courseName],
    ['课程简称', row.shortName],
    ['课程类型', typeOf(row)],
    ['当前状态', statusOf(row.status).text],
  ],

  form: {
    start: (row: Partial<Course>) => ({
      courseSpecialty: row.courseSpecialty ?? '',
      courseName: row.courseName ?? '',
      shortName: row.shortName ?? '',
      courseType: String(row.courseType ?? 1),
      status: String(row.status ?? 1),
    }),
    fields: [
      [
        // Read-only once the course exists, because all other records refer to it by its code.
        {
          name: 'code',
          label: '课程编号',
          type: 'fixed',
          text: ({ courseSpecialty }) => courseSpecialty,
          when: (_values, { courseId }) => !!courseId,
        },
        {
          name: 'courseSpecialty',
          label: '课程编号',
          max: 20,
          required: true,
          when: (_values, { courseId }) => !courseId,
        },
        { name: 'courseName', label: '课程名称', max: 20, required: true },
        { name: 'shortName', label: '课程简称', max: 20 },
      ],
      [
        { name: 'courseType', label: '课程类型', type: 'radio', options: courseTypes },
        { name: 'status', label: '当前状态', type: 'radio', options: enabledOrNot },
      ],
    ],
    save: (values, { courseId = '' }) =>
      courseSave({
        CourseID: courseId,
        CourseSpecialty: values.courseSpecialty,
        CourseName: values.courseName,
        ShortName: values.shortName,
        CourseType: values.courseType,
        Status: values.status,
      }),
    remove: ({ courseId }) => courseDelete(courseId),
  },
});

export const CourseIndex = () => <RecordIndex of={course} />;
export const CourseDetail = () => <RecordDetail of={course} />;
