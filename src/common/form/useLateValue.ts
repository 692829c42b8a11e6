import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Platform, type TextInput } from 'react-native';

function selectAll(input: TextInput | null, text: string) {
  if (Platform.OS !== 'web') return input?.setSelection(0, text.length);
  const field = input as unknown as HTMLInputElement | null;
  // The field shows something else while a Chinese word is being typed.
  if (field?.value === text) field.select();
}

/**
 * Selects a value that was loaded while the user was already in the field, so that typing replaces it. Otherwise, "2000"
 * would be added to a price of 2880 that has just arrived. Text of the user's own is never selected: call the returned
 * function with what was typed, and with '' when the field is left.
 */
export function useLateValue(input: RefObject<TextInput | null>, text: string, focused: boolean) {
  const typed = useRef('');
  const changed = useEffectEvent(() => {
    if (focused && text && !typed.current) selectAll(input.current, text);
  });
  // In a layout effect, before the next key.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new text counts, not the focus
  useLayoutEffect(() => changed(), [text]);
  return (own: string) => {
    typed.current = own;
  };
}
