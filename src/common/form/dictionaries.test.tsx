/*
 * Checks that an empty answer for a country's districts ends the loading: the picker then says
 * there is no data instead of waiting on.
 */
import { renderHook, waitFor } from '@testing-library/react-native';
import { fakeServer } from '@/core/testing/fakeServer';
import { stage } from '../testing';
import { whyEmpty } from './awaited';
import { useDistricts } from './dictionaries';

test('a country without districts has none, and is not waited for', async () => {
  const { wrapper } = stage();
  fakeServer().answers([]);
  const { result } = await renderHook(() => useDistricts('SG'), { wrapper });
  await waitFor(() => expect(whyEmpty(result.current)).toBe('暂无数据'));
});
