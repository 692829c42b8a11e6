import { useTypedText } from './useTypedText';

const trimmed = (text: string) => text.trim();

/**
 * For a text input of one line: reports the text without the blanks around it, which often come with a pasted name or
 * number, or whatever else `tidied` makes of it. The input shows what was typed until it is left, so that a blank can be
 * typed before the next word:
 *
 *     const name = useTrimmed(value, onChange);
 *     <TypingInput value={name.shown} onChangeText={name.change} onBlur={name.left} />
 */
export function useTrimmed(value: string, onChange?: (text: string) => void, tidied = trimmed) {
  const { shown, show, reset } = useTypedText(value);
  return {
    shown,
    change: (text: string) => {
      const reported = tidied(text);
      show(text, reported);
      onChange?.(reported);
    },
    left: reset,
  };
}
