import type { ReactNode } from 'react';
import { Keyboard } from 'react-native';

/** What lies over the screens. Later ones lie on top within their level; dialogs lie over every overlay. */
export interface Layer {
  id: number;
  level: 'overlay' | 'dialog';
  /** Where it comes in from. 'full' covers the screen and isn't dimmed around. */
  from: 'center' | 'bottom' | 'right' | 'full';
  content: ReactNode;
  /** The back key, the Escape key, and a tap on the dimmed ground where `tapOutside` is set. */
  onBack?: () => void;
  tapOutside?: boolean;
  /** What a screen reader calls it. */
  label?: string;
  /** On its way out: drawn until the animation ends, deaf to touches. */
  leaving?: boolean;
}

type Listener = () => void;

let layers: readonly Layer[] = [];
let lastId = 0;
const listeners = new Set<Listener>();

function change(next: readonly Layer[]) {
  layers = next;
  for (const listener of listeners) listener();
}

export const openLayers = () => layers;

/** Whether a picker, a viewer or a question lies over the screen. */
export const isCovered = () => layers.some(({ leaving }) => !leaving);

/** The id of what lies on top of the screen, if anything does. */
export const topLayer = () => layers.findLast(({ leaving }) => !leaving)?.id;

export function watchLayers(listener: Listener) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export const newLayerId = () => ++lastId;

/** Opens the layer, or draws the open one of that id anew. */
export function putLayer(layer: Layer) {
  const open = layers.some(({ id }) => id === layer.id);
  // Before it is drawn: a field of its own may take the focus at once.
  if (!open) Keyboard.dismiss();
  change(
    open
      ? layers.map((old) => (old.id === layer.id ? layer : old))
      : [...layers, layer].sort((a, b) => Number(a.level === 'dialog') - Number(b.level === 'dialog')),
  );
}

export function closeLayer(id: number) {
  if (layers.some((layer) => layer.id === id && !layer.leaving))
    change(layers.map((layer) => (layer.id === id ? { ...layer, leaving: true } : layer)));
}

/** The animation of a closed layer has ended. */
export function dropLayer(id: number) {
  change(layers.filter((layer) => layer.id !== id));
}

/** When a login ends. What they asked stays unanswered: whatever waited for it was the former user's. */
export function closeAllLayers() {
  if (layers.length) change(layers.map((layer) => ({ ...layer, leaving: true })));
}
