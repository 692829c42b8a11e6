/*
 * Checks how the options of a route and those of its screen are merged for the header, and how
 * swipes and title keys are resolved.
 */
import type { HeaderOptions, RouteRow } from '@/common/navigation';
import { setTextLocale } from '@/core/text';
import { headerOptions, swipeOptions } from './headers';

// The language is shared by the whole module, so a test that switches it would otherwise affect
// those after it.
afterEach(() => setTextLocale('zh'));

test.each<[string, RouteRow, HeaderOptions, object]>([
  [
    'the route names the screen',
    { header: 'standard', title: { key: '排课管理' } },
    { title: '排课教师' },
    { title: '排课管理' },
  ],
  ['an empty title hides that of the screen', { header: 'borderless', title: '' }, { title: '平台' }, { title: '' }],
  ['the screen names itself', { header: 'standard' }, { title: '启蒙一班' }, { title: '启蒙一班', headerShown: true }],
  ['the screen hides the bar', { header: 'standard' }, { shown: false }, { headerShown: false }],
  ['the route has no bar', { header: 'none' }, { title: '首页' }, { headerShown: false }],
])('%s', (_case, row, own, expected) => {
  // `toMatchObject` ignores further properties, so each case lists just the options it is about.
  expect(headerOptions(row, own)).toMatchObject(expected);
});

test('a swipe starts at the edge', () => {
  expect(swipeOptions({ header: 'standard', swipe: false })).toEqual({
    gestureEnabled: false,
    gestureResponseDistance: 20,
  });
});

test('a key is looked up in the language in force, any other text stays', () => {
  setTextLocale('en');
  expect(headerOptions({ header: 'standard', title: { key: 'Detail' } }, {}).title).toBe('Detail');
  // With English in force, this key is expected back unchanged, not as an empty title.
  expect(headerOptions({ header: 'standard', title: { key: '班级管理' } }, {}).title).toBe('班级管理');
});
