import type { ReactNode } from 'react';
import { Keyboard } from 'react-native';
import { signal } from '@/core/signal';

/** Something shown over the screens. Later layers cover earlier ones, and dialogs cover all overlays. */
export interface Layer {
  id: number;
  level: 'overlay' | 'dialog';
  /** Where the opening animation starts. 'full' covers the whole screen, so nothing is dimmed. */
  from: 'center' | 'bottom' | 'right' | 'full';
  content: ReactNode;
  /** Called for the back key, the Escape key and, with `tapOutside`, a tap on the dimmed background. */
  onBack?: () => void;
  tapOutside?: boolean;
  /** For screen readers. */
  label?: string;
  /** The layer is closed, and only rendered until its animation ends. */
  leaving?: boolean;
  /** The layer is hidden while another screen covers its own one. It keeps what was typed. */
  away?: boolean;
}

let layers: readonly Layer[] = [];
let lastId = 0;
let lastClosed = 0;
const { tell, watch } = signal();
export const watchLayers = watch;

function change(next: readonly Layer[]) {
  layers = next;
  tell();
}

export const openLayers = () => layers;

/** The id of the layer that was closed last; 0 before the first. */
export const lastClosedLayer = () => lastClosed;

/** Whether the user sees the layer. */
export const isShown = ({ leaving, away }: Layer) => !leaving && !away;

/** Whether a picker, viewer or dialog covers the screen. */
export const isCovered = () => layers.some(isShown);

/** Whether an overlay waits for the user's return to an earlier screen, with what was typed. */
export const isOneAway = () => layers.some(({ leaving, away }) => away && !leaving);

/** Whether a dialog waits for an answer. */
export const isAsking = () => layers.some((layer) => layer.level === 'dialog' && isShown(layer));

/** The id of the top layer, if any is open. */
export const topLayer = () => layers.findLast(isShown)?.id;

export const newLayerId = () => ++lastId;

/** Opens the layer, or updates the open one with the same id. */
export function putLayer(layer: Layer) {
  const open = layers.some(({ id }) => id === layer.id);
  // Before the layer is rendered, since one of its fields may take the focus.
  if (!open) Keyboard.dismiss();
  change(
    open
      ? layers.map((old) => (old.id === layer.id ? layer : old))
      : [...layers, layer].sort((a, b) => Number(a.level === 'dialog') - Number(b.level === 'dialog')),
  );
}

export function closeLayer(id: number) {
  if (!layers.some((layer) => layer.id === id && !layer.leaving)) return;
  lastClosed = id;
  change(layers.map((layer) => (layer.id === id ? { ...layer, leaving: true } : layer)));
}

/** Removes a closed layer after its animation. */
export function dropLayer(id: number) {
  change(layers.filter((layer) => layer.id !== id));
}

/** Called after a logout. The promises of these layers never resolve, so that nothing continues for the next user. */
export function closeAllLayers() {
  if (layers.length) change(layers.map((layer) => ({ ...layer, leaving: true })));
}
