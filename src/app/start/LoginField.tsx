import type { ReactNode, Ref } from 'react';
import { StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { LineInput } from '@/common/form/LineInput';
import { TypingInput } from '@/common/form/TypingInput';
import { Picture, type PictureName, radius, space, tone } from '@/common/theme';
import { PASSWORD_LENGTH } from './passwordRule';

interface Props extends TextInputProps {
  /** See `LineInput`. */
  isPerson?: boolean;
  ref?: Ref<TextInput>;
  icon?: PictureName;
  placeholder: string;
  /** Shown at the right, within the border. */
  right?: ReactNode;
}

/** A field for login, registration and password forms. Enter calls `onSubmitEditing` and keeps the keyboard open. */
export function LoginField({ icon, placeholder, right, ...input }: Props) {
  // Blanks can belong to a password.
  const Input = input.secureTextEntry ? TypingInput : LineInput;
  return (
    <View style={styles.frame}>
      {icon && <Picture name={icon} size={22} style={styles.icon} />}
      <Input
        placeholder={placeholder}
        aria-label={placeholder}
        placeholderTextColor={tone.placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        submitBehavior="submit"
        {...input}
        style={styles.input}
      />
      {right}
    </View>
  );
}

export const PasswordField = (props: Props) => <LoginField maxLength={PASSWORD_LENGTH} secureTextEntry {...props} />;

const styles = StyleSheet.create({
  frame: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: space.m,
    paddingLeft: space.l,
    borderRadius: radius.l,
    overflow: 'hidden',
    backgroundColor: tone.field,
  },
  icon: { marginRight: space.m, tintColor: tone.placeholder },
  // From 16 points on, browsers on phones don't zoom in on the field.
  input: { flex: 1, minWidth: 0, height: '100%', padding: 0, fontSize: 16 },
});
