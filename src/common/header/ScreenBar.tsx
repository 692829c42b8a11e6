import { type ReactNode, useState } from 'react';
import { Platform, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { grown, Picture, type PictureName, QKColors, QKWHs, space, tone } from '@/common/theme';
import { Tap } from '../controls/Tap';
import { useNavigationIfAny } from '../navigation/context';
import { useBarTitle } from './pageTitle';

export const BAR_HEIGHT = Platform.OS === 'ios' ? 44 : 56;
const SIDE = 48;

interface Props {
  title?: string;
  /** In place of the title: tabs, a search field, a choice. */
  children?: ReactNode;
  /** Called by the back arrow instead of closing the screen. False: no arrow. */
  onBack?: (() => void) | false;
  /** In place of the arrow, such as "取消". */
  left?: ReactNode;
  /** Buttons on the right: `BarButton`s, as a rule. */
  right?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The top bar. The navigator renders it for routes with a header; other screens render it themselves. */
export function ScreenBar({ title, children, onBack, left, right, style }: Props) {
  const statusBar = useSafeAreaInsets().top;
  const navigation = useNavigationIfAny();
  useBarTitle(title);
  const [leftWidth, setLeftWidth] = useState(SIDE);
  const [rightWidth, setRightWidth] = useState(SIDE);
  const side = Math.max(leftWidth, rightWidth);
  const fitsMiddle = QKWHs.width_window - 2 * side >= Math.min(title?.length ?? 0, 6) * grown(styles.title.fontSize);
  return (
    <View style={[styles.frame, { paddingTop: statusBar }, style]}>
      <View style={styles.bar}>
        {!children && !!title && (
          // Centred in the bar, or in the space between the buttons when the title would overlap them.
          <View
            style={[styles.middle, fitsMiddle ? { left: side, right: side } : { left: leftWidth, right: rightWidth }]}
          >
            <Text style={styles.title} numberOfLines={1} role="heading">
              {title}
            </Text>
          </View>
        )}
        <View style={styles.side} onLayout={({ nativeEvent }) => setLeftWidth(nativeEvent.layout.width)}>
          {left ||
            (onBack !== false && (
              <BarButton
                title="返回"
                icon="icons.android_return"
                onPress={() => (onBack ? onBack() : navigation?.goBack())}
              />
            ))}
        </View>
        {!!children && <View style={styles.own}>{children}</View>}
        <View
          style={[styles.side, styles.right]}
          onLayout={({ nativeEvent }) => setRightWidth(nativeEvent.layout.width)}
        >
          {right}
        </View>
      </View>
    </View>
  );
}

interface BarButtonProps {
  title: string;
  onPress: () => void;
  disabled?: boolean;
  /** An icon instead of the title; the title is then the label for screen readers. */
  icon?: PictureName;
  /** A custom drawing instead of the title. */
  children?: ReactNode;
}

/** A button in a top bar. For a route's header: `useHeader({ headerRight: () => <BarButton ... /> })`. */
export const BarButton = ({ title, onPress, disabled, icon, children }: BarButtonProps) => (
  <Tap aria-label={title} disabled={disabled} style={[styles.button, disabled && styles.disabled]} onPress={onPress}>
    {icon ? (
      <Picture name={icon} size={22} style={styles.icon} />
    ) : (
      (children ?? <Text style={styles.buttonText}>{title}</Text>)
    )}
  </Tap>
);

const styles = StyleSheet.create({
  frame: {
    backgroundColor: QKColors.whiteBackground,
    borderBottomWidth: 0.7,
    borderBottomColor: QKColors.splitlineColor,
  },
  bar: { height: BAR_HEIGHT, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  middle: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  title: { fontSize: 17, color: QKColors.darkText, textAlign: 'center' },
  own: { flex: 1, justifyContent: 'center' },
  side: { minWidth: SIDE, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.xs },
  right: { justifyContent: 'flex-end' },
  button: { minWidth: 44, height: 44, paddingHorizontal: 10, alignItems: 'center', justifyContent: 'center' },
  icon: { tintColor: tone.brand },
  buttonText: { fontSize: 15, color: tone.brand },
  disabled: { opacity: 0.4 },
});
