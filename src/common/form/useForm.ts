import { useRef, useState } from 'react';
import { type Confirmation, isSending, type Sendable, toastShort } from '@/common/dialog';
import { mayDiscard, type Saving, useSave, useSingleFlight, useUnsaved } from '@/common/hooks';
import type { Outcome } from '@/core/reply';
import { QKI18n } from '@/core/text';
import { differs } from '@/core/utils/values';
import { useValues } from './useValues';

type Name<Values> = keyof Values & string;

/** What keeps a form from being saved: a text, or the field that it is about and the text. */
export type Problem<Values> = string | readonly [field: Name<Values>, text: string];

export interface FormOptions<Values> extends Omit<Saving, 'question' | 'save' | 'saved'> {
  start: Values | (() => Values);
  /** The first problem, if there is one. It is said in a toast and stays under its field until it is mended. */
  missing?: (values: Values) => Problem<Values> | undefined | false;
  question?: (values: Values) => Confirmation | undefined | false;
  save: (values: Values) => Sendable | undefined;
  /** Tells the opener. The form then closes, unless it `stays`. */
  saved?: (reply: Outcome, values: Values) => void;
  /** Leaving loses nothing and needs no question: what was entered waits for the next visit. */
  waits?: (values: Values) => boolean;
  /** It doesn't close after a success: `saved` leads on, or it can be sent `again`. */
  stays?: boolean;
  /** For a form that lies over its screen: takes it away. A form that is a screen closes that. */
  onClose?: () => void;
}

/** The values of a form and the way to save them; `FormPage` draws its frame. */
export function useForm<Values extends object>(options: FormOptions<Values>) {
  const { start, missing, question, save, saved, waits, stays, onClose, ...saving } = options;
  const held = useValues(start);
  const { values, current, fill } = held;
  const [tried, setTried] = useState(false);
  const changed = differs(values, held.first);
  const isUnsaved = changed && !waits?.(values);
  const isSaved = useRef(false);
  const closeScreen = useUnsaved(isUnsaved, isSaved);
  const close = onClose ?? closeScreen;

  const set: typeof held.set = (changes) => {
    isSaved.current = false;
    held.set(changes);
  };

  const check = () => {
    if (options.check && !options.check()) return false;
    const problem = missing?.(current());
    setTried(Boolean(problem));
    if (problem) toastShort(QKI18n.get(typeof problem === 'string' ? problem : problem[1]));
    return !problem;
  };
  const sender = useSave({
    ...saving,
    check,
    question: () => question?.(current()),
    save: () => save(current()),
    saved: (reply) => {
      isSaved.current = true;
      fill(current());
      saved?.(reply, current());
      if (!stays) close();
    },
  });
  const [cancel] = useSingleFlight(async () => {
    if (isUnsaved && (isSending() || !(await mayDiscard()))) return;
    // Closing the form may close its screen as well, which would ask once more.
    isSaved.current = true;
    close();
  });

  const problem = tried && missing?.(values);
  const errorOf = (name: Name<Values>) =>
    typeof problem === 'object' && problem[0] === name ? QKI18n.get(problem[1]) : undefined;

  return {
    ...sender,
    ...held,
    set,
    changed,
    /** Says what is missing, for a form that has a step of its own before it saves. True when nothing is. */
    check,
    errorOf,
    /** Binds a text field: `<FormField textTitle="姓名" {...form.text('name')} />`. */
    text: (name: Name<Values>) => ({
      value: values[name] as string,
      onChangeText: (text: string) => set({ [name]: text } as Partial<Values>),
      error: errorOf(name),
    }),
    /** Leaves after a question when something would be lost; `close` leaves without. */
    cancel: () => void cancel(),
    close,
    /** What was entered no longer counts, as after the record was deleted: the screen may close without the question. */
    giveUp: () => {
      isSaved.current = true;
    },
    liesOver: Boolean(onClose),
  };
}

export type Form<Values extends object> = ReturnType<typeof useForm<Values>>;
