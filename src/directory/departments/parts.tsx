import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Card, FactLine } from '@/common/controls';
import { ServerPicture } from '@/common/media/ServerPicture';
import { Picture, QKColors, space, tone } from '@/common/theme';
import type { EmployeeUserInfo } from '@/core/actions/organisation';
import { withCount } from '@/core/utils/strings';
import { sameValue } from '@/core/utils/values';
import { PhoneLink } from '../PhoneLink';

/** The heading above a group of people, with their number. */
export const Heading = ({ title = '', count }: { title?: string; count?: number }) => (
  <View style={styles.heading}>
    <Text role="heading" style={styles.headingText}>
      {withCount(title, count)}
    </Text>
    <View style={styles.rule} />
  </View>
);

/** A longer text below its title. */
export const Passage = ({ title, text }: { title: string; text?: string }) => (
  <View>
    <FactLine label={title} />
    <Text selectable style={styles.passage}>
      {text}
    </Text>
  </View>
);

/** The picture of a department. Children are laid over it. */
export const Banner = ({ picture, children }: { picture?: string; children?: ReactNode }) => (
  <View style={styles.banner}>
    <Picture name="icons.default_user" size={72} />
    {!!picture && <ServerPicture uri={picture} />}
    {children}
  </View>
);

interface MemberProps {
  person: EmployeeUserInfo;
  gender?: number;
  /** Shown instead of a missing value. */
  none?: string;
  colon?: string;
  /** Shows the e-mail address and a profile instead of phone numbers and duties. */
  profile?: boolean;
}

/** A person of a department, with their contact details. */
export function MemberCard({ person, gender, none = '', colon = '：', profile }: MemberProps) {
  const { RealName, PositionName, icon, MobilePhone, Telephone, Email, DutyDescribe } = person;
  return (
    <Card style={styles.card}>
      <View style={styles.who}>
        <Avatar name={RealName} picture={icon} size={48} color={tone.person} />
        <View style={styles.words}>
          <View style={styles.line}>
            <Text style={styles.name}>{RealName}</Text>
            {gender !== undefined && (
              <Picture name={sameValue(gender, 1) ? 'icons.small_boy' : 'icons.small_girl'} size={16} />
            )}
          </View>
          <FactLine label={PositionName || none} />
        </View>
      </View>
      {!profile && (
        <>
          <FactLine label={`联系电话${colon}`} value={MobilePhone ? <PhoneLink number={MobilePhone} /> : none} />
          <FactLine label={`分机号${colon}`} value={Telephone || none} />
        </>
      )}
      <FactLine label={`电子邮箱${colon}`} value={Email || none} />
      <Passage title={profile ? '个人简介' : `工作职责${colon}`} text={DutyDescribe || none} />
    </Card>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    marginTop: space.s,
    paddingHorizontal: space.xs,
  },
  headingText: { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  rule: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: QKColors.disableButton },
  card: { gap: 6 },
  passage: { fontSize: 15, lineHeight: 24, color: QKColors.default_color },
  banner: { aspectRatio: 1.94, alignItems: 'center', justifyContent: 'center', backgroundColor: tone.pressed },
  who: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    marginBottom: 6,
    paddingBottom: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  words: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1, fontSize: 17, lineHeight: 24, fontWeight: '600', color: QKColors.default_color },
});
