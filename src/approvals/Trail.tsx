/*
 * Draws the steps of an approval as a timeline, in the given order. An entry decides by its
 * optional fields which lines it gets, while the list as a whole decides which dot is highlighted
 * and whether the dots carry numbers. Nothing is sorted or loaded here, so callers must pass the
 * entries in their final order.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Card, TimeLineEntry } from '@/common/controls';
import { PhotoGrid } from '@/common/media';
import type { Status } from '@/common/record';
import { grown, QKColors, radius, space, tone } from '@/common/theme';

export interface TrailEntry {
  title?: string;
  person?: { name?: string; picture?: string };
  /**
   * Its look picks the colour of its text, which follows the title on the same line.
   */
  status?: Status;
  /** Shown below the title. */
  signer?: string;
  /**
   * Stands at the end of the title line, or beside the signer if there is one.
   */
  date?: string;
  remark?: string;
  /**
   * Required, but may be empty; then no grid is drawn.
   */
  pictures: { fullUrl: string; thumb_fullUrl?: string }[];
}

interface Props {
  entries: TrailEntry[];
  /** The index of the current entry. */
  marked: number;
  /**
   * Writes the position into each dot, counted from 1: the entry at index 0 shows 1. The dots grow
   * from 10 to the scaled 18 to hold it.
   */
  numbered?: boolean;
}

/**
 * A look that isn't listed gives undefined, and the status then inherits the colour of the title
 * around it.
 */
const colours: Record<string, string> = { warning: tone.warning, success: tone.success, danger: tone.danger };

/** The approval steps of a request: who handled it, and with what result. */
export const Trail = ({ entries, marked, numbered }: Props) => (
  <Card title="审批流程">
    <View>
      {entries.map(({ title, person, status, signer, date, remark, pictures }, at) => (
        <TimeLineEntry
          // biome-ignore lint/suspicious/noArrayIndexKey: steps to come have no id
          key={at}
          last={at === entries.length - 1}
          dot={
            <View style={[styles.ring, at === marked && styles.markedRing]}>
              <View style={[styles.dot, numbered && styles.wide, at === marked && styles.marked]}>
                {numbered && <Text style={styles.number}>{at + 1}</Text>}
              </View>
            </View>
          }
        >
          <View style={styles.line}>
            {person && <Avatar {...person} size={26} color={tone.person} />}
            <Text style={styles.title}>
              {title} <Text style={{ color: colours[status?.look ?? ''] }}>{status?.text}</Text>
            </Text>
            {!signer && <Text style={styles.small}>{date}</Text>}
          </View>
          {!!signer && (
            <View style={styles.line}>
              <Text style={[styles.small, styles.signer]}>{signer}</Text>
              <Text style={styles.small}>{date}</Text>
            </View>
          )}
          {!!remark && (
            <Text selectable style={styles.remark}>
              {remark}
            </Text>
          )}
          {pictures.length > 0 && <PhotoGrid photos={pictures} columns={5} style={styles.pictures} />}
        </TimeLineEntry>
      ))}
    </View>
  </Card>
);

/**
 * Centres the content of both the ring and the dot. Without "as const", the values would widen to
 * string, which the style types don't accept.
 */
const round = { alignItems: 'center', justifyContent: 'center', borderRadius: radius.round } as const;

/**
 * Later styles in an array win, so wide replaces the size of dot, and marked its background. The
 * ring has the same size for every entry, so highlighting or numbering a step doesn't shift the
 * text beside it.
 */
const styles = StyleSheet.create({
  ring: { ...round, width: grown(26), height: grown(26), backgroundColor: QKColors.whiteBackground },
  markedRing: { backgroundColor: tone.warningSoft },
  dot: { ...round, width: 10, height: 10, backgroundColor: QKColors.disableButton },
  wide: { width: grown(18), height: grown(18) },
  marked: { backgroundColor: tone.gold },
  number: { fontSize: 12, lineHeight: 18, color: QKColors.default_color },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  title: { flex: 1, paddingVertical: 2, fontSize: 15, lineHeight: 22, color: QKColors.default_color },
  small: { fontSize: 13, lineHeight: 18, color: tone.placeholder },
  signer: { flex: 1, color: QKColors.default },
  remark: {
    marginTop: 6,
    overflow: 'hidden',
    padding: space.s,
    borderRadius: radius.s,
    fontSize: 14,
    lineHeight: 20,
    color: QKColors.default,
    backgroundColor: tone.field,
  },
  pictures: { marginTop: 6 },
});
