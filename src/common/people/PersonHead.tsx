import { StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/common/controls';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';

interface HeadProps {
  name: string;
  picture?: string;
  /** 1 male; absent: not shown. */
  gender?: number;
  /** The label of `account`. */
  label?: string;
  account?: string;
  /** Further lines below it. */
  more?: readonly string[];
}

/** The head of a detail page about a person. */
export const PersonHead = ({ name, picture, gender, label, account, more = [] }: HeadProps) => (
  <View style={styles.head}>
    <Avatar name={name} picture={picture} size={70} color={tone.person} />
    <View style={styles.words}>
      <View style={styles.line}>
        <Text style={styles.name}>{name}</Text>
        {gender !== undefined && <Picture name={sameValue(gender, 1) ? 'sex.ico1' : 'sex.ico2'} size={18} />}
      </View>
      {!!label && <Text style={styles.account}>{`${QKI18n.get(label)}：${account ?? ''}`}</Text>}
      {more.map((line) => (
        <Text key={line} style={styles.account}>
          {line}
        </Text>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    padding: space.l,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  words: { flex: 1, gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flexShrink: 1, fontSize: 18, lineHeight: 25, fontWeight: '600', color: QKColors.default_color },
  account: { fontSize: 14, lineHeight: 20, color: tone.placeholder },
});
