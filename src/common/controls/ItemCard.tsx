import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { QKColors, space } from '@/common/theme';
import { Card } from './Card';

interface Props {
  renderHeader?: () => ReactNode;
  renderBody?: () => ReactNode;
  renderFooter?: () => ReactNode;
  onTouch?: () => void;
  customStyle?: StyleProp<ViewStyle>;
  /** The style of the lines between the parts. */
  splitLine?: StyleProp<ViewStyle>;
}

/** A white card for a record in a list. All of it is one button. */
export function ItemCard({ renderHeader, renderBody, renderFooter, onTouch, customStyle, splitLine }: Props) {
  const header = renderHeader?.();
  return (
    <Card inList onPress={onTouch} style={[styles.card, customStyle]}>
      {header}
      {renderBody && !!header && <View style={[styles.line, splitLine]} />}
      {renderBody?.()}
      {renderFooter && <View style={[styles.line, splitLine]} />}
      {renderFooter?.()}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 2 },
  line: { height: StyleSheet.hairlineWidth, marginVertical: space.m - 2, backgroundColor: QKColors.splitlineColor },
});
