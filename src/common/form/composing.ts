interface Handlers {
  onStart: () => void;
  onEnd: (text: string) => void;
}

/** Only browsers need this: on phones, React Native reports only finished characters. */
export const watchComposing = (_input: unknown, _handlers: Handlers) => () => {};
