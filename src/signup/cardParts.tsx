import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { anytime, Card, RenderCopyTelButton, Tap } from '@/common/controls';
import { QKColors, space, tone } from '@/common/theme';

interface Props {
  title?: string;
  /** Grey text after the title. */
  beside?: string;
  /** Shown at the end of the title's line, such as tags or a button. */
  right?: ReactNode;
  inList?: boolean;
  onPress?: () => void;
  children: ReactNode;
}

/** A card with a title, a line below it and the content. */
export function LinedCard({ title, beside, right, inList, onPress, children }: Props) {
  return (
    <Card inList={inList} onPress={onPress} style={styles.card}>
      {title !== undefined && (
        <View style={styles.head}>
          <Text style={styles.title} numberOfLines={2}>
            {title}
            {!!beside && <Text style={styles.beside}>{`  ${beside}`}</Text>}
          </Text>
          {right}
        </View>
      )}
      {children}
    </Card>
  );
}

/** A phone number that can be called or copied. */
export const Phone = ({ number }: { number?: string }) =>
  number ? (
    <Tap hitSlop={11} style={styles.phone} onPress={anytime(() => RenderCopyTelButton(number))}>
      <Text style={styles.number}>{number}</Text>
    </Tap>
  ) : null;

const styles = StyleSheet.create({
  card: { gap: 2 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    marginBottom: space.s,
    paddingBottom: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  beside: { fontSize: 14, fontWeight: '400', color: QKColors.default },
  phone: { alignSelf: 'flex-start' },
  number: { fontSize: 14, lineHeight: 22, color: tone.link },
});
