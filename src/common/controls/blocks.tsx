/*
 * Small layout pieces without state: a padded box, an empty gap and a watermark. The box and the
 * gap apply the caller's `style` last, so it overrides their defaults.
 */
import type { ReactNode } from 'react';
import { Platform, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { publicStyle, QKColors } from '@/common/theme';

interface Block {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

export const ShadowBox = ({ children, style }: Block) => (
  <View style={[publicStyle.item_view, styles.box, style]}>{children}</View>
);

/**
 * 29 high, unless `style` sets another height.
 */
export const BlockSpace = ({ style }: Pick<Block, 'style'>) => <View style={[styles.space, style]} />;

/** A faint watermark for a page or card, repeated three times unless `count` is 1. Render it before the content. */
export const renderWaterMark = (text: string, count?: number) => (
  <View style={styles.mark} pointerEvents="none" aria-hidden>
    {(count === 1 ? ['only'] : ['first', 'second', 'third']).map((line) => (
      <Text key={line} numberOfLines={1} style={[styles.markText, count !== 1 && styles.apart]}>
        {text}
      </Text>
    ))}
  </View>
);

/**
 * `mark` covers its parent without taking up room in the layout, and cuts off what the tilted text
 * sticks out. `apart` spreads the repeated lines; a single one goes without it and stays centred.
 */
const styles = StyleSheet.create({
  box: { paddingVertical: 16, paddingHorizontal: 13 },
  space: { height: 29 },
  mark: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  markText: {
    transform: [{ rotate: '-30deg' }],
    fontSize: 34,
    fontWeight: '500',
    color: QKColors.darkText,
    textAlign: 'center',
    opacity: Platform.OS === 'ios' ? 0.17 : 0.02,
  },
  apart: { marginVertical: 90 },
});
