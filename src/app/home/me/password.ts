import { passwordPasses } from '@/app/start/passwordRule';
import { QKI18n } from '@/core/text';

export interface Passwords {
  old_password: string;
  password: string;
  password1: string;
}

/** The first problem with the passwords, and for how many seconds to show it; undefined if there is none. */
export function passwordProblem({ old_password, password, password1 }: Passwords) {
  const problem = (key: string, seconds = 3) => ({ text: QKI18n.get(key), seconds });
  if (!old_password) return problem('请输入原密码');
  if (!password) return problem('请输入新密码');
  if (!passwordPasses(password)) return problem('password_format_error', 5);
  if (!password1) return problem('请重复输入新密码');
  if (password1 !== password) return problem('两次输入密码不同');
  return undefined;
}
