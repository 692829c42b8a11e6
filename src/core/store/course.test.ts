import { course } from './course';

test.each([
  ['an edited course takes its place', { CourseID: 'b', CourseName: 'new' }, ['a', 'new']],
  ['an unknown course is not added', { CourseID: 'c', CourseName: 'new' }, ['a', 'b']],
  ['a new course does not pass for a row without that id', { CourseID: '', CourseName: 'new' }, ['a', 'b']],
])('%s', (_what, data, names) => {
  const rows = [
    { courseId: 'a', CourseName: 'a' },
    { CourseID: 'b', CourseName: 'b' },
  ];
  const loaded = course(undefined, { type: 'LOADED_COURSES', data: { data_list: rows } });
  const { courses } = course(loaded, { type: 'SAVED_COURSE', data });
  expect(courses).toMatchObject(names.map((CourseName) => ({ CourseName })));
});
