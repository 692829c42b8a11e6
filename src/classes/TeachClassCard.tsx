/*
 * Draws a class as a card for lists, along with the smaller pieces that it is built from. The card
 * passes the whole class on to the facts, the stamp and the hours, and each piece picks out the
 * fields it needs. Nothing here loads data or keeps state; the caller decides through the props
 * which optional parts appear and what a press does.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, FactLine, StatusTag, Tap } from '@/common/controls';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import type { TeachClassInfo } from '@/core/actions/teachClass';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';

interface Props {
  info: TeachClassInfo;
  /**
   * Passed in separately from info, so that the caller chooses which count is shown. Undefined is
   * shown as 0.
   */
  members: number | undefined;
  hours: boolean;
  /** Shows a stamp if the lessons have begun or are over. */
  stamp?: boolean;
  /**
   * Covers the card's upper part only. The children and the hours lie outside the pressable area,
   * so buttons among the children don't trigger it.
   */
  onPress: () => void;
  /** Buttons below the class's details. */
  children?: ReactNode;
}

/** A class in a list. */
export const TeachClassCard = ({ info, members, hours, stamp, onPress, children }: Props) => {
  const { teach_class, teacher_name } = info;
  // Only an active class shows its size: 12 members with MaxStudents 20 give “12/20人”, and if both
  // numbers are missing the tag reads “0/-人”. Any other status gives a quiet “停用” tag.
  const active = sameValue(teach_class.Status, 1);
  return (
    <View style={styles.card}>
      <Tap row style={styles.body} onPress={onPress}>
        <View style={styles.head}>
          <Text style={styles.name} numberOfLines={2}>
            {info.class_name ? (
              <>
                <Text style={styles.nameLabel}>班级名称：</Text>
                {info.class_name}
              </>
            ) : (
              '暂无班级名称'
            )}
          </Text>
          <StatusTag
            look={active ? 'brand' : 'quiet'}
            text={active ? `${members ?? 0}/${teach_class.MaxStudents ?? '-'}人` : '停用'}
          />
        </View>
        <View>
          <ClassFacts info={info} />
          {stamp && <ClassStamp info={info} />}
        </View>
        <View style={styles.teacher}>
          <Avatar name={teacher_name} picture={info.teacher_icon} size={26} />
          <Text style={styles.teacherName} numberOfLines={1}>
            {teacher_name || '暂无'}
          </Text>
        </View>
      </Tap>
      {children}
      {hours && (
        <View style={styles.inset}>
          <ClassHours info={info} />
        </View>
      )}
    </View>
  );
};

/** Where, when and what the class learns. */
export const ClassFacts = ({ info }: { info: TeachClassInfo }) => {
  // Expects the weekday, the start and the end in this order: ['周六', '09:00', '10:30'] becomes “周六
  // 09:00~10:30”. Without a list, week is undefined and so is the whole value, which keeps a text
  // like “undefined~undefined” off the card.
  const [week, start, end] = info.time_list ?? [];
  const facts = [
    ['校区：', info.school_name],
    ['学期：', info.quarter_name],
    ['课程：', info.CourseLevelName],
    ['时间：', week && `${week} ${start}~${end}`],
  ] as const;
  // Only the time line is left out when it has no value. The other facts keep their label even if
  // the value is missing, so cards stay alike.
  return (
    <View style={styles.facts}>
      {facts.map(([label, value]) =>
        value || label !== '时间：' ? <FactLine key={label} label={QKI18n.get(label)} value={value} lines={1} /> : null,
      )}
    </View>
  );
};

/** The lessons are over (1) or have begun (2). */
export const ClassStamp = ({ info }: { info: TeachClassInfo }) => {
  const stamps = { 1: 'icons.img_class_schedule_finish', 2: 'icons.attend_class_yes' } as const;
  // The cast only satisfies the type checker. A status other than 1 or 2, or none, finds no name
  // here, and no stamp is drawn.
  const name = stamps[info.ClassStatus as keyof typeof stamps];
  return name ? <Picture name={name} size={64} style={styles.stamp} /> : null;
};

/**
 * Both numbers are shown as they come, so a missing one leaves the place after its label empty.
 */
export const ClassHours = ({ info }: { info: TeachClassInfo }) => (
  <View style={styles.hours}>
    <Text style={styles.hour}>
      总课时：
      <Text style={styles.value}>{info.classHourCourseNum}</Text>
    </Text>
    <Text style={styles.hour}>
      已消课时：
      <Text style={styles.value}>{info.consumClassHour}</Text>
    </Text>
  </View>
);

const line = { borderTopWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor } as const;

/**
 * The stamp lies over the top right corner of the facts and ignores touches, so a press there
 * still reaches the card.
 */
const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    marginHorizontal: space.m,
    marginTop: space.m,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  body: { padding: space.l, gap: space.m },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  nameLabel: { fontSize: 14, fontWeight: '400', color: tone.placeholder },
  facts: { gap: 2 },
  value: { color: QKColors.default_color },
  stamp: { position: 'absolute', top: 0, right: 0, pointerEvents: 'none' },
  teacher: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  teacherName: { flex: 1, fontSize: 14, color: QKColors.default_color },
  inset: { paddingHorizontal: space.l },
  hours: { ...line, flexDirection: 'row', paddingVertical: space.m },
  hour: { flex: 1, fontSize: 14, color: tone.placeholder },
});
