import { conditionOf, emptyDraft } from '@/common/filter/condition';
import { call } from '@/core/operation';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import { deepCopy } from '@/core/utils/values';
import { applyLogFilter, logQuery, myLogs, teamLogs } from './list/logSearch';
import { hasUserLog } from './operations';
import { statisticsQuery } from './UserLogStatistics';

const noPeriod = { LogType: 0, DRDateType: 0, SubmitBeginDate: null, SubmitEndDate: null };
const report = (choices: object) => conditionOf({ ...emptyDraft(), ...choices });

test('lists ask for ten rows at first, and for fifteen after a change of tabs', () => {
  const first = { ...noPeriod, pageIndex: 1, pageSize: 10, LogContent: '' };
  expect(logQuery(teamLogs, 1)).toEqual({ ...first, DRType: 2, UserIDs: '' });
  expect(logQuery(myLogs, 1)).toEqual({ ...first, DRType: 1, IsSelf: true });
  expect(deepCopy(logQuery(applyLogFilter(undefined, { ...myLogs, DRType: 2 }), 2))).toEqual({
    ...noPeriod,
    pageIndex: 2,
    pageSize: 15,
    DRType: 2,
    IsSelf: true,
    UserIDs: '',
  });
});

test('people, period and kind travel with every page, and go with a reset', () => {
  const chosen = report({
    selected_teachers: [{ value: 'u1' }, { value: 'u2' }],
    selected_log_type: { value: '2' },
    FilterName: '回访',
    timeIndex: 2,
    BeginDate: '2024-03-01',
    EndDate: '2024-03-09',
  });
  const search = applyLogFilter(chosen, teamLogs);
  expect(logQuery(search, 3)).toMatchObject({
    DRType: 3,
    UserIDs: 'u1,u2',
    LogType: 0,
    logType: '2',
    LogContent: '回访',
    DRDateType: 4,
    SubmitBeginDate: '2024-03-01',
    SubmitEndDate: '2024-03-09',
  });
  const reset = logQuery(applyLogFilter(report({}), search), 1);
  expect(reset).toMatchObject({ ...noPeriod, DRType: 2, UserIDs: '', LogContent: '', logType: undefined });
});

test.each([
  ['1', 0, '今天', '2024-01-03', '2024-01-04'],
  ['2', 1, '上周', '2023-12-24', '2023-12-30'],
  ['3', 2, '11月', '2023-11-01', '2023-11-30'],
])('statistics of type %s, %i back, are those of %s', (value, back, title, BeginTime, EndTime) => {
  const drGroup = [{ value: 'g1' }, { value: 'g2' }];
  expect(statisticsQuery({ selected_log_type: { value }, back, drGroup }, new Date(2024, 0, 3))).toEqual({
    title,
    body: { BeginTime, EndTime, DrLogType: value, GroupIds: 'g1,g2', Regions: '' },
  });
});

test('a 404 does not tell whether there is a log of yesterday', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  memoryStore();
  fakeServer().answers('gone', 404);
  expect((await call(hasUserLog('2024-01-02'))).data).toBeUndefined();
});
