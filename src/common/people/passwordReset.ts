import { isSure, send, Toast } from '@/common/dialog';
import type { Report } from '@/common/record';
import { userResetPassword } from '@/core/actions/people';

/** How long the new password is shown. */
const SHOWN_SECONDS = 8;
const CLOSES_AFTER = 2000;

/** A button that resets a person's password: `passwordReset('员工', ({ user }) => user.uid)`. */
export const passwordReset = <Row>(noun: string, uidOf: (row: Row) => string) => ({
  title: '重置密码',
  onPress: async (row: Row, report: Report) => {
    if (!(await isSure({ message: `你确定要重置此${noun}密码吗？点击确定按钮重置此${noun}密码` }))) return;
    const { ok, data } = await send(userResetPassword(uidOf(row)), { failed: 'loginFailed' });
    if (!ok) return;
    Toast.success(data?.pwd ? `重置成功.重置后密码为：${data.pwd}` : '重置成功', { seconds: SHOWN_SECONDS });
    setTimeout(() => report({ is_changed: true }), CLOSES_AFTER);
  },
});
