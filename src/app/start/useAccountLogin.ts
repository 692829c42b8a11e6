import { useState } from 'react';
import { alert, Toast } from '@/common/dialog';
import { loginCheck, loginWithEmail } from '@/core/actions/user';
import { env } from '@/core/config';
import { call } from '@/core/operation';
import { STORE_INSTANCE } from '@/core/store/instance';
import { QKI18n } from '@/core/text';
import { passwordPasses } from './passwordRule';
import { tell } from './tell';

/** The login with account and password. `onWeakPassword` must open the form for changing a weak password. */
export function useAccountLogin(onWeakPassword: () => void) {
  const [account, setAccount] = useState(() => STORE_INSTANCE?.getState().user.login_name ?? '');
  const [password, setPassword] = useState('');

  const login = async () => {
    if (!account) return tell(QKI18n.get('account_empty'), 1);
    if (!password) return tell(QKI18n.get('password_empty'), 1);
    const failed = QKI18n.get('loginFailed');
    // The initial password must be changed, even if it is strong.
    if (passwordPasses(password) && password !== env.initialPassword) {
      Toast.loading(QKI18n.get('loginPending'), { mask: false });
      const { ok, message } = await call(loginWithEmail(account, password), failed);
      if (ok) Toast.hide();
      else tell(message, 2);
      return;
    }
    // Only checks the password, without logging in.
    const { ok, message } = await call(loginCheck(account, password), failed);
    if (!ok) return tell(message, 2);
    await alert(QKI18n.get('update_password_btn'), QKI18n.get('update_password_tip'), [{ text: '更改' }]);
    onWeakPassword();
  };

  return { account, setAccount, password, setPassword, login };
}
