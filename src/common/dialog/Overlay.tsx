import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { useFrameBridge } from '@/common/navigation/context';
import { ask, type LayerOptions } from './ask';
import { closeLayer, type Layer, newLayerId, putLayer } from './layers';

interface Props {
  children: ReactNode;
  from?: Layer['from'];
  /** Called for the back key, and for a tap beside the overlay unless `tapOutside` is false. */
  onClose?: () => void;
  tapOutside?: boolean;
  /** Hides it for a while, with all that was typed. `!useIsSeen()` if something in it opens another screen. */
  away?: boolean;
  label?: string;
  /** 'dialog' covers all overlays, even those that open later. */
  level?: Layer['level'];
}

/**
 * A sheet, drawer or viewer over everything. It is open as long as it is mounted: `{open && <Overlay from="bottom"
 * onClose={close}>...</Overlay>}`. Use it instead of React Native's Modal, which would cover our dialogs and toasts.
 */
export function Overlay({
  children,
  from = 'bottom',
  onClose,
  tapOutside = true,
  away,
  label,
  level = 'overlay',
}: Props) {
  const [id] = useState(newLayerId);
  const inFrame = useFrameBridge();
  // Without dependencies: `DialogHost` renders the new children whenever this component renders.
  useLayoutEffect(() => {
    putLayer({ id, level, from, content: inFrame(children), onBack: onClose, tapOutside, away, label });
  });
  useEffect(() => () => closeLayer(id), [id]);
  return null;
}

/** Opens an overlay from code outside of a component. It stays until `close` is called or the user leaves it. */
export const showOverlay = (draw: (close: () => void) => ReactNode, options?: LayerOptions) => {
  ask<never>(draw, options);
};
