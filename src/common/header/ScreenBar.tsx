import type { ReactNode } from 'react';
import { Platform, Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { useNavigation } from '../navigation';

/** As high as the navigator's own bar, so that screens with either look alike. */
export const BAR_HEIGHT = Platform.OS === 'ios' ? 44 : 64;

interface Props {
  title?: string;
  /** In place of the title: tabs, a search field, a choice. */
  children?: ReactNode;
  /** What the back arrow does; without it the screen closes. False: no arrow. */
  onBack?: (() => void) | false;
  /** In place of the arrow, such as "取消". */
  left?: ReactNode;
  /** Buttons on the right: `BarButton`s, as a rule. */
  right?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The top bar of the screens whose route has no header: it keeps clear of the status bar. */
export function ScreenBar({ title, children, onBack, left, right, style }: Props) {
  const insets = useSafeAreaInsets();
  const navigation = useNavigation();
  return (
    <View style={[styles.frame, { paddingTop: insets.top }, style]}>
      <View style={styles.bar}>
        {!!left && <View style={styles.left}>{left}</View>}
        {!left && onBack !== false && (
          <Pressable
            role="button"
            aria-label={QKI18n.get('返回')}
            style={({ pressed }) => [styles.back, pressed && styles.pressed]}
            onPress={() => (onBack ? onBack() : navigation.goBack())}
          >
            <Picture name="icons.android_return" size={24} style={styles.arrow} />
          </Pressable>
        )}
        {children ? (
          <View style={styles.own}>{children}</View>
        ) : (
          <Text style={styles.title} numberOfLines={1} role="heading">
            {title}
          </Text>
        )}
        <View style={styles.right}>{right}</View>
      </View>
    </View>
  );
}

interface BarButtonProps {
  title: string;
  onPress: () => void;
  disabled?: boolean;
  /** A picture in place of the title, which is then only read out. */
  children?: ReactNode;
}

/** A button in a top bar, the navigator's included (`useHeader({ headerRight: () => <BarButton ... /> })`). */
export const BarButton = ({ title, onPress, disabled, children }: BarButtonProps) => (
  <Pressable
    role="button"
    aria-label={title}
    disabled={disabled}
    style={({ pressed }) => [styles.button, pressed && styles.pressed, disabled && styles.disabled]}
    onPress={onPress}
  >
    {children ?? <Text style={styles.buttonText}>{title}</Text>}
  </Pressable>
);

const styles = StyleSheet.create({
  frame: {
    backgroundColor: QKColors.whiteBackground,
    borderBottomWidth: 0.7,
    borderBottomColor: QKColors.splitlineColor,
  },
  bar: { height: BAR_HEIGHT, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  back: { width: 48, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
  arrow: { tintColor: QKColors.AppMainColor },
  title: {
    flex: 1,
    fontSize: 17,
    color: QKColors.darkText,
    textAlign: 'center',
    paddingHorizontal: space.s,
  },
  own: { flex: 1, justifyContent: 'center' },
  left: { minWidth: 48, flexDirection: 'row', alignItems: 'center', paddingLeft: space.s },
  right: {
    minWidth: 48,
    flexDirection: 'row',
    justifyContent: 'flex-end',
    alignItems: 'center',
    paddingRight: space.s,
  },
  button: { minWidth: 44, height: 44, paddingHorizontal: space.s, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 15, color: tone.brand },
  pressed: { opacity: 0.5 },
  disabled: { opacity: 0.4 },
});
