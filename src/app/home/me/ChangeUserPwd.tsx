/*
 * Lets the user change the password by typing the old one once and the new one twice. The typed
 * values live in one object, which is checked by `passwordProblem` before `changePassword` sends
 * it. The save button in the header and the return key of the last field both start the same
 * `save`.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput } from 'react-native';
import { useSelector } from 'react-redux';
import { CredentialForm } from '@/app/start/CredentialForm';
import { PasswordField } from '@/app/start/LoginField';
import { usePasswordChange } from '@/app/start/usePasswordChange';
import { Toast } from '@/common/dialog';
import { FormScroll } from '@/common/form';
import { BarButton } from '@/common/header';
import { useSave, useUnsaved } from '@/common/hooks';
import { useHeader } from '@/common/navigation';
import { QKColors, space, tone } from '@/common/theme';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { type Passwords, passwordProblem } from './password';

/**
 * The order is that of the screen and of the focus, and the form relies on there being three
 * entries: `index < 2` tells the last field from the others. Each `key` is also the name of a
 * value in `Passwords`.
 */
const fields = [
  { key: 'old_password', name: '原密码', hint: '请输入原密码', autoComplete: 'current-password' },
  { key: 'password', name: '新密码', hint: 'password_format_error', autoComplete: 'new-password' },
  { key: 'password1', name: '重复新密码', hint: '请重复输入新密码', autoComplete: 'new-password' },
] as const;

export function ChangeUserPwd() {
  const [typed, setTyped] = useState<Passwords>({ old_password: '', password: '', password1: '' });
  // Holds the inputs by their position in `fields`, so that the return key can focus the next one:
  // from index 0 to 1, then 1 to 2, while index 2 saves.
  const inputs = useRef<(TextInput | null)[]>([]);
  // `??` passes over just null and undefined, so an empty `my_loginname` would be used rather than
  // replaced by `loginname`.
  const account = useSelector(({ user }: RootState) => user.my_loginname ?? user.userInfo?.loginname ?? '');
  const changePassword = usePasswordChange(account, {
    failed: QKI18n.get('loginFailed'),
    unsure: '新密码可能已经生效，请重试',
  });
  // Text in a single field is enough to count as unsaved. The function that comes back is handed
  // to `useSave` as `saved`.
  const close = useUnsaved(Object.values(typed).some(Boolean));
  const { submit: save, saving } = useSave({
    check: () => {
      // The first problem found is shown as a toast for the time it asks for, and the false
      // returned here keeps the request from being sent.
      const problem = passwordProblem(typed);
      if (problem) Toast.info(problem.text, { seconds: problem.seconds });
      return !problem;
    },
    save: () => changePassword(typed),
    done: '修改成功',
    unsure: undefined,
    saved: close,
  });
  useHeader({
    title: '修改密码',
    headerRight: () => <BarButton title="保存" disabled={saving} onPress={save} />,
  });
  return (
    <FormScroll style={styles.page} contentContainerStyle={styles.fields}>
      <CredentialForm>
        {fields.map(({ key, name, hint, autoComplete }, index) => [
          <PasswordField
            key={key}
            ref={(input) => {
              // React passes null when the input goes away, which is why the array's type allows
              // it and the focus call uses `?.`.
              inputs.current[index] = input;
            }}
            placeholder={QKI18n.get(name)}
            value={typed[key]}
            onChangeText={(text) => setTyped((before) => ({ ...before, [key]: text }))}
            autoComplete={autoComplete}
            onSubmitEditing={() => (index < 2 ? inputs.current[index + 1]?.focus() : save())}
          />,
          <Text key={hint} style={styles.hint}>
            {QKI18n.get(hint)}
          </Text>,
        ])}
      </CredentialForm>
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  fields: { padding: space.l },
  hint: { marginTop: -space.xs, marginBottom: space.l, marginLeft: space.l, fontSize: 13, color: tone.placeholder },
});
