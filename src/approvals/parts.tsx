import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, CountBadge, StatusTag } from '@/common/controls';
import type { Status } from '@/common/record';
import { QKColors, space, tone } from '@/common/theme';
import { formatMsgTime } from '@/core/utils/dates';

interface HeadProps {
  title?: string;
  /** Shown below the title. */
  detail?: string;
  /** Without it there is no picture. */
  person?: { name?: string; picture?: string };
  status?: Status;
  /** Shown as a relative time. */
  date?: string;
  /** A red dot: the request is new or pending. */
  dot?: boolean;
}

/** The header of a request, on its card and on its page. */
export const RequestHead = ({ title, detail, person, status, date, dot }: HeadProps) => (
  <View style={styles.head}>
    {person && <Avatar {...person} size={40} color={tone.person} />}
    {dot && <CountBadge dot count={1} style={person && styles.onPicture} />}
    <View style={styles.words}>
      <View style={styles.line}>
        <Text style={styles.title}>{title}</Text>
        {status && <StatusTag {...status} style={styles.tag} />}
      </View>
      {!!detail && <Text style={styles.small}>{detail}</Text>}
    </View>
    {!!date && <Text style={styles.small}>{formatMsgTime(date)}</Text>}
  </View>
);

const COLUMN_CHARACTERS = 6;

/** A line of a request's page. The labels form a column; a longer label from the server is placed above its value. */
export const RequestFact = ({ label, children }: { label: string; children?: ReactNode }) => (
  <View style={label.length <= COLUMN_CHARACTERS ? styles.fact : styles.longFact}>
    <Text style={[styles.label, label.length <= COLUMN_CHARACTERS && styles.inColumn]}>{label}</Text>
    <View style={styles.rest}>
      {typeof children === 'object' ? (
        children
      ) : (
        <Text selectable style={styles.value}>
          {children}
        </Text>
      )}
    </View>
  </View>
);

export const Rule = () => <View style={styles.rule} />;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  onPicture: { position: 'absolute', top: '50%', left: 32, marginTop: -20 },
  words: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  title: { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  tag: { alignSelf: 'center', flexShrink: 0 },
  small: { fontSize: 13, lineHeight: 18, color: tone.placeholder },
  fact: { flexDirection: 'row' },
  longFact: { paddingLeft: 10 },
  label: { flexShrink: 0, fontSize: 14, lineHeight: 22, color: tone.placeholder },
  inColumn: { minWidth: 80, textAlign: 'right' },
  rest: { flexGrow: 1, flexShrink: 1 },
  value: { fontSize: 15, lineHeight: 22, color: QKColors.default_color },
  rule: { height: StyleSheet.hairlineWidth, backgroundColor: QKColors.splitlineColor },
});
