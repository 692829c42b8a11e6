/*
 * Draws the same shortcuts in two forms: a bar with names below the header, and small icons for
 * the header itself. The caller builds one list of entries for both and fades one form out while
 * the other appears. Nothing is kept here, so counts and opacity are always those of the latest
 * render.
 */
import { Platform, Pressable, StyleSheet, Text, View } from 'react-native';
import { CountBadge } from '@/common/controls';
import { grown, Picture, type PictureName, QKColors, space } from '@/common/theme';

/** The height of an entry's name. */
const NAME = 16;
/** The scroll distance until the small icons in the header have replaced this bar. */
export const QUICK_BAR_HEIGHT = (Platform.OS === 'ios' ? 93 : 120) - NAME + grown(NAME);

export interface QuickEntry {
  /**
   * Also the React key in both forms, so no two entries of a list may have the same name.
   */
  name: string;
  icon: PictureName;
  /** For the header. */
  smallIcon: PictureName;
  count: number;
  /** Shows only a dot, without the number. */
  isMark?: boolean;
  open: () => void;
}

interface Props {
  entries: QuickEntry[];
  /**
   * Applied to each entry and not to the bar, whose white background therefore stays while the
   * entries fade.
   */
  opacity: number;
}

/** Shortcuts to the most used features, with the number of unread items. */
export const QuickBar = ({ entries, opacity }: Props) => (
  <View style={styles.bar}>
    {entries.map(({ name, icon, count, isMark, open }) => (
      <Pressable key={name} role="button" style={[styles.entry, { opacity }]} onPress={open}>
        <View>
          <Picture name={icon} />
          <CountBadge count={count} dot={isMark} style={isMark ? styles.mark : styles.count} />
        </View>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
      </Pressable>
    ))}
  </View>
);

/**
 * Has no room for names or numbers: the name is only read out through aria-label, and the count is
 * drawn as a dot for every entry, whatever isMark says.
 */
export const SmallQuickBar = ({ entries }: Pick<Props, 'entries'>) => (
  <View style={styles.small}>
    {entries.map(({ name, smallIcon, count, open }) => (
      <Pressable key={name} role="button" aria-label={name} style={styles.smallEntry} onPress={open}>
        <Picture name={smallIcon} size={24} />
        <CountBadge count={count} dot style={styles.smallMark} />
      </Pressable>
    ))}
  </View>
);

/**
 * An icon of 24 in a cell of 40 by 48 leaves 8 at the sides and 12 above. The small mark at right
 * 6 and top 11 thus just covers the icon's upper right corner.
 */
const styles = StyleSheet.create({
  bar: {
    height: QUICK_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.m,
    paddingBottom: space.m,
    backgroundColor: QKColors.whiteBackground,
  },
  entry: { flex: 1, alignItems: 'center', gap: 6 },
  name: { fontSize: 13, color: QKColors.default_color },
  count: { position: 'absolute', left: 36, top: -4 },
  mark: { position: 'absolute', right: -1, top: -1, width: 10, height: 10 },
  small: { flexDirection: 'row' },
  smallEntry: { width: 40, height: 48, alignItems: 'center', justifyContent: 'center' },
  smallMark: { position: 'absolute', right: 6, top: 11 },
});
