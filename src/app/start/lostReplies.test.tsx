/*
 * Plays through requests that the server carried out although their replies got lost, for both
 * password forms and the registration. `stage` supplies the wrapper and the controls `lose`,
 * `refuse` and `grant`, which take the index of a request in the order of sending. Each test loses
 * the first two replies, submits again, has request 2 refused and request 3 granted, and expects a
 * success.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ChangeUserPwd } from '@/app/home/me/ChangeUserPwd';
import { shownToast } from '@/common/dialog/Toast';
import { stage } from '@/common/testing';
import { RegisterPanel } from './RegisterPanel';
import { UpdatePasswordForm } from './UpdatePasswordForm';

// Renders the content of the overlay in place, where the queries find it.
jest.mock('@/common/dialog/Overlay', () => ({ Overlay: ({ children }: { children: unknown }) => children }));

const fill = (placeholder: string, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
/**
 * The async `act` lets the handler run up to its request before the test answers it.
 */
const submit = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })));

test('a password that was changed without a reply is recognised by the next attempt', async () => {
  const { wrapper, sent, lose, refuse, grant } = stage();
  await render(<UpdatePasswordForm account="a" oldpassword="old" closeUpdatePasswordForm={() => {}} />, { wrapper });
  await fill('新密码', 'Abcdefg1');
  await fill('确认新密码', 'Abcdefg1');
  await submit('更改密码');
  await lose(0);
  await lose(1);
  expect(shownToast()?.content).toContain('新密码可能已经生效');
  await submit('更改密码');
  // The old password is wrong now because the lost change took effect. The form then tries the new
  // one with a login, and its success proves the change.
  await refuse(2, '原密码错误');
  expect(sent[3]!.body).toEqual({ userName: 'a', password: 'Abcdefg1' });
  await grant(3, { token: 't' });
  expect(shownToast()?.content).toBe('更改密码成功，请重新登录系统');
});

test('the same goes for a change in the settings', async () => {
  const { wrapper, navigation, sent, lose, refuse, grant } = stage();
  await render(<ChangeUserPwd />, { wrapper });
  await fill('原密码', 'old');
  await fill('新密码', 'Abcdefg1');
  await fill('重复新密码', 'Abcdefg1');
  // Submits from the keyboard of the last field instead of pressing a button.
  const save = () => act(async () => void fireEvent(screen.getByPlaceholderText('重复新密码'), 'submitEditing'));
  await save();
  await lose(0);
  await lose(1);
  expect(shownToast()?.content).toContain('新密码可能已经生效');
  await save();
  await refuse(2, '原密码错误');
  await grant(3, { token: 't' });
  expect(sent[3]!.body).toMatchObject({ password: 'Abcdefg1' });
  expect(shownToast()?.content).toBe('修改成功');
  expect(navigation.goBack).toHaveBeenCalled();
});

test('who was registered without a reply is logged in by the next attempt', async () => {
  const { wrapper, store, sent, lose, refuse, grant } = stage();
  await render(<RegisterPanel onCallback={() => {}} />, { wrapper });
  // The spaces are deliberate: the request below must contain the bare digits.
  await fill('请输入手机号', ' 138 0000 0000');
  await fill('请设置密码(最多20位)', 'Abcdefg1');
  await submit('注册账号');
  // Request 0 is the registration. As it stays unanswered, the panel tries the login at once,
  // which is request 1.
  await lose(0);
  await lose(1);
  await submit('注册账号');
  // The refusal doesn't end the attempt, because the panel has kept this account as possibly
  // registered.
  await refuse(2, '该账号已存在，请直接登录');
  await grant(3, { token: 't', uid: 'u' });
  expect(sent[3]!.body).toMatchObject({ userName: '13800000000' });
  expect(store.getState().user.isLoggedIn).toBe(true);
});
