import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { Platform, StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { halfWidthDigits } from '@/core/utils/strings';
import { watchComposing } from './composing';
import { limited } from './typingLimit';

type Props = Omit<TextInputProps, 'onChangeText' | 'defaultValue'> & {
  onChangeText?: (text: string) => void;
  ref?: Ref<TextInput>;
};

/** How many letters fit beyond `maxLength` until a Chinese word is finished. */
const ROOM = 40;

/**
 * A text input that works with input methods, such as pinyin: in browsers it reports only finished words and ignores
 * `value` during composition. The letters of an unfinished word may be longer than `maxLength`. Where the keyboard is one
 * for numbers, it reports ordinary digits, whatever kind is typed.
 */
export function TypingInput({ value, onChangeText, maxLength, style, ref, onBlur, ...rest }: Props) {
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => input.current!, []);
  const composing = useRef(false);
  /** What the field shows in place of `value`, as long as that is what was reported of it, if anything was. */
  const [unfinished, setUnfinished] = useState<{ text: string; reported?: string }>();
  const { keyboardType = 'default' } = rest;
  /** The field goes on to show what was typed, `own`: another text would move the cursor to the end. */
  const report = (text: string, own = text) => {
    const reported = keyboardType === 'default' ? text : halfWidthDigits(text);
    setUnfinished(reported === own ? undefined : { text: own, reported });
    onChangeText?.(reported);
  };
  const finish = useEffectEvent((text: string) => {
    composing.current = false;
    report(maxLength ? text.slice(0, maxLength) : text);
  });
  useEffect(
    () =>
      watchComposing(input.current, {
        onStart: () => {
          composing.current = true;
        },
        onEnd: (text) => finish(text),
      }),
    [],
  );

  // iPhones count unfinished letters and would refuse them, but don't tell which letters are unfinished.
  const limitsItself = Platform.OS === 'ios' && keyboardType === 'default' && value !== undefined && !!maxLength;
  const change = (text: string) => {
    if (composing.current) return setUnfinished({ text });
    if (!limitsItself) return report(text);
    const fitting = limited(text, value, maxLength);
    report(fitting.text, fitting.unfinished ? text : fitting.text);
  };
  const shown = unfinished && (unfinished.reported ?? value) === value ? unfinished.text : value;
  return (
    <TextInput
      {...rest}
      style={[styles.input, style]}
      ref={input}
      maxLength={limitsItself ? maxLength + ROOM : maxLength}
      value={shown}
      onChangeText={change}
      onBlur={(event) => {
        setUnfinished(undefined);
        onBlur?.(event);
      }}
    />
  );
}

// Android adds a padding, which cuts off the text in an input of fixed height.
const styles = StyleSheet.create({ input: { padding: 0 } });
