import type { ComponentProps } from 'react';
import { plainPerson } from '@/core/entered';
import { TypingInput } from './TypingInput';
import { useTypedText } from './useTypedText';

interface Props extends ComponentProps<typeof TypingInput> {
  /** Names a person or has a telephone or card number: reported as lists have it, without needless blanks. */
  isPerson?: boolean;
}

/**
 * A `TypingInput` for a line, such as a name, a title or a search: it reports the text without the blanks around it, which
 * often come with what is pasted. It shows what was typed until it is left, so that a blank can be typed before the next
 * word. Passwords, comments and messages must stay as they were typed: they need a `TypingInput`.
 */
export function LineInput({ value = '', isPerson, onChangeText, onBlur, ...input }: Props) {
  const { shown, show, reset } = useTypedText(value);
  const change = (typed: string) => {
    // Pasted text may have several lines.
    const line = typed.replaceAll('\n', ' ');
    const reported = isPerson ? plainPerson(line) : line.trim();
    show(line, reported);
    onChangeText?.(reported);
  };
  return (
    <TypingInput
      {...input}
      value={shown}
      onChangeText={change}
      onBlur={(event) => {
        reset();
        onBlur?.(event);
      }}
    />
  );
}
