/*
 * Draws a card with an optional title row above its children, as a plain view or, if `onPress` is
 * given, as one large tap target. The same content goes into both.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Picture, type PictureName, QKColors, radius, space } from '@/common/theme';
import { Tap, TapTitle } from './Tap';

/**
 * The icon and `right` belong to the title row, so without a `title` neither is shown.
 */
interface Props {
  title?: string;
  /** Shown before the title. */
  icon?: PictureName;
  /** Shown beside the title. */
  right?: ReactNode;
  /** For a list row, which has its own margins. Elsewhere the `Page` sets them. */
  inList?: boolean;
  onPress?: () => void;
  /** With `onPress`: see `Tap`. */
  holdsButtons?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A white card. */
export function Card({ title, icon, right, inList, onPress, holdsButtons, style, children }: Props) {
  const look = [styles.card, inList && styles.inList, style];
  const titleText = (
    <Text role={inList ? undefined : 'heading'} style={styles.title} numberOfLines={2}>
      {title}
    </Text>
  );
  // When the card holds buttons, the title goes through `TapTitle`, whose style takes over the
  // stretching so that `right` stays at the end of the row. An empty string still draws the row;
  // only undefined leaves it out.
  const content = (
    <>
      {title !== undefined && (
        <View style={styles.head}>
          {icon && <Picture name={icon} size={20} />}
          {holdsButtons ? <TapTitle style={styles.pressed}>{titleText}</TapTitle> : titleText}
          {right}
        </View>
      )}
      {children}
    </>
  );
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <Tap row holdsButtons={holdsButtons} style={look} onPress={onPress}>
      {content}
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.l, borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  inList: { marginHorizontal: space.m, marginTop: space.m },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  pressed: { flex: 1 },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
});
