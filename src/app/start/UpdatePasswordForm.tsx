/*
 * Asks for a new password twice and replaces `oldpassword`, which the caller passes in, so that
 * the user needn't type it again. `change` checks the input locally, stops with a toast at the
 * first problem, and only then hands the values to `changePassword`. The form can be left in two
 * ways: `cancel` also runs `loginCheckOff`, while a success leaves the closing to its toast. Both
 * end in `closeUpdatePasswordForm`.
 */
import { useRef, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, Text, type TextInput, useWindowDimensions, View } from 'react-native';
import { Overlay, Toast } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks/useSingleFlight';
import { QKWHs, space, tone } from '@/common/theme';
import { loginCheckOff } from '@/core/actions/user';
import { run } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { CredentialForm } from './CredentialForm';
import { PasswordField } from './LoginField';
import { MainButton } from './MainButton';
import { PageFrame } from './PageFrame';
import { passwordPasses } from './passwordRule';
import { tell } from './tell';
import { usePasswordChange } from './usePasswordChange';

interface Props {
  account: string;
  oldpassword: string;
  closeUpdatePasswordForm: () => void;
}

/** The form for changing a weak password. Afterwards, the user must log in with the new one. */
export function UpdatePasswordForm({ account, oldpassword, closeUpdatePasswordForm }: Props) {
  const [newpassword1, setNewpassword1] = useState('');
  const [newpassword2, setNewpassword2] = useState('');
  // True from the success until the toast closes the form. The fields and the button are still
  // there in that time, and another submit would send an old password that has just been replaced.
  const [isDone, setDone] = useState(false);
  // The `unsure` text is for lost replies. The server may have changed the password by then, so
  // the user is told of both ways on: another attempt, or a login with the new password.
  const changePassword = usePasswordChange(account, {
    failed: QKI18n.get('update_password_faild'),
    unsure: '新密码可能已经生效，请重试，或取消后用新密码登录',
  });
  const repetition = useRef<TextInput>(null);
  // Follows the window, so the page fits again after a rotation or a resize.
  const { height } = useWindowDimensions();

  // Doesn't wait for the action: the form closes at once, whatever becomes of it.
  const cancel = () => {
    // Deletes the token that was stored for this form.
    run(loginCheckOff());
    closeUpdatePasswordForm();
  };
  const [change, isChanging] = useSingleFlight(async () => {
    Keyboard.dismiss();
    if (isDone) return;
    if (!newpassword1) return tell(QKI18n.get('enter_new_password_rq'));
    if (!newpassword2) return tell(QKI18n.get('re_enter_new_password_rq'));
    // Comes after the checks for empty fields: two empty entries are equal and would pass here.
    if (newpassword1 !== newpassword2) return tell(QKI18n.get('password_not_equal'));
    // Checked last, on a password that was typed the same way twice. "abcdefg1" fails, as it has
    // just two kinds of characters, lower case and digits; "Abcdefg1" has three and passes.
    if (!passwordPasses(newpassword1)) return tell(QKI18n.get('password_format_error'), 5);
    const passwords = { old_password: oldpassword, password: newpassword1, password1: newpassword2 };
    const { ok, message, repeatable } = await changePassword(passwords);
    // A message that invites another attempt stays for six seconds instead of three.
    if (!ok) return tell(message, repeatable ? 6 : 3);
    setDone(true);
    // The form closes with the toast, not before, so the user can read that a new login is needed.
    Toast.success(QKI18n.get('update_password_succ'), { seconds: 5, onClose: closeUpdatePasswordForm });
  });

  return (
    <Overlay tapOutside={false} label={QKI18n.get('update_password_btn')}>
      <View style={[styles.page, { height }]}>
        <PageFrame title={QKI18n.get('update_password_btn')} onClose={cancel}>
          <ScrollView keyboardShouldPersistTaps="handled">
            <Text style={styles.reason}>{QKI18n.get('update_password_description')}</Text>
            <View style={styles.form}>
              <CredentialForm>
                <PasswordField
                  placeholder={QKI18n.get('enter_new_password')}
                  value={newpassword1}
                  onChangeText={setNewpassword1}
                  autoComplete="new-password"
                  onSubmitEditing={() => repetition.current?.focus()}
                />
                <Text style={styles.hint}>{QKI18n.get('enter_new_password_rq')}</Text>
                <PasswordField
                  ref={repetition}
                  placeholder={QKI18n.get('re_enter_new_password')}
                  value={newpassword2}
                  onChangeText={setNewpassword2}
                  autoComplete="new-password"
                  onSubmitEditing={change}
                />
                <Text style={styles.hint}>{QKI18n.get('re_enter_new_password_rq')}</Text>
                <View style={styles.gap} />
                <MainButton title={QKI18n.get('update_password_btn')} busy={isChanging} onPress={change} />
              </CredentialForm>
            </View>
          </ScrollView>
        </PageFrame>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { width: QKWHs.width_window, maxWidth: '100%' },
  reason: {
    padding: space.l,
    fontSize: 14,
    lineHeight: 22,
    color: tone.warning,
    backgroundColor: tone.warningSoft,
  },
  form: { padding: space.xl },
  hint: { marginTop: -space.xs, marginBottom: space.l, marginLeft: space.l, fontSize: 13, color: tone.placeholder },
  gap: { height: 14 },
});
