import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { isIPhoneX, QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';

interface Props {
  title?: string;
  /** Absent: no cancel button. */
  onCancel?: () => void;
  /** Absent: no done button. */
  onDone?: () => void;
  doneTitle?: string;
  children: ReactNode;
}

/** The sheet of every picker: a bar with cancel, title and done, and the choices below. */
export function SheetFrame({ title, onCancel, onDone, doneTitle = QKI18n.get('OK'), children }: Props) {
  const button = (text: string, onPress: (() => void) | undefined, style: object) =>
    onPress ? (
      <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
        <Text style={[styles.buttonText, style]}>{text}</Text>
      </Pressable>
    ) : (
      <View style={styles.button} />
    );
  return (
    <View style={styles.sheet}>
      <View style={styles.bar}>
        {button(QKI18n.get('Cancel'), onCancel, styles.cancel)}
        <Text style={styles.title} numberOfLines={1} role="heading">
          {title}
        </Text>
        {button(doneTitle, onDone, styles.done)}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    flexShrink: 1,
    overflow: 'hidden',
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
    backgroundColor: QKColors.whiteBackground,
    paddingBottom: isIPhoneX ? 34 : space.s,
  },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 50,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  button: { minWidth: 72, height: '100%', paddingHorizontal: space.m, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  buttonText: { fontSize: 16 },
  cancel: { color: QKColors.default },
  done: { color: tone.brand, fontWeight: '600' },
  title: { flex: 1, fontSize: 17, color: QKColors.default_color, textAlign: 'center' },
});
