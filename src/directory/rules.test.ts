import { openItems } from '@/common/form/config/items';
import type { DepartmentNode } from '@/core/actions/organisation';
import { courseBadges } from './addressBooks/courseBadges';
import { problemOf, startOf } from './departments/departmentForm';
import { inOrder, isSelectable, listedNodes } from './departments/tree';
import { type Talk, talkBody, talkFields, talkValues } from './talks/talk';

test('the panel lists what lies under ordinary departments only, and those are chosen by their leaves', () => {
  const node = (DepartmentName: string, InsideDepartment: number, ...Child: DepartmentNode[]) => ({
    Department: { DepartmentName, InsideDepartment, ParentID: '', Status: 1 },
    Child,
  });
  const rows = listedNodes([node('a', 0, node('b', 0), node('c', 3, node('hidden', 0))), node('d', 9)]);
  expect(rows.map((row) => [row.Department?.DepartmentName, isSelectable(row)])).toEqual([
    ['a', false],
    ['b', true],
    ['c', true],
    ['d', false],
  ]);
});

test('people are ordered by number, not by text', () =>
  expect(inOrder([{ OrderNo: '9' }, { OrderNo: '10' }, { OrderNo: 2 }], -1)).toEqual([
    { OrderNo: '10' },
    { OrderNo: '9' },
    { OrderNo: 2 },
  ]));

const department = {
  DepartmentID: 'd',
  DepartmentName: '财务部',
  ParentID: 'p',
  DeptDescribe: '结算',
  Region: '青岛',
  Status: 0,
};

test.each([
  [{}, undefined],
  [{ ParentID: undefined, DeptDescribe: '' }, '请选择上级部门'],
  [{ Region: undefined }, '请选择属地'],
  [{ Status: undefined }, '请选择一个状态'],
  [{ ParentID: 'd' }, '上级部门不能是当前部门'],
])('a department with %j: %s', (changes, said) =>
  expect(problemOf(startOf({ ...department, ...changes }))?.[1]).toBe(said),
);

test('an area is saved by its code', () =>
  expect(['北京', '临沂', '青岛'].map((Region) => startOf({ Region }).Region)).toEqual(['1', '2', '3']));

test('a school has one badge for each line of courses', () =>
  expect(courseBadges(['全脑口才', '珠心算', undefined, '口算', '璟珀森英语', '硬笔练字', '全脑'])).toEqual([
    '口',
    '珠',
    '英',
    '书',
    '4M',
  ]));

describe('the record of a talk', () => {
  const talk: Talk = {
    CommonID: 't',
    CommonDate: '/Date(1772438400000)/',
    CommunicationTarget: '盟校',
    OrganizationID: 'o',
    OrganizationName: '西溪',
    Creater: '林',
  };
  const open = (record?: Talk) => {
    const items = openItems(talkFields(['盟校', '其他'], record), talkValues(record));
    const choose = (field: string, value: unknown, master?: object) => {
      const item = items.find((one) => one.field === field)!;
      item.value = value;
      item.onChange?.(value, items, master);
    };
    return { choose, body: () => talkBody(items) };
  };

  test('goes back as it came', () =>
    expect(open(talk).body()).toMatchObject({
      CommonDate: '2026-03-02',
      OrganizationID: 'o',
      OrganizationName: '西溪',
      Creater: '林',
    }));

  test('keeps only the name of its school under another target', () => {
    const { choose, body } = open(talk);
    choose('CommunicationTarget', '其他');
    expect([body().OrganizationID, body().OrganizationName]).toEqual([undefined, '西溪']);
  });

  test("takes a picked school's own name, and its principal", () => {
    const { choose, body } = open();
    choose('CommunicationTarget', '盟校');
    choose(
      'OrganizationID',
      { label: '海风(于海澜)', name: '海风', value: 'h' },
      { realName: '于海澜', telphone: '139' },
    );
    expect(body()).toMatchObject({
      OrganizationID: 'h',
      OrganizationName: '海风',
      OrganizationPrincipal: '于海澜',
      Telephone: '139',
    });
    expect(body()).not.toHaveProperty('Creater');
  });
});
