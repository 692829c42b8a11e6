/*
 * Checks the path of a filter through the drawer: `draftFrom` opens it, `problemOf` and
 * `conditionOf` judge and report it, and `narrows` tells whether the report filters anything.
 * These functions keep no state, but the week and month periods read the clock, so that test fixes
 * the date.
 */
import { conditionOf, draftFrom, emptyDraft, narrows, problemOf } from './condition';

afterEach(() => jest.useRealTimers());
/**
 * 10:00 at +08:00 is 02:00 UTC, which is the same calendar day in both zones.
 */
const today = (date: string) => jest.useFakeTimers({ now: new Date(`${date}T10:00+08:00`) });

// `toEqual` ignores undefined properties, so the plain fields without a value need no mention
// here.
test('an empty search opens with nothing chosen and reports just that', () => {
  expect(conditionOf(draftFrom({}))).toEqual({
    ...Object.fromEntries(
      ['schools', 'teachers', 'visitResults', 'quarters', 'log_area'].map((list) => [`selected_${list}`, []]),
    ),
    drGroup: [],
    selected_course_specialty: {},
    selected_course_level: {},
    selected_log_type: {},
    SchoolIDs: [],
    TeacherIDs: [],
    VisitResultIDs: [],
    QuarterIDs: [],
    timeIndex: -1,
    jxcProductName: '',
  });
});

// The dates are in the wrong order on purpose of the round trip: `conditionOf` copies them
// unchecked, as only `problemOf` compares them. Derived values such as `SchoolIDs` do not return
// to the draft, because `draftFrom` reads just the drawer's own fields.
test('a report opens the next drawer as it was', () => {
  const draft = {
    ...draftFrom({}),
    selected_schools: [{ value: 'a', label: '鼓楼校区' }],
    selected_course_specialty: { value: 3, label: '珠心算', children: [] },
    timeIndex: 2,
    BeginDate: '2024-03-07',
    EndDate: '2024-03-01',
    PayType: '0',
    FilterName: '提高班',
    jxcWh: { value: 'w', label: '一号仓' },
  };
  const report = conditionOf(draft)!;
  expect(report).toMatchObject({
    SchoolIDs: ['a'],
    CourseSpecialty: 3,
    BeginDate: '2024-03-07',
    EndDate: '2024-03-01',
  });
  expect(draftFrom(report)).toEqual(draft);
});

// Both ends count: March 1 to 7 is seven days, and February 6 lies 30 days before March 7 in this
// leap year.
test.each([
  [0, '2024-03-01'],
  [1, '2024-02-06'],
])('period %i counts from the day of the report', (timeIndex, BeginDate) => {
  today('2024-03-07');
  const draft = { ...draftFrom({}), timeIndex };
  expect(conditionOf(draft)).toMatchObject({ BeginDate, EndDate: '2024-03-07' });
  // The same draft ends a day later, so the dates are worked out on each report and not kept in
  // the draft.
  today('2024-03-08');
  expect(conditionOf(draft)!.EndDate).toBe('2024-03-08');
});

// Equal dates are a valid period of one day. A missing date is a problem only for the custom
// period, not for an inventory pair.
test.each([
  [{ timeIndex: 2, BeginDate: '2024-03-07', EndDate: '2024-03-01' }, '开始日期应在截至日期之前'],
  [{ jxcORBeginDate: '2024-03-07', jxcOREndDate: '2024-03-01' }, '开始日期应在截至日期之前'],
  [{ jxcIOBeginDate: '2024-03-07', jxcIOEndDate: '2024-03-01' }, '开始日期应在截至日期之前'],
  [{ timeIndex: 2, BeginDate: '2024-03-07' }, '请选择开始和截止时间'],
  [{ timeIndex: 2, BeginDate: '2024-03-07', EndDate: '2024-03-07' }, undefined],
  [{ jxcORBeginDate: '2024-03-07' }, undefined],
])('%j: %s', (dates, problem) => expect(problemOf({ ...draftFrom({}), ...dates })).toBe(problem));

test('half a period is refused, half a pair of inventory dates filters nothing', () => {
  const draft = { ...draftFrom({}), timeIndex: 2, BeginDate: '2024-03-01' };
  expect(conditionOf(draft)).toBeUndefined();
  const report = conditionOf({ ...draftFrom({}), jxcORBeginDate: '2024-03-01' })!;
  expect([report.jxcORBeginDate, report.jxcOREndDate]).toEqual([undefined, undefined]);
});

// `Level` 2 finds the option '2' and takes over the option's own value, a string. `Status` '9' is
// not in its list and is dropped, as is `BeginDate`, since `timeIndex` is not 2.
test('fields with another name in the search', () => {
  const levels = [{ value: '2', label: '二级' }];
  const search = {
    Keyword: '李明',
    ContactTelephone: '138',
    timeIndex: 0,
    BeginDate: '2024-03-01',
    Level: 2,
    Status: '9',
  };
  expect(draftFrom(search, { levels, schoolStatusList: [] })).toMatchObject({
    drSender: '李明',
    mobile: '138',
    BeginDate: undefined,
    Level: '2',
    Status: undefined,
  });
});

// Text fields are reset to '', while fields that define no empty value become undefined.
test('"重置" empties every field, shown or not', () => {
  const report = conditionOf(emptyDraft())!;
  expect(report).toMatchObject({ timeIndex: -1, realname: '', FilterName: '', SchoolIDs: [], CourseName: [] });
  expect([report.PayType, report.drSender, report.jxcWh, report.IsPay]).toEqual([
    undefined,
    undefined,
    undefined,
    undefined,
  ]);
});

// A zero is not empty in itself: `jxcProductSource` 0 filters, whereas `PayType` '0' and
// `LearnStatus` -1 are the codes of "全部" and do not.
test.each([
  [{}, false],
  [{ realname: '', selected_schools: [] }, false],
  [{ jxcProductSource: 0 }, true],
  [{ LearnStatus: -1, PayType: '0' }, false],
  [{ PayType: 2 }, true],
  [{ timeIndex: 0 }, true],
  [{ selected_course_specialty: { value: 'C01' } }, true],
])('a report of %j narrows the list: %s', (chosen, expected) => {
  expect(narrows(conditionOf({ ...emptyDraft(), ...chosen })!)).toBe(expected);
});
