/*
 * Renders the summary card of one consult, in a shorter form or, when `onPress` is given, in a
 * fuller one. The handler doubles as the switch: it changes how empty facts are treated, adds the
 * courses and the consult type, and makes the upper part of the card pressable. Both forms share
 * one `header` element and the phone row below it. The card holds no state and loads nothing, so
 * what it shows depends on the `consult` it is handed.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, FactLine, RenderCopyTelButton, Tap } from '@/common/controls';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { dateFormat, serverDate } from '@/core/utils/dates';
import { courseNames, type RecruitSignup } from './consult';

interface Props {
  consult: RecruitSignup;
  /** Set on the detail screen: the card then shows more and opens everything else about the consult. */
  onPress?: () => void;
}

/** The student, the responsible teacher and the phone number. */
export function ConsultCard({ consult, onPress }: Props) {
  // These defaults replace `undefined` only, so that the age comparison, the joined facts and
  // `ShareUserName.length` have a value to work with. `MobilePhone` has no default because its
  // absence hides the number below.
  const { age = 0, SexName = '', _SchoolName = '', ShareUserName = '', ShareUserIcon, MobilePhone } = consult;
  // With `onPress`, empty parts are dropped: age 9, no sex and school A give "9岁/A", and age 0
  // disappears. Without it each part keeps its place, so the same consult gives "9岁//A" and age 0
  // shows as "0岁".
  const facts = onPress
    ? [age > 0 && `${age}岁`, SexName, _SchoolName].filter(Boolean)
    : [`${age}岁`, SexName, _SchoolName];
  // Built once, so that the pressable and the plain card can't drift apart. A teacher's name of up
  // to four characters is shown whole, while five or more become the first three and "...", which
  // keeps the narrow column under the avatar from growing.
  const header = (
    <>
      <View style={styles.head}>
        <View style={styles.who}>
          <Text style={styles.date} numberOfLines={1}>
            咨询日期：{dateFormat(serverDate(consult.SignupDate), 'yyyy/MM/dd')}
          </Text>
          <Text style={styles.name} numberOfLines={1}>
            {consult.RealName}
          </Text>
          <Text style={styles.facts} numberOfLines={1}>
            {facts.join('/')}
          </Text>
        </View>
        <View style={styles.teacher}>
          <Avatar name={ShareUserName} picture={ShareUserIcon} size={36} color={tone.person} />
          <Text style={styles.teacherName}>
            {ShareUserName.length > 4 ? `${ShareUserName.slice(0, 3)}...` : ShareUserName}
          </Text>
          <Text style={styles.part}>负责老师</Text>
        </View>
      </View>
      {onPress && (
        <View style={styles.wishes}>
          <View style={styles.who}>
            <FactLine label="意向课程：" value={courseNames(consult)} />
            <FactLine label="咨询类型：" value={consult.PurposeSourceName} />
          </View>
          <Picture name="icons.extra" size={14} />
        </View>
      )}
    </>
  );
  // The phone row stays outside the pressable header, so pressing the number calls
  // `RenderCopyTelButton` and not `onPress`.
  return (
    <View style={styles.card}>
      {onPress ? (
        <Tap row style={styles.header} onPress={onPress}>
          {header}
        </Tap>
      ) : (
        <View style={styles.header}>{header}</View>
      )}
      <View style={styles.body}>
        <Picture name="icons.icon_mobile" size={16} style={styles.phoneIcon} />
        {!!MobilePhone && (
          <Tap hitSlop={12} onPress={() => RenderCopyTelButton(MobilePhone)}>
            <Text style={styles.phone}>{MobilePhone}</Text>
          </Tap>
        )}
        <Text style={styles.parent} numberOfLines={1}>
          {consult.ContactPerson}
        </Text>
      </View>
    </View>
  );
}

/**
 * `who` needs `minWidth: 0` next to `flex: 1`, so that long text is cut to its one line instead of
 * pushing the teacher or the icon aside. `overflow` clips the content to the rounded corners of
 * the card.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  header: { padding: space.l, gap: space.s },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  who: { flex: 1, minWidth: 0 },
  date: { fontSize: 13, color: tone.placeholder },
  name: { fontSize: 20, lineHeight: 34, fontWeight: '600', color: QKColors.default_color },
  facts: { fontSize: 14, color: QKColors.default },
  teacher: { alignItems: 'center', gap: 2 },
  teacherName: { fontSize: 14, color: QKColors.default_color },
  part: { fontSize: 12, color: tone.placeholder },
  wishes: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  body: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    marginHorizontal: space.l,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: QKColors.splitlineColor,
  },
  phoneIcon: { tintColor: tone.link },
  phone: { fontSize: 15, color: tone.link },
  parent: { flex: 1, fontSize: 15, color: QKColors.default },
});
