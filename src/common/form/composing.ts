export interface Handlers {
  onStart: () => void;
  onEnd: (text: string) => void;
  /** Something didn't fit. */
  onRefused: () => void;
  /** The text without what the field would remove from it. */
  plainOf: (text: string) => string;
}

/** Only browsers need this: on phones, typing pinyin isn't interrupted when each change updates the field's value. */
export const watchComposing = (_input: unknown, _handlers: Handlers) => () => {};
