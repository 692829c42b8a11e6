/*
 * The lines below a list that tell whether more rows are loading, all are loaded or loading
 * failed. The first three share one row style with the same minimum height, so a list can swap
 * them without changing its length. `ListFooter` stands apart: it has its own padding, and picks
 * its content from two flags.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Tap } from '@/common/controls/Tap';
import { QKColors, QKFontSizes, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { scaleSize } from './screenScale';

/** The height of all footers. If the content length changed with them, FlatList would request the next page again. */
export const FOOTER_HEIGHT = 44;

/**
 * The default text is looked up on each render, not once when the module loads.
 */
export const LoadingFooter = ({ text = QKI18n.get('Loading') }: { text?: string }) => (
  <View style={styles.row} role="status">
    <ActivityIndicator size="small" color={tone.placeholder} />
    <Text style={styles.text}>{text}</Text>
  </View>
);

/** The text between two lines. One such as "-全部都在这里了-" brings its own. */
export function LoadedFooter({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) {
  // For a text with its own dashes this is `false`, which React renders as nothing on both sides.
  const line = !text.startsWith('-') && <View style={styles.line} />;
  return (
    <View style={[styles.row, style]}>
      {line}
      <Text style={styles.text}>{text}</Text>
      {line}
    </View>
  );
}

/**
 * The whole row takes the tap, not just the tinted text.
 */
export const FailedFooter = ({ text = '点击重新加载', onPress }: { text?: string; onPress: () => void }) => (
  <Tap style={styles.row} onPress={onPress}>
    <Text style={[styles.text, styles.button]}>{text}</Text>
  </Tap>
);

interface ListFooterProps {
  isAllLoad?: boolean;
  isLoading?: boolean;
  loadedText?: string;
}

/** The footer of a list that a screen renders in its own scroll view. */
export function ListFooter({ isAllLoad, isLoading, loadedText }: ListFooterProps) {
  const frame = (content: ReactNode) => <View style={styles.footer}>{content}</View>;
  // Being all loaded wins over loading when both flags are set. An empty `loadedText` gets the
  // default too.
  if (isAllLoad) return frame(<Text style={styles.footerText}>{loadedText || QKI18n.get('Has_loaded')}</Text>);
  // Takes up no room while idle, unlike the rows above.
  if (!isLoading) return null;
  return frame(
    <>
      <ActivityIndicator size={scaleSize(30)} color={QKColors.default_color} />
      <Text style={styles.footerText}>{QKI18n.get('Loading')}</Text>
    </>,
  );
}

/**
 * A minimum height, so that a longer text can wrap without being cut off.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: FOOTER_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 7,
    paddingHorizontal: space.l,
  },
  line: { height: StyleSheet.hairlineWidth, flex: 1, maxWidth: 72, backgroundColor: QKColors.disableButton },
  text: { fontSize: 12, color: tone.placeholder, textAlign: 'center', flexShrink: 1 },
  button: {
    paddingVertical: 7,
    paddingHorizontal: space.l,
    fontSize: 14,
    color: tone.brand,
    borderRadius: radius.round,
    backgroundColor: tone.brandSoft,
  },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSize(15),
    padding: scaleSize(34),
  },
  footerText: { fontSize: QKFontSizes.content, color: QKColors.default },
});
