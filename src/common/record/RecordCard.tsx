import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Card, Status } from './kind';

export const StatusMark = ({ status }: { status: Status }) => (
  <Text style={[styles.status, status.on && styles.on]}>{QKI18n.get(status.text)}</Text>
);

/** A record in the list; all of it can be tapped. */
export const RecordCard = ({ card, onPress }: { card: Card; onPress: () => void }) => {
  const { title, beside, status, facts = [], avatar } = card;
  return (
    <Pressable role="button" style={({ pressed }) => [styles.card, pressed && styles.pressed]} onPress={onPress}>
      {avatar && (
        <View style={styles.avatar}>
          {avatar.picture ? (
            <Image source={{ uri: avatar.picture }} style={styles.picture} />
          ) : (
            <Text style={styles.initial}>{avatar.name?.slice(0, 1) || ' '}</Text>
          )}
        </View>
      )}
      <View style={styles.words}>
        <View style={styles.head}>
          <Text style={styles.title} numberOfLines={2}>
            {title}
            {!!beside && <Text style={styles.beside}>{`  ${beside}`}</Text>}
          </Text>
          {status && <StatusMark status={status} />}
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
  avatar: {
    width: 48,
    height: 48,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: QKColors.disableButton,
  },
  picture: { width: 48, height: 48 },
  initial: { fontSize: 20, color: QKColors.lightText },
  words: { flex: 1, gap: space.xs },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  beside: { fontSize: 14, fontWeight: '400', color: tone.placeholder },
  status: {
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 20,
    paddingHorizontal: 6,
    borderRadius: radius.s,
    color: tone.placeholder,
    backgroundColor: QKColors.bodybj,
  },
  on: { color: tone.success, backgroundColor: tone.successSoft },
  fact: { fontSize: 14, lineHeight: 20, color: tone.placeholder },
  value: { color: QKColors.default },
});
