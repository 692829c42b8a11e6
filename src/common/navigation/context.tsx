import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react';
import type { HeaderOptions, Navigation } from './types';

interface ScreenFrame {
  navigation: Navigation;
  setHeader: (options: HeaderOptions) => void;
}

const FrameContext = createContext<ScreenFrame | undefined>(undefined);

export function NavigationProvider({ frame, children }: { frame: ScreenFrame; children: ReactNode }) {
  return <FrameContext.Provider value={frame}>{children}</FrameContext.Provider>;
}

function useFrame() {
  const frame = useContext(FrameContext);
  if (!frame) throw new Error('Only a screen of the navigator, and what it shows, has a navigation');
  return frame;
}

/** The navigation of the screen that shows this component. */
export const useNavigation = () => useFrame().navigation;

/** Sets the screen's own header options; call it at each drawing with what holds now. */
export function useHeader(options: HeaderOptions) {
  const { setHeader } = useFrame();
  useLayoutEffect(() => setHeader(options));
}

/** For what is drawn outside of its screen, such as an overlay: takes the screen's navigation along. */
export function useFrameBridge() {
  const frame = useContext(FrameContext);
  return (children: ReactNode) =>
    frame ? <FrameContext.Provider value={frame}>{children}</FrameContext.Provider> : children;
}
