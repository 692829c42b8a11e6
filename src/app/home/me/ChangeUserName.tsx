import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Toast, toastSuccess } from '@/common/dialog';
import { FormField, FormScroll } from '@/common/form';
import { useSingleFlight, useUnsaved } from '@/common/hooks';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { QKColors, space } from '@/common/theme';
import { changeUserInfo } from '@/core/actions/user';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { SaveButton } from './SaveButton';

/** The type of the mobile number among those of `changeUserInfo`. */
export const PHONE = 8;

/** Changes one field of the user's profile. */
export function ChangeUserName({ params }: Pick<ScreenProps<'ChangeUserName'>, 'params'>) {
  const { title, type, text: stored, tip } = params;
  const [text, setText] = useState(stored ?? '');
  const close = useUnsaved(text !== (stored ?? ''));
  const [save, saving] = useSingleFlight(async () => {
    if (!text) return Toast.info(tip);
    const { ok, message } = await call(changeUserInfo(type, text), QKI18n.get('loginFailed'));
    if (!ok) return Toast.info(message);
    toastSuccess(QKI18n.get('保存成功'));
    close();
  });
  useHeader({
    title: QKI18n.get('编辑') + title,
    headerRight: () => <SaveButton saving={saving} onPress={save} />,
  });
  return (
    <FormScroll style={styles.page} contentContainerStyle={styles.fields}>
      <FormField
        textTitle={title}
        hint={QKI18n.get('请输入') + title}
        keyboardType={type === PHONE ? 'phone-pad' : 'default'}
        value={text}
        onChangeText={setText}
      />
    </FormScroll>
  );
}

/** The same editor under the name by which other parts of the system may open it. */
export const EditInputText = ({ params: { title, value, type } }: ScreenProps<'EditInputText'>) => (
  <ChangeUserName params={{ title, type, text: value, tip: QKI18n.get('请输入') + title }} />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  fields: { padding: space.s, paddingRight: space.l },
});
