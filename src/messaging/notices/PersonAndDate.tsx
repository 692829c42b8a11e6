import { StyleSheet, Text, View } from 'react-native';
import { space } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { look } from '../parts/look';
import type { Notice } from './notice';

interface Props {
  keys: [person: string, date: string];
  name?: string;
  date?: string;
  colon?: string;
}

/** "创建人:林知远 创建日期:2026-01-05 09:00:00". If the name is too long, the whole date wraps to the next line. */
export const PersonAndDate = ({ keys, name = '', date = '', colon = ':' }: Props) => (
  <View style={styles.line}>
    <Text style={look.quiet}>{QKI18n.get(keys[0]) + colon + name}</Text>
    <Text style={look.quiet}>{QKI18n.get(keys[1]) + colon + date}</Text>
  </View>
);

export const CreatorLine = ({ notice, colon }: { notice: Notice; colon?: string }) => (
  <PersonAndDate
    keys={['creator', 'createdate']}
    name={notice.CreateRealName}
    date={notice.CreatedDate}
    colon={colon}
  />
);

const styles = StyleSheet.create({ line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s } });
