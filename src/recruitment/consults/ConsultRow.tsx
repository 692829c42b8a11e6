/*
 * Renders one consult as a row of the list: an optional date heading, then a pressable card with
 * the student, the state of the visits, the wishes and the responsible teacher. The row decides
 * nothing about grouping or navigation; its parent passes `dated` and the two handlers. The number
 * of visits and the result of the visit are turned into the text and the colour of the tag, and
 * the number of classes decides whether the card holds a second button. `Teacher` is exported, so
 * a change to it can reach beyond this row.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, FactLine, StatusTag, Tap, TapTitle } from '@/common/controls';
import { QKColors, radius, space, tone } from '@/common/theme';
import { getVisitTitle, sexName } from '@/core/utils/codes';
import { courseNames, type RecruitSignup } from './consult';

/** The colour of the tag, by the result of the last visit. */
const LOOKS = { 1: 'warning', 2: 'warning', 4: 'success' } as const;

interface Props {
  /**
   * The parent has to compare neighbouring rows for this, as a row knows only its own consult.
   */
  consult: RecruitSignup;
  /** Shows the date: this is the first consult of a day. */
  dated: boolean;
  onPress: () => void;
  /**
   * Reachable only through the badge, which is shown if the student has at least one class.
   */
  onClasses: () => void;
}

export function ConsultRow({ consult, dated, onPress, onClasses }: Props) {
  // A consult without counts is treated as one with no visits and no classes.
  const { VisitCount = 0, VisitInfo, ClassNum = 0 } = consult;
  // The card, its title and the badge must go by the same flag, since the card and the title are
  // told through it that there is a button inside the card.
  const hasClasses = ClassNum > 0;
  // `VisitInfo` can be absent, in which case the result is undefined.
  const result = VisitInfo?.VisitResult;
  // The count decides first: with 0 visits the tag reads "未跟进 (0)" in the brand look, whatever the
  // result is. With 2 visits and result 4 it shows the title of result 4 followed by "(2)" in the
  // success look. The empty string keeps the word "undefined" out of the tag if a result has no
  // title.
  const state = VisitCount ? (getVisitTitle(result) ?? '') : '未跟进';
  // A result without an entry in `LOOKS`, such as 3, leaves `look` undefined. `Number` lets a
  // result that arrives as text find its entry too.
  return (
    <View style={styles.row}>
      {dated && (
        <Text role="heading" style={styles.date}>
          {consult.SignupDate}
        </Text>
      )}
      <Tap row holdsButtons={hasClasses} style={styles.card} onPress={onPress}>
        <View style={styles.head}>
          <TapTitle isButton={hasClasses}>
            <Text style={styles.name} numberOfLines={1}>
              {consult.StudentName}
            </Text>
          </TapTitle>
          {hasClasses && (
            <Tap hitSlop={12} style={styles.badge} onPress={onClasses}>
              <Text style={styles.badgeText}>已报班</Text>
            </Tap>
          )}
          <StatusTag
            style={styles.state}
            text={`${state} (${VisitCount})`}
            look={VisitCount ? LOOKS[Number(result) as keyof typeof LOOKS] : 'brand'}
          />
        </View>
        <Text style={styles.person} numberOfLines={1}>
          {[sexName(consult.Sex), consult.MobilePhone, consult._SchoolName].join('/')}
        </Text>
        <FactLine label="意向课程：" value={courseNames(consult)} />
        <FactLine label="咨询类型：" value={consult.PurposeSourceName} lines={1} />
        <View style={styles.foot}>
          <Teacher name={consult.ShareUserName} picture={consult.ShareUserIcon} part="负责老师" />
        </View>
      </Tap>
    </View>
  );
}

/** The teacher who is responsible for the family, with their role. */
export const Teacher = ({ name, picture, part }: { name?: string; picture?: string; part: string }) => (
  <View style={styles.teacher}>
    <Avatar name={name} picture={picture} size={26} color={tone.person} />
    <Text style={styles.teacherName} numberOfLines={1}>
      {name || '暂无'}
    </Text>
    <Text style={styles.part}>· {part}</Text>
  </View>
);

/**
 * The automatic left margin of `state` pushes the tag to the right edge. The name may shrink and
 * the tag may not, so a long name is cut before the tag is.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: space.m, paddingTop: space.m },
  date: { paddingBottom: space.s, paddingLeft: space.xs, fontSize: 13, color: QKColors.default },
  card: { padding: space.l, borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, marginBottom: space.xs },
  name: { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  badge: { paddingHorizontal: space.s, borderRadius: radius.round, borderWidth: 1, borderColor: tone.brand },
  badgeText: { fontSize: 12, lineHeight: 20, color: tone.brand },
  state: { flexShrink: 0, alignSelf: 'center', marginLeft: 'auto' },
  person: { fontSize: 14, lineHeight: 22, color: QKColors.default },
  foot: {
    marginTop: 10,
    paddingTop: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: QKColors.splitlineColor,
  },
  teacher: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  teacherName: { flexShrink: 1, fontSize: 14, color: QKColors.default_color },
  part: { flexShrink: 0, fontSize: 13, color: tone.placeholder },
});
