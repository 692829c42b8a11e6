/*
 * Lays out a picture, a name with an optional detail below it, and optional children in one row.
 * The middle column takes the remaining width, which pushes the children to the end, and long
 * names or details are cut to one line.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/common/controls';
import { QKColors, space, tone } from '@/common/theme';

interface Props {
  /**
   * May be missing while the data is incomplete; the name line is still rendered, just empty.
   */
  name?: string;
  picture?: string;
  /**
   * Width of the picture, 40 unless given; the comment list passes 36.
   */
  size?: number;
  /** Shows a red dot on the picture. */
  unread?: boolean;
  /** Shown below the name. */
  detail?: string;
  /** Shown at the end of the line. */
  children?: ReactNode;
}

/** The author of a log or a comment. */
export const Writer = ({ name, picture, size = 40, unread, detail, children }: Props) => (
  <View style={styles.line}>
    <View>
      <Avatar name={name} picture={picture} size={size} color={tone.person} />
      {unread && <View role="img" aria-label="未读" style={styles.dot} />}
    </View>
    <View style={styles.words}>
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      {!!detail && (
        <Text style={styles.detail} numberOfLines={1}>
          {detail}
        </Text>
      )}
    </View>
    {children}
  </View>
);

/**
 * The dot is positioned against the view around the picture, so it follows any picture size. A
 * radius of 6 exceeds half of its 11 width, which makes it round.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  dot: {
    position: 'absolute',
    top: -1,
    right: -1,
    width: 11,
    height: 11,
    borderRadius: 6,
    borderWidth: 1.5,
    borderColor: QKColors.whiteBackground,
    backgroundColor: tone.unread,
  },
  words: { flex: 1, gap: 2 },
  name: { fontSize: 16, fontWeight: '600', color: QKColors.default_color },
  detail: { fontSize: 13, color: tone.placeholder },
});
