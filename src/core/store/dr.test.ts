import { dr } from './dr';

const none = '00000000-0000-0000-0000-000000000000';
const edited = { UserLogID: 'e', isCreate: false };
const created = { UserLogID: 'c', isCreate: true };
const unnamed = { UserLogID: none, isCreate: false };

const saved = (...drafts: object[]) =>
  drafts.reduce<ReturnType<typeof dr>>(
    (state, draft) => dr(state, { type: 'SAVED_DRAFT', data: { data: draft } }),
    dr(undefined, { type: '' }),
  );

test.each([
  ['a new log opens with the first draft of a new log', [edited, created], null, created],
  ['a log without id finds the draft with the all-zero id', [edited, unnamed, created], {}, unnamed],
  ['an edited log finds its own draft', [edited, created], { UserLogID: 'e' }, edited],
  ['without a match there is no draft', [edited], null, null],
])('%s', (_what, drafts, log, expected) => {
  const state = dr(saved(...drafts), { type: 'LOADED_DRAFT', data: { data: log } });
  expect(state.curr_draft).toEqual(expected);
});

test('a draft is saved in its place and deleted alone', () => {
  const state = saved(edited, unnamed, { ...edited, LogContent: 'more' });
  expect(state.draft_list).toEqual([{ ...edited, LogContent: 'more' }, unnamed]);
  const left = dr(state, { type: 'DELETED_DRAFT', data: { data: { LogContent: 'no id' } } });
  expect(left.draft_list).toEqual([{ ...edited, LogContent: 'more' }]);
});
