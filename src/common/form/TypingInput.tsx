import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { watchComposing } from './composing';

type Props = Omit<TextInputProps, 'onChangeText' | 'defaultValue'> & {
  onChangeText?: (text: string) => void;
  ref?: Ref<TextInput>;
};

/**
 * A text input that leaves an input method alone: while characters are being composed nothing is reported and no value
 * from outside gets in; the whole word is reported when it stands.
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

// Android gives an input a padding of its own, which cuts off the text where the height is fixed.
const styles = StyleSheet.create({ input: { padding: 0 } });
