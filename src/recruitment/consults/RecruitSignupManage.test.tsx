/*
 * Renders the list screen at a fixed time and checks the dates in the first request it sends.
 */
import { render } from '@testing-library/react-native';
import { stage } from '@/common/testing';
import { RecruitSignupManage } from './RecruitSignupManage';

test('the last month ends with the day of China, by which new consults are dated', async () => {
  // 17:00 UTC on 7 May is already 01:00 on 8 May in China, so a UTC date would fail.
  jest.useFakeTimers({ now: new Date('2026-05-07T17:00Z') });
  const { wrapper, navigation, sent } = stage();
  await render(<RecruitSignupManage navigation={navigation} params={undefined} />, { wrapper });
  const search = sent.find(({ address }) => address.endsWith('RecruitSignupList'));
  expect(search?.body).toMatchObject({ BeginDate: '2026-04-08', EndDate: '2026-05-08' });
});
