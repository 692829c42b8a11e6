/*
 * Renders a fixed organisation text as numbered sections. Each section's heading gets a Chinese
 * numeral and is joined with its first lines into one block, while its further groups become
 * blocks of their own. The second section's heading thus starts with 二、.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '@/common/controls';
import { QKColors, space, tone } from '@/common/theme';
import { chart } from './chartText';

/**
 * The empty entry at index 0 aligns index and digit. So 3 gives 三, 10 gives 十 with nothing after
 * it, and 12 gives 十二.
 */
const DIGITS = ['', ...'一二三四五六七八九'];
/** For numbers up to 19. */
const numeral = (number: number) => (number >= 10 ? '十' : '') + DIGITS[number % 10];

/**
 * A leading tab marks an indented line and is trimmed before display. The text is the key, so
 * lines within a block must differ.
 */
const Lines = ({ lines }: { lines: string[] }) => (
  <View>
    {lines.map((line) => (
      <Text key={line} style={[styles.body, line.startsWith('\t') && styles.indented]}>
        {line.trim()}
      </Text>
    ))}
  </View>
);

/** The positions at headquarters and who holds them, as a fixed text. */
export const PersonnelChart = () => (
  <Page scroll white>
    {chart.map(({ title, date, sections, note }) => (
      <View key={title} style={styles.part}>
        <View>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {!!date && <Text style={styles.date}>{date}</Text>}
        </View>
        {sections
          .flatMap(([heading, lines, ...groups], at) => [[`${numeral(at + 1)}、${heading}`, ...lines], ...groups])
          .map((lines) => (
            <Lines key={lines[0]} lines={lines} />
          ))}
        {!!note && <Lines lines={[note]} />}
      </View>
    ))}
  </Page>
);

const styles = StyleSheet.create({
  part: { gap: space.l, padding: space.s },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: QKColors.default_color },
  date: { marginTop: space.xs, fontSize: 12, color: tone.placeholder },
  body: { fontSize: 14, lineHeight: 24, color: QKColors.default },
  indented: { marginLeft: space.xl },
});
