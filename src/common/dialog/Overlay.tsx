import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { useFrameBridge } from '@/common/navigation/context';
import { ask, type LayerOptions } from './ask';
import { closeLayer, type Layer, newLayerId, putLayer } from './layers';

interface Props {
  children: ReactNode;
  from?: Layer['from'];
  /** The back key, and a tap beside it unless `tapOutside` is false. */
  onClose?: () => void;
  tapOutside?: boolean;
  label?: string;
  /** 'dialog' lies over everything that other screens lay over theirs. */
  level?: Layer['level'];
}

/**
 * What a screen lays over everything: a sheet, a drawer, a viewer. It is open as long as it is drawn:
 * `{open && <Overlay from="bottom" onClose={close}>...</Overlay>}`. Use it instead of React Native's Modal, above which
 * no question and no toast could be seen.
 */
export function Overlay({ children, from = 'bottom', onClose, tapOutside = true, label, level = 'overlay' }: Props) {
  const [id] = useState(newLayerId);
  const inFrame = useFrameBridge();
  // Drawn anew by the host with each drawing of the owner.
  useLayoutEffect(() => {
    putLayer({ id, level, from, content: inFrame(children), onBack: onClose, tapOutside, label });
  });
  useEffect(() => () => closeLayer(id), [id]);
  return null;
}

/** An overlay from code outside of a component. It stays until `close` is called or the user leaves it. */
export const showOverlay = (draw: (close: () => void) => ReactNode, options?: LayerOptions) => {
  ask<never>(draw, options);
};
