/*
 * Draws the contents of two kinds of dialog: a centred message with buttons, and a menu at the
 * bottom of the screen. Neither panel keeps state or closes itself. `alert` and `actionSheet`
 * render them through `ask` and pass its answer function as `onAnswer`, so a press reports just an
 * index, and the promise of the question continues from there.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { isIPhoneX, Picture, type PictureName, QKColors, QKWHs, radius, space, tone } from '@/common/theme';
import type { ActionSheetOptions, DialogButton } from './questions';
import { firstFocus } from './webFocus';

/**
 * Text colours by button style. A button without a style is looked up as 'default', so a new style
 * in `DialogButton` needs an entry here too.
 */
const inks = { default: tone.brand, cancel: QKColors.default, destructive: tone.danger };

interface AlertProps {
  picture?: PictureName;
  title?: string;
  message?: string;
  buttons: readonly DialogButton[];
  /**
   * Gets the position in `buttons`. The button's own `onPress` isn't called here: `alert` runs it
   * after the answer, so calling it in the panel as well would run it twice.
   */
  onAnswer: (index: number) => void;
}

export function AlertPanel({ picture, title, message, buttons, onAnswer }: AlertProps) {
  // Two short texts share a row: "Cancel" and "OK" have 6 and 2 characters. One text of 11
  // characters, or a third button, puts the buttons below each other at full width.
  const beside = buttons.length === 2 && buttons.every(({ text }) => text.length <= 10);
  // The Enter key must not delete anything.
  const isSafe = !buttons.some(({ style }) => style === 'destructive');
  // For a cancel and a default button this gives 1, so Enter confirms. If the second is
  // destructive, the cancel button is sought instead, which gives 0. Without a match it is -1 and
  // no button is marked; in browsers `holdFocus` then focuses the panel itself.
  const first = buttons.findIndex(({ style = 'default' }) => style === (isSafe ? 'default' : 'cancel'));
  return (
    <View style={styles.alert}>
      <ScrollView style={styles.words} contentContainerStyle={styles.wordsInner}>
        {picture && <Picture name={picture} size={140} style={styles.picture} />}
        {!!title && <Text style={styles.title}>{title}</Text>}
        {!!message && <Text style={[styles.message, !title && styles.alone]}>{message}</Text>}
      </ScrollView>
      <View style={beside && styles.row}>
        {buttons.map(({ text, style = 'default' }, index) => (
          <Pressable
            key={text}
            {...(index === first && firstFocus)}
            role="button"
            onPress={() => onAnswer(index)}
            style={({ pressed }) => [
              styles.button,
              beside && styles.half,
              beside && index > 0 && styles.lineLeft,
              pressed && styles.pressed,
            ]}
          >
            <Text style={[styles.buttonText, { color: inks[style] }, style !== 'cancel' && styles.strong]}>{text}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  );
}

/**
 * The cancel index is optional for callers but required here; `actionSheet` fills in the last
 * option, such as 2 of three.
 */
type SheetProps = ActionSheetOptions & { cancelButtonIndex: number; onAnswer: (index: number) => void };

/**
 * The cancel option is left out of the scrolling list and drawn below the gap, so it stays in view
 * however long the list is. Indexes remain those of `options`: with A, B, C and cancel index 0,
 * the list shows B and C, which answer 1 and 2, and A below answers 0. An index outside the array
 * draws no cancel button.
 */
export function ActionSheetPanel(props: SheetProps) {
  const { title, message, options, cancelButtonIndex, destructiveButtonIndex, onAnswer } = props;
  // Used for the list and for the cancel option, which needs no line above it because the gap
  // separates it.
  const option = (text: string, index: number) => (
    <Pressable
      key={`${index} ${text}`}
      role="button"
      onPress={() => onAnswer(index)}
      style={({ pressed }) => [styles.option, index !== cancelButtonIndex && styles.line, pressed && styles.pressed]}
    >
      <Text style={[styles.optionText, index === destructiveButtonIndex && { color: tone.danger }]}>{text}</Text>
    </Pressable>
  );
  return (
    <View style={styles.sheet}>
      {(!!title || !!message) && (
        <View style={styles.sheetHead}>
          {!!title && <Text style={styles.sheetTitle}>{title}</Text>}
          {!!message && <Text style={styles.sheetMessage}>{message}</Text>}
        </View>
      )}
      <ScrollView style={styles.options}>
        {options.map((text, index) => index !== cancelButtonIndex && option(text, index))}
      </ScrollView>
      <View style={styles.gap} />
      {options[cancelButtonIndex] !== undefined && option(options[cancelButtonIndex], cancelButtonIndex)}
    </View>
  );
}

/**
 * Holds only the colour. Each style that spreads it sets the width of the sides it wants, and
 * `lineLeft` relies on the colour from `button`.
 */
const hairline = { borderColor: QKColors.splitlineColor } as const;

/**
 * `words` and `options` are as high as their content up to 60% of the window, such as 480 of 800,
 * and scroll beyond that, which leaves room for the buttons below.
 */
const styles = StyleSheet.create({
  alert: {
    width: 280,
    overflow: 'hidden',
    borderRadius: radius.l,
    backgroundColor: QKColors.whiteBackground,
  },
  picture: { alignSelf: 'center' },
  words: { flexGrow: 0, flexShrink: 0, maxHeight: QKWHs.height_window * 0.6 },
  wordsInner: { paddingHorizontal: space.l, paddingVertical: 20, gap: space.s },
  title: { fontSize: 17, fontWeight: '600', lineHeight: 24, color: QKColors.default_color, textAlign: 'center' },
  message: { fontSize: 15, lineHeight: 22, color: QKColors.default, textAlign: 'center' },
  alone: { color: QKColors.default_color, paddingVertical: space.xs },
  row: { flexDirection: 'row' },
  button: {
    ...hairline,
    minHeight: 48,
    padding: space.s,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  half: { flex: 1 },
  lineLeft: { borderLeftWidth: StyleSheet.hairlineWidth },
  buttonText: { fontSize: 17, textAlign: 'center' },
  strong: { fontWeight: '600' },
  pressed: { backgroundColor: tone.pressed },
  sheet: {
    overflow: 'hidden',
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
    backgroundColor: QKColors.whiteBackground,
    paddingBottom: isIPhoneX ? 34 : 0,
  },
  sheetHead: { paddingHorizontal: space.l, paddingVertical: space.m, gap: space.xs },
  sheetTitle: { fontSize: 15, color: QKColors.default, textAlign: 'center', fontWeight: '500' },
  sheetMessage: { fontSize: 13, lineHeight: 18, color: tone.placeholder, textAlign: 'center' },
  options: { flexGrow: 0, flexShrink: 0, maxHeight: QKWHs.height_window * 0.6 },
  option: { minHeight: 52, padding: space.m, alignItems: 'center', justifyContent: 'center' },
  line: { ...hairline, borderTopWidth: StyleSheet.hairlineWidth },
  optionText: { fontSize: 17, color: QKColors.default_color, textAlign: 'center' },
  gap: { height: space.s, backgroundColor: QKColors.bodybj },
});
