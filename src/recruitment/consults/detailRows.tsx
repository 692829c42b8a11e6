/*
 * Draws the sections and rows that show a consult's visits and trial lessons. `Section` frames a
 * list with its heading, spinner and retry footer, and the caller passes the rows in as children.
 * `VisitRow` and `AuditionRow` both put their facts into `Entry`, which gives them the same head
 * and dividing line. Nothing here loads data or keeps state: presses are handed to the caller
 * through callbacks.
 */
import { type ReactNode, useRef } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { FactLine, Tap } from '@/common/controls';
import { FailedFooter } from '@/common/list';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { formatMsgTime } from '@/core/utils/dates';
import { withCount } from '@/core/utils/strings';
import { sameValue } from '@/core/utils/values';
import { Teacher } from './ConsultRow';
import type { SignupAudition, SignupVisit } from './consult';

interface SectionProps {
  title: string;
  /**
   * `reply` is optional so that a list without an answer differs from an empty one: the heading's
   * count is then undefined, not 0.
   */
  list: { reply?: { rows: unknown[] }; loading: boolean; failed: boolean; reload: () => void };
  children: ReactNode;
}

/**
 * The spinner and the retry footer are added around the children instead of replacing them, so
 * rows the caller still passes stay visible during a reload or after a failure.
 */
export const Section = ({ title, list, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.line}>
      <Text role="heading" style={styles.title}>
        {withCount(title, list.reply?.rows.length)}
      </Text>
      {list.loading && <ActivityIndicator size="small" color={tone.placeholder} />}
    </View>
    {children}
    {list.failed && <FailedFooter onPress={list.reload} />}
  </View>
);

export const AddRow = ({ onPress }: { onPress: () => void }) => (
  <Tap row style={[styles.line, styles.parted]} onPress={onPress}>
    <Picture name="icons.recruit_add" size={22} />
    <Text style={styles.add}>添加回访记录</Text>
    <Picture name="icons.extra" size={14} />
  </Tap>
);

/**
 * `part` is the caption for the person's role. `time` is shown as it comes, so a caller must
 * format it first, as `VisitRow` does.
 */
const Entry = ({ name, part, time, children }: { name?: string; part: string; time?: string; children: ReactNode }) => (
  <View style={[styles.entry, styles.parted]}>
    <View style={styles.head}>
      <Teacher name={name} part={part} />
      <Text style={styles.time}>{time}</Text>
    </View>
    {children}
  </View>
);

interface VisitProps {
  visit: SignupVisit;
  /**
   * The text to show for the result. `visit.VisitResult` holds only the code, and the row does not
   * translate it.
   */
  result?: string;
  /** `top`: the vertical position of the menu button in the window. */
  onMenu: (top: number) => void;
}

export function VisitRow({ visit, result, onMenu }: VisitProps) {
  // Points at the line with the menu button. It is measured on each press, because scrolling moves
  // the row within the window. `collapsable={false}` keeps Android from flattening this view away,
  // which would leave nothing to measure.
  const foot = useRef<View>(null);
  return (
    <Entry name={visit.VisitUserName} part="回访人" time={formatMsgTime(visit.CreatedTime)}>
      <FactLine label="对应课程：" value={visit.CourseName} />
      <FactLine label="回访内容：" value={visit.VisitContent} />
      <View ref={foot} collapsable={false} style={styles.foot}>
        <FactLine label="回访结果：" value={result} />
        <Tap hitSlop={12} onPress={() => foot.current?.measureInWindow((_left, top) => onMenu(top))}>
          <Text style={styles.more}>更多操作</Text>
        </Tap>
      </View>
    </Entry>
  );
}

/**
 * An absent `entity` becomes an empty object, so a lesson without these details still renders.
 */
export function AuditionRow({ audition: { entity = {}, ...audition } }: { audition: SignupAudition }) {
  // `join` turns absent parts into empty text, so the word "undefined" never reaches the screen.
  const address = [audition._SchoolName, entity.ClassAddress, entity.ClassRoom].join(' ');
  return (
    <Entry name={entity.LecturerName} part="讲师" time={audition._ClassDate}>
      <FactLine label="试听课程：" value={entity.CourseName} />
      <FactLine label="试听类型：" value={sameValue(audition._AuditionType, 2) ? '大课试听' : '随堂试听'} />
      <FactLine label="试听地址：" value={address} />
    </Entry>
  );
}

/**
 * `overflow: 'hidden'` clips the rows to the section's rounded corners. `parted` draws its line on
 * the top edge, so the last row ends without one.
 */
const styles = StyleSheet.create({
  section: { overflow: 'hidden', borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  line: { height: 48, flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.l },
  parted: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: QKColors.splitlineColor },
  title: { flex: 1, fontSize: 15, fontWeight: '600', color: QKColors.default_color },
  add: { flex: 1, fontSize: 15, color: tone.brand },
  entry: { paddingHorizontal: space.l, paddingVertical: space.m },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s, marginBottom: 6 },
  time: { flexShrink: 0, fontSize: 12, color: tone.placeholder },
  foot: { flexDirection: 'row', justifyContent: 'space-between', gap: space.m },
  more: { fontSize: 13, lineHeight: 22, color: tone.brand },
});
