/*
 * Shows label and value pairs as rows of one card, with translated labels and values as they come.
 * The untranslated label is the React key, so labels must be unique within a card. The last row
 * drops its bottom border.
 */
import { StyleSheet, View } from 'react-native';
import { LabelValueField } from '@/common/controls';
import { QKColors, radius, space } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Fact } from './kind';

/** The values of a record, on a card. */
export const Facts = ({ facts }: { facts: readonly Fact[] }) => (
  <View style={styles.card}>
    {facts.map(([label, value, onPress], index) => (
      <LabelValueField
        key={label}
        label={QKI18n.get(label)}
        value={value}
        multine
        onPress={onPress}
        containerStyle={index === facts.length - 1 && styles.last}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { borderRadius: radius.m, paddingHorizontal: space.l, backgroundColor: QKColors.whiteBackground },
  last: { borderBottomWidth: 0 },
});
