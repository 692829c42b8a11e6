/*
 * Collects an account and a password, registers them, and logs in with the same pair. The button
 * and the keyboard's submit both call `register`, whose busy flag comes from `useSingleFlight`.
 * Each attempt sends the registration first; the login follows if that succeeded, or if
 * `registeredAccount` already holds this account. Once the store reports a login there is nothing
 * left to do here; otherwise a dialog is shown and `onCallback` leaves the panel.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, type TextInput } from 'react-native';
import { Tap } from '@/common/controls/Tap';
import { alert, Toast } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks/useSingleFlight';
import { QKColors, space } from '@/common/theme';
import { loginWithEmail, userRegisterOrgTeacher } from '@/core/actions/user';
import { call } from '@/core/operation';
import { STORE_INSTANCE } from '@/core/store/instance';
import { QKI18n } from '@/core/text';
import { LoginField, PasswordField } from './LoginField';
import { LoginFrame } from './LoginFrame';
import { MainButton } from './MainButton';
import { tell } from './tell';

/** The registration of teachers of a member school. Logs them in afterwards. */
export function RegisterPanel({ onCallback }: { onCallback: () => void }) {
  const [account, setAccount] = useState('');
  const [password, setPassword] = useState('');
  /** The account that is registered, or may be: the reply was lost. The server refuses to register it again. */
  const registeredAccount = useRef('');
  const passwordField = useRef<TextInput>(null);

  const [register, isRegistering] = useSingleFlight(async () => {
    Keyboard.dismiss();
    if (!account) return tell(QKI18n.get('account_empty'));
    if (!password) return tell(QKI18n.get('password_empty'));
    Toast.loading(QKI18n.get('registering'), { mask: false });
    const failed = QKI18n.get('loginFailed');
    const registered = await call(userRegisterOrgTeacher({ username: account, password }), failed);
    // A lost reply counts as well, since the server may have carried out the request. If the first
    // attempt for "a" goes unanswered, the second is refused as a duplicate, but still goes on to
    // the login.
    if (registered.ok || registered.unanswered) registeredAccount.current = account;
    // Compares with the account of this attempt: if the user has typed another one since, its
    // refusal must not lead to a login.
    const isKnown = registeredAccount.current === account;
    const entered = isKnown ? await call(loginWithEmail(account, password), failed) : registered;
    // If both requests failed, the registration's message is shown, because the login was only a
    // try. Without a login, `entered` is the failed registration itself and ends here too.
    if (!entered.ok) return tell(registered.ok ? entered.message : registered.message);
    Toast.hide();
    if (STORE_INSTANCE?.getState().user.isLoggedIn) return;
    // The initial password isn't enough to log in: the login form leads to changing it.
    await alert(QKI18n.get('update_password_btn'), QKI18n.get('update_password_tip'), [
      { text: QKI18n.get('BtnKnow') },
    ]);
    onCallback();
  });

  return (
    <LoginFrame lift={218}>
      <LoginField
        isPerson
        icon="icons.account_number"
        placeholder={QKI18n.get('mobile_tip')}
        value={account}
        onChangeText={setAccount}
        maxLength={50}
        autoComplete="username"
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <PasswordField
        ref={passwordField}
        icon="icons.password"
        placeholder={QKI18n.get('password_register')}
        value={password}
        onChangeText={setPassword}
        autoComplete="new-password"
        onSubmitEditing={register}
      />
      <MainButton title={QKI18n.get('register')} busy={isRegistering} onPress={register} />
      <Tap style={styles.back} onPress={onCallback}>
        <Text style={styles.backText}>{QKI18n.get('account_exist')}</Text>
      </Tap>
    </LoginFrame>
  );
}

const styles = StyleSheet.create({
  back: { alignSelf: 'flex-end', minHeight: 44, marginTop: space.s, justifyContent: 'center' },
  backText: { fontSize: 14, color: QKColors.default },
});
