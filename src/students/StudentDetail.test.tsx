import { act, render, screen } from '@testing-library/react-native';
import { stage } from '@/common/testing';
import { StudentDetail } from './StudentDetail';

test('what is still to be loaded of a student is not shown as missing, nor as a code', async () => {
  const app = stage();
  const student = { StudentID: 's1', RealName: '王梓萱', Grade: '3', ContactTelephone: '13800000032' };
  const params = { currentDataModel: { student }, Grade: [] };
  await render(<StudentDetail navigation={app.navigation as never} params={params as never} />, {
    wrapper: app.wrapper,
  });
  expect(screen.queryByText('暂无')).toBeNull();
  expect(screen.queryByText('3')).toBeNull();
  expect(screen.getAllByText('加载中...').length).toBeGreaterThan(0);
  expect(screen.getByText(/学号.*加载中/)).toBeTruthy();
  await act(async () => {});
});
