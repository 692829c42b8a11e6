/*
 * Draws what surrounds a camera view: title, window, hint, an optional foot and a cancel button.
 * The camera view comes in as `children` and lies at the bottom, with the other parts stacked over
 * it. Cancelling calls `onDone` without a text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { QKColors, QKFontSizes, QKWHs, radius, space } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { BlackEdge } from '../header/BlackEdge';
import { LightStatusBar } from '../header/LightStatusBar';
import { CornerButton } from './CornerButton';

interface Props {
  /** Called with the text, or without one if the user cancels. */
  onDone: (text?: string) => void;
  /**
   * A translation key: it's passed through `QKI18n.get` here.
   */
  hint: string;
  /** The camera view. */
  children: ReactNode;
  foot?: ReactNode;
}

export const ScannerFrame = ({ onDone, hint, children, foot }: Props) => (
  <View style={styles.page}>
    <LightStatusBar />
    <BlackEdge />
    {children}
    <View style={styles.over} pointerEvents="box-none">
      <View style={styles.window} pointerEvents="none" />
      <Text style={[styles.title, { top: useSafeAreaInsets().top + 14 }]} role="heading">
        扫一扫
      </Text>
      <Text style={styles.hint}>{QKI18n.get(hint)}</Text>
      {foot}
    </View>
    <CornerButton picture="icons.return_white" label="取消" side="left" onPress={() => onDone()} />
  </View>
);

/**
 * Computed once when the module loads, so it doesn't follow a later change of the window. A width
 * of 400 gives a square of 256.
 */
const side = QKWHs.width_window * 0.64;

/**
 * The wide shadow of `window` darkens the picture around the square, and `overflow: 'hidden'` on
 * the page cuts it off at the edges.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: QKColors.darkText },
  title: { position: 'absolute', color: QKColors.lightText, fontSize: QKFontSizes.header },
  over: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: space.l },
  window: {
    width: side,
    height: side,
    borderRadius: radius.l,
    borderWidth: 2,
    borderColor: QKColors.lightText,
    boxShadow: '0 0 0 1000px rgba(0,0,0,0.35)',
  },
  hint: { color: QKColors.lightText, fontSize: QKFontSizes.normal },
});
