/*
 * Renders useGivenOptions over a staged store and checks that an empty course list passed on by
 * another screen does not hide courses which reach the store later.
 */
import { act, renderHook } from '@testing-library/react-native';
import { stage } from '../testing';
import { type SchoolOptions, useGivenOptions } from './useSchoolOptions';

test('a screen that was opened before the courses had come offers them as soon as the store has them', async () => {
  const { store, wrapper, sent } = stage();
  const campus = { value: 's1', label: '文三路校区' };
  const given: Partial<SchoolOptions> = { state: 'ready', all_school_list: [campus], all_course_list: [] };
  const { result } = await renderHook(() => useGivenOptions(given), { wrapper });
  // Options given as 'ready' switch the hook's own loading off, so nothing may be requested.
  expect(sent).toEqual([]);
  const courses = [{ value: 'c1', label: '珠心算' }];
  await act(async () => store.dispatch({ type: 'LOADED_COURSE_Two_LEVELS', data: { data_list: courses } }));
  expect(result.current).toMatchObject({ all_school_list: [campus], all_course_list: courses });
});
