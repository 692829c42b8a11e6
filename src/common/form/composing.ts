interface Handlers {
  onStart: () => void;
  onEnd: (text: string) => void;
}

/** Phones keep an input method's unfinished characters apart by themselves. */
export const watchComposing = (_input: unknown, _handlers: Handlers) => () => {};
