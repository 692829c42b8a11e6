import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { shownToast } from '@/common/dialog/Toast';
import { pick } from '@/platform/picker';
import { PortraitField } from './PortraitField';

jest.mock('@/platform/picker', () => ({ pick: jest.fn() }));
jest.mock('@/platform/permissions', () => ({ permissions: { album: async () => true } }));

test('only a cancellation is called one; a photo that cannot be read says why', async () => {
  jest.mocked(pick).mockResolvedValueOnce([]).mockRejectedValueOnce(new Error('无法读取这张图片'));
  await render(<PortraitField values={{}} set={jest.fn()} />);
  for (const reason of ['用户取消', '无法读取这张图片']) {
    await act(async () => void fireEvent.press(screen.getByLabelText('添加头像')));
    expect(shownToast()?.content).toBe(reason);
  }
});
