import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Avatar, StatusTag } from '@/common/controls';
import { QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Card } from './kind';

/** A record in the list; all of it can be tapped. */
export const RecordCard = ({ card, onPress }: { card: Card; onPress: () => void }) => {
  const { title, beside, status, facts = [], avatar } = card;
  return (
    <Pressable role="button" style={({ pressed }) => [styles.card, pressed && styles.pressed]} onPress={onPress}>
      {avatar && <Avatar {...avatar} size={48} />}
      <View style={styles.words}>
        <View style={styles.head}>
          <Text style={styles.title} numberOfLines={2}>
            {title}
            {!!beside && <Text style={styles.beside}>{`  ${beside}`}</Text>}
          </Text>
          {status && <StatusTag look={status.look} text={QKI18n.get(status.text)} />}
        </View>
        {facts.map(([label, value]) => (
          <Text key={label} style={styles.fact} numberOfLines={2}>
            {label && `${QKI18n.get(label)}：`}
            <Text style={styles.value}>{value}</Text>
          </Text>
        ))}
      </View>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: space.m,
    padding: space.l,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  pressed: { backgroundColor: tone.pressed },
  words: { flex: 1, gap: space.xs },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  title: { flex: 1, minWidth: 0, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  beside: { fontSize: 14, fontWeight: '400', color: tone.placeholder },
  fact: { fontSize: 14, lineHeight: 20, color: tone.placeholder },
  value: { color: QKColors.default },
});
