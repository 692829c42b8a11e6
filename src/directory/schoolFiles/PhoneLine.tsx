import { StyleSheet, Text, View } from 'react-native';
import { anytime, FactLine, onCallMe, Tap } from '@/common/controls';
import { tone } from '@/common/theme';

/** A principal's phone number; a press calls it. */
export const PhoneLine = ({ phone }: { phone?: string }) => (
  <View style={styles.line}>
    <FactLine label="电话：" value={phone ? '' : '暂无'} />
    {!!phone && (
      <Tap role="link" hitSlop={10} onPress={anytime(() => onCallMe(`tel:${phone}`))}>
        <Text style={styles.number}>{phone}</Text>
      </Tap>
    )}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  number: { fontSize: 14, lineHeight: 22, color: tone.link },
});
