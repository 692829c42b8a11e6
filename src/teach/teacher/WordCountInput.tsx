/*
 * Puts a text area in a card, with the error and the number of characters on a line below. The
 * text belongs to the caller, which passes it in and receives the changes.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Card } from '@/common/controls';
import { CountedTextArea } from '@/common/form';
import { tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { layout, text } from '../parts/look';

/**
 * Limits the input and appears in the counter, so the two agree. Length is counted in UTF-16
 * units: an emoji takes at least two in most cases.
 */
const MOST = 500;

interface Props {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  error?: string;
  editable?: boolean;
}

/** A text input for up to 500 characters, with a counter. */
export const WordCountInput = ({ error, ...input }: Props) => (
  <Card>
    <View style={styles.box}>
      <CountedTextArea {...input} aria-label={input.placeholder} maxLength={MOST} counted={false} />
    </View>
    <View style={layout.row}>
      <Text style={[text.faint, layout.rest, styles.error]}>{error}</Text>
      <Text style={text.faint}>{`${QKI18n.get('Number_of_words')}:${input.value.length}/${MOST}`}</Text>
    </View>
  </Card>
);

const styles = StyleSheet.create({ box: { height: 160 }, error: { color: tone.danger } });
