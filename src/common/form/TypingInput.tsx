import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { watchComposing } from './composing';

type Props = Omit<TextInputProps, 'onChangeText' | 'defaultValue'> & {
  onChangeText?: (text: string) => void;
  ref?: Ref<TextInput>;
};

/**
 * A text input that works with input methods, such as pinyin: it reports only finished words, and ignores `value`
 * during composition.
 */
export function TypingInput({ value, onChangeText, maxLength, style, ref, ...rest }: Props) {
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => input.current!, []);
  const composing = useRef(false);
  const [unfinished, setUnfinished] = useState<string>();
  const finish = useEffectEvent((text: string) => {
    composing.current = false;
    setUnfinished(undefined);
    onChangeText?.(maxLength ? text.slice(0, maxLength) : text);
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
  return (
    <TextInput
      {...rest}
      style={[styles.input, style]}
      ref={input}
      maxLength={maxLength}
      value={unfinished ?? value}
      onChangeText={(text) => (composing.current ? setUnfinished(text) : onChangeText?.(text))}
    />
  );
}

// Android adds a padding, which cuts off the text in an input of fixed height.
const styles = StyleSheet.create({ input: { padding: 0 } });
