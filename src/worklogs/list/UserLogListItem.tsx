/*
 * One row of a log list shows the date above a card with the writer, the tags, a time and a
 * summary. The row keeps no state: what it shows follows from the log, and taps and deletions are
 * handed to the callbacks of the list. Whether a log is submitted decides both if the card can be
 * swiped and if there is a delete action behind it, so the two must use the same test.
 */
import { StyleSheet, Text, View } from 'react-native';
import { StatusTag, Tap } from '@/common/controls';
import { SwipeAction, SwipeRow } from '@/common/list';
import { publicStyle, QKColors, radius, space, tone } from '@/common/theme';
import { getLogTypeList } from '@/core/utils/codes';
import { sameValue } from '@/core/utils/values';
import { LogSummary } from '../LogSummary';
import { DRAFT, isSubmitted, type UserLog, WITHDRAWN } from '../records';
import { Writer } from '../Writer';

/**
 * The position is the type's value minus one: type 2 takes index 1, `border_week`. A new type
 * needs its style at the matching place. A value above 9 finds nothing, and its tag is drawn
 * without a style from here.
 */
const kindColours = [
  publicStyle.border_ribao,
  publicStyle.border_week,
  publicStyle.border_month,
  publicStyle.border_ji,
  publicStyle.border_year,
  publicStyle.border_huiyi,
  publicStyle.border_huodong,
  publicStyle.border_shixun,
  publicStyle.border_zoufang,
];

export const RepairTag = () => <StatusTag text="补" look="brand" />;

interface Props {
  row: UserLog;
  onPress: () => void;
  /**
   * Called as soon as the action is pressed; the row itself neither asks for confirmation nor
   * disappears.
   */
  onRemove: () => void;
}

/** One log below its date. Logs that aren't submitted can be swiped to delete them. */
export function UserLogListItem({ row, onPress, onRemove }: Props) {
  // Stays undefined for a type that isn't in the list. The tag is then left out, and the delete
  // action is described by the date alone.
  const kind = getLogTypeList().find(({ value }) => sameValue(value, row.LogType));
  // The time has an order of preference: a log written late always shows 18:00, whatever times it
  // carries; another shows `SubmitTime`, or `LogTime` if that is empty. A log without `isReaded`
  // is marked as unread.
  return (
    <View style={styles.row}>
      <Text style={styles.date}>{`${row.LogDateStr ?? ''} ${row.LogDateWeek ?? ''}`}</Text>
      <SwipeRow id={row.UserLogID} isDisableSlide={isSubmitted(row)} style={styles.card}>
        <Tap row style={styles.face} onPress={onPress}>
          <Writer name={row.name} picture={row.icon} unread={!row.isReaded}>
            <View style={styles.end}>
              <View style={styles.tags}>
                {sameValue(row.Status, WITHDRAWN) && <StatusTag text="已撤回" />}
                {sameValue(row.Status, DRAFT) && <StatusTag text="草稿" />}
                {kind && <StatusTag text={kind.label} style={kindColours[Number(kind.value) - 1]} />}
                {!!row.IsRepair && <RepairTag />}
              </View>
              <Text style={styles.time}>{row.IsRepair ? '18:00' : row.SubmitTime || row.LogTime}</Text>
            </View>
          </Writer>
          <LogSummary log={row} />
        </Tap>
        {!isSubmitted(row) && (
          <SwipeAction title="删除" about={`${kind?.label ?? ''} ${row.LogDateStr ?? ''}`} onPress={onRemove} />
        )}
      </SwipeRow>
    </View>
  );
}

/**
 * `overflow: 'hidden'` on the card is needed for its rounded corners, because the face inside has
 * a background of its own that would cover them.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: space.m },
  date: { paddingTop: space.m, paddingBottom: space.s, paddingLeft: space.xs, fontSize: 13, color: QKColors.default },
  card: { overflow: 'hidden', borderRadius: radius.m },
  face: {
    gap: space.s,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    backgroundColor: QKColors.whiteBackground,
  },
  end: { alignItems: 'flex-end', gap: space.xs },
  tags: { flexDirection: 'row', gap: space.xs },
  time: { fontSize: 12, color: tone.placeholder },
});
