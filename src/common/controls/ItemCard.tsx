import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { publicStyle, QKColors } from '@/common/theme';

interface Props {
  renderHeader?: () => ReactNode;
  renderBody?: () => ReactNode;
  renderFooter?: () => ReactNode;
  onTouch?: () => void;
  customStyle?: StyleProp<ViewStyle>;
  /** Laid over each line between the parts. */
  splitLine?: StyleProp<ViewStyle>;
}

/** The white card in which lists show one record; all of it is one button. */
export function ItemCard({ renderHeader, renderBody, renderFooter, onTouch, customStyle, splitLine }: Props) {
  const header = renderHeader?.();
  return (
    <View style={styles.space}>
      <Pressable
        role={onTouch ? 'button' : undefined}
        disabled={!onTouch}
        onPress={onTouch}
        style={({ pressed }) => [publicStyle.item_view, styles.card, customStyle, pressed && styles.pressed]}
      >
        {header}
        {renderBody && !!header && <View style={[styles.line, styles.underHeader, splitLine]} />}
        {renderBody?.()}
        {renderFooter && <View style={[styles.line, styles.overFooter, splitLine]} />}
        {renderFooter?.()}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  space: { paddingVertical: 7 },
  card: { paddingVertical: 16, paddingHorizontal: 13 },
  pressed: { opacity: 0.8 },
  line: { height: 0.6, backgroundColor: QKColors.splitlineColor },
  underHeader: { marginVertical: 15 },
  overFooter: { marginVertical: 18 },
});
