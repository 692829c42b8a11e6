interface Handlers {
  onStart: () => void;
  onEnd: (text: string) => void;
}

/** Only browsers need this: on phones, a composition goes on while its text is reported. */
export const watchComposing = (_input: unknown, _handlers: Handlers) => () => {};
