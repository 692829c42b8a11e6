import { createContext, type ReactNode, useContext, useEffect, useLayoutEffect, useState } from 'react';
import type { HeaderOptions, Navigation } from './types';

interface ScreenFrame {
  navigation: Navigation;
  /** The title given by the route. */
  title?: string;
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

/** The same for controls that are also used outside of a screen. */
export const useNavigationIfAny = () => useContext(FrameContext)?.navigation;

/** False while another screen covers the one with this component. */
export function useIsSeen() {
  const navigation = useNavigationIfAny();
  const [isSeen, setSeen] = useState(true);
  useEffect(() => {
    const seen = navigation?.addListener('didFocus', () => setSeen(true));
    const covered = navigation?.addListener('willBlur', () => setSeen(false));
    return () => {
      seen?.remove();
      covered?.remove();
    };
  }, [navigation]);
  return isSeen;
}

export const useRouteTitle = () => useFrame().title;

/** Sets the screen's header options. They are updated with every render and removed when the caller unmounts. */
export function useHeader(options: HeaderOptions) {
  const { setHeader } = useFrame();
  useLayoutEffect(() => {
    setHeader(options);
  });
  useLayoutEffect(() => () => void setHeader({}), [setHeader]);
}

/** Provides the screen's navigation to children that are rendered outside of it, such as an overlay. */
export function useFrameBridge() {
  const frame = useContext(FrameContext);
  return (children: ReactNode) =>
    frame ? <FrameContext.Provider value={frame}>{children}</FrameContext.Provider> : children;
}
