import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Tap } from '@/common/controls';
import { SwipeAction, SwipeRow } from '@/common/list';
import { publicStyle, QKColors, space, tone } from '@/common/theme';
import { getLogTypeList } from '@/core/utils/codes';
import { sameValue } from '@/core/utils/values';
import { LogSummary } from '../LogSummary';
import { DRAFT, isSubmitted, type UserLog, WITHDRAWN } from '../records';
import { Writer } from '../Writer';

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

const Tag = ({ text, colour }: { text: string; colour: StyleProp<TextStyle> }) => (
  <Text style={[publicStyle.border_type, styles.tag, colour]}>{text}</Text>
);

export const RepairTag = () => <Tag text="补" colour={styles.repair} />;

interface Props {
  row: UserLog;
  onPress: () => void;
  onRemove: () => void;
}

/** One log under its date. What isn't submitted can be pulled aside and deleted. */
export function UserLogListItem({ row, onPress, onRemove }: Props) {
  const kind = getLogTypeList().find(({ value }) => sameValue(value, row.LogType));
  return (
    <View>
      <Text style={styles.date}>{`${row.LogDateStr ?? ''} ${row.LogDateWeek ?? ''}`}</Text>
      <SwipeRow id={row.UserLogID} isDisableSlide={isSubmitted(row)}>
        <Tap row style={styles.face} onPress={onPress}>
          <Writer name={row.name} picture={row.icon} unread={!row.isReaded}>
            <View style={styles.end}>
              <View style={styles.tags}>
                {sameValue(row.Status, WITHDRAWN) && <Tag text="已撤回" colour={publicStyle.border_gray} />}
                {sameValue(row.Status, DRAFT) && <Tag text="草稿" colour={publicStyle.border_gray} />}
                {kind && <Tag text={kind.label} colour={kindColours[Number(kind.value) - 1]} />}
                {!!row.IsRepair && <RepairTag />}
              </View>
              <Text style={styles.time}>{row.IsRepair ? '18:00' : row.SubmitTime || row.LogTime}</Text>
            </View>
          </Writer>
          <LogSummary log={row} />
        </Tap>
        {!isSubmitted(row) && <SwipeAction title="删除" onPress={onRemove} />}
      </SwipeRow>
    </View>
  );
}

const styles = StyleSheet.create({
  date: { paddingHorizontal: space.l, fontSize: 12, lineHeight: 28, color: QKColors.default },
  face: {
    gap: space.s,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    backgroundColor: QKColors.whiteBackground,
  },
  end: { alignItems: 'flex-end', gap: space.xs },
  tags: { flexDirection: 'row', gap: space.xs },
  tag: { fontSize: 12, lineHeight: 17 },
  repair: { color: tone.brand, borderColor: tone.brand },
  time: { fontSize: 12, color: tone.placeholder },
});
