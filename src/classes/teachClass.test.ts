import type { TeachClassInfo } from '@/core/actions/teachClass';
import { classToSave, isClassName, missingIn, valuesOf, withMember } from './teachClass';

const info = {
  class_id: 'c1',
  teach_class: {
    TeachClassID: 'c1',
    TeachClassName: '启蒙一班',
    QuarterID: 'q1',
    SchoolID: 's1',
    CourseSpecialty: 'C01',
    CourseLevel: '2',
    CourseLevelName: '珠心算二级',
    TeacherID: 't1',
    TeachClassRoomID: 'r1',
    MaxStudents: 15,
    Description: '',
    Status: 0,
  },
  time_list: ['周六', '08:00', '09:00'],
} as unknown as TeachClassInfo;

const course = (value: string, label: string) => ({
  value,
  label,
  children: [{ value: '2', label: '二级', allLabel: `${label}二级` }],
});
const courses = [course('C01', '珠心算'), course('C02', '书法')];

test('an edited class keeps its state, its classroom and its weekly time', () => {
  expect(classToSave({ ...valuesOf(info), name: '启蒙二班' }, courses, info)).toEqual({
    ...info.teach_class,
    TeachClassName: '启蒙二班',
    MaxStudents: '15',
    Description: '周六 08:00 09:00',
  });
});

test('a class that is saved before the courses came keeps the name of its level', () => {
  expect(classToSave(valuesOf(info), [], info).CourseLevelName).toBe('珠心算二级');
});

test('another campus has other classrooms', () => {
  const moved = { ...valuesOf(info), school: { value: 's2', label: '蒋村' }, moved: true };
  expect(classToSave(moved, courses, info)).toMatchObject({ SchoolID: 's2', TeachClassRoomID: undefined });
});

test('a new class has no id and starts active; a level is named by its own course', () => {
  const values = {
    ...valuesOf(),
    school: { value: 's1' },
    quarter: { value: 'q1' },
    course: ['C01', '2'],
    name: '新班',
  };
  const sent = classToSave(values, courses);
  expect(sent).toMatchObject({ Status: 1, CourseLevelName: '珠心算二级', Description: '', MaxStudents: '' });
  expect(JSON.parse(JSON.stringify(sent))).not.toHaveProperty('TeachClassID');
});

test('what is missing is said from top to bottom', () => {
  const school = { value: 's1' };
  const quarter = { value: 'q1' };
  expect(missingIn(valuesOf())).toEqual(['school', '请选择校区']);
  expect(missingIn({ ...valuesOf(), school })).toEqual(['quarter', '请选择学期']);
  expect(missingIn({ ...valuesOf(), school, quarter })).toEqual(['course', '请选择课程']);
  expect(missingIn({ ...valuesOf(), school, quarter, course: ['C01', '2'], name: '一班' })).toBeUndefined();
});

test.each([
  ['珠心算，一班', true],
  ['A班1,2', true],
  ['启蒙 一班', false],
  ['启蒙-一班', false],
  ['启蒙１班', false],
])('%s as the name of a class: %s', (name, allowed) => expect(isClassName(name)).toBe(allowed));

test('both counts follow the members, and never fall below 0', () => {
  const one = { ...info, member_list: [{ teachclassmemberID: 'm1', realname: '王小明' }], classNum: 1 };
  const added = { is_del: false, realname: '李雷', teachclassmemberID: 'm2', archiveInfo: {} } as const;
  const both = withMember({ ...one, actualClassMemberNum: 1 }, added);
  expect(both).toMatchObject({ classNum: 2, actualClassMemberNum: 2 });
  expect(both.member_list.map((member: { realname: string }) => member.realname)).toEqual(['王小明', '李雷']);
  expect(withMember({ ...one, classNum: 0 }, { is_del: true, memberId: 'm1' })).toMatchObject({
    member_list: [],
    classNum: 0,
  });
});
