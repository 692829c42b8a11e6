/*
 * Renders the main text of a log and, for types that have a plan label, its plan text, each
 * flattened to one line of text.
 */
import { StyleSheet, View } from 'react-native';
import { FactLine } from '@/common/controls';
import { getLogTypeTitle } from '@/core/utils/codes';
import { type LogTexts, planLabel } from './records';

/** A log summarised in two lines. */
export function LogSummary({ log: { LogType, LogContent, PlanLogContent } }: { log: LogTexts }) {
  // An empty plan label means one fact with two lines instead of two facts with one.
  const [heading, plan] = [getLogTypeTitle(LogType), planLabel(LogType)];
  // Without a heading for the type, a blank 22 high keeps the space.
  if (!heading) return <View style={styles.empty} />;
  return (
    <View>
      <FactLine label={`${heading}：`} value={inOneLine(LogContent)} lines={plan ? 1 : 2} />
      {!!plan && <FactLine label={`${plan}：`} value={inOneLine(PlanLogContent)} lines={1} />}
    </View>
  );
}

/**
 * Replaces each line break and the whitespace around it with one space, so "a \n\n b" becomes "a
 * b"; missing text gives "".
 */
const inOneLine = (text = '') => text.replace(/\s*\n\s*/g, ' ');

const styles = StyleSheet.create({ empty: { height: 22 } });
