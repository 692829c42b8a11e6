import { useEffect, useEffectEvent, useState } from 'react';

interface Typed {
  text: string;
  /** What `onChangeText` was given. Absent while an input method composes a word, which isn't reported. */
  reported?: string;
  /** What `value` may still be until the reported text has arrived there. Then it is empty. */
  earlier: readonly (string | undefined)[];
  /** Called when the field shows `value` again because the text was too long. */
  onTooLong?: () => void;
}

/** For how many ms a `value` that hasn't changed may be late. After that, the change was refused. */
const LATE = 500;
/** How many ms there are to choose a Chinese word for letters that are too long. */
const CHOICE = 3000;

/**
 * What a text field shows, `shown`: whatever was typed into it last, until `value` becomes something else than was
 * reported of it. In an overlay `value` is one render late, and a field that showed the old text in between would end the
 * word that an input method is composing, so that no Chinese could be typed on a phone. In browsers, the cursor would
 * jump to the end.
 */
export function useTypedText(value: string | undefined) {
  const [typed, setTyped] = useState<Typed>();
  const hasArrived = typed !== undefined && typed.reported === value;
  const isLate = !hasArrived && !!typed?.earlier.length;
  if (hasArrived && typed.earlier.length) setTyped({ ...typed, earlier: [] });
  const reset = () => {
    setTyped(undefined);
    typed?.onTooLong?.();
  };
  const timeIsUp = useEffectEvent(reset);
  useEffect(() => {
    if (!isLate && !typed?.onTooLong) return;
    const timer = setTimeout(() => timeIsUp(), isLate ? LATE : CHOICE);
    return () => clearTimeout(timer);
  }, [isLate, typed]);

  const isOwn = typed && (typed.reported === undefined || hasArrived || typed.earlier.includes(value));
  return {
    shown: isOwn && value !== undefined ? typed.text : value,
    /** Shows `text`, of which `reported` was given to `onChangeText`. */
    show: (text: string, reported?: string, onTooLong?: () => void) =>
      setTyped((last) => {
        const earlier = last?.earlier.length ? [...last.earlier, last.reported] : [value];
        return { text, reported, onTooLong, earlier: reported === undefined ? [] : earlier };
      }),
    /** Shows `value` again. */
    reset,
  };
}
