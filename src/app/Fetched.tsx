import { type ComponentType, type ReactNode, useCallback, useEffect, useState } from 'react';
import type { Wire } from '@/core/types';
import { loadNewVersion } from '@/platform/newVersion';
import { LoadingScreen, UnavailableScreen } from './plainScreens';

type Load = () => Promise<ComponentType<Wire>>;

// What was shown once opens without a moment of loading the next time.
const loaded = new WeakMap<Load, ComponentType<Wire>>();

/** Fetches the code of a component: what is there before it is needed is drawn at once. */
export async function fetchComponent(load: Load) {
  const component = await load();
  loaded.set(load, component);
  return component;
}

interface Props {
  /** Always the same function for the same component. */
  load: Load;
  props?: Wire;
  /** What stands in its place meanwhile. */
  waiting?: ReactNode;
}

/** Draws a component whose code is fetched first, with a way to try again when that fails. */
export function Fetched({ load, props, waiting = <LoadingScreen /> }: Props) {
  const [Component, setComponent] = useState<ComponentType<Wire> | undefined>(() => loaded.get(load));
  const [failed, setFailed] = useState(false);
  const fetch = useCallback(() => {
    setFailed(false);
    fetchComponent(load).then(
      (component) => setComponent(() => component),
      (error) => {
        console.warn('A part of the app could not be fetched', error);
        setFailed(true);
        void loadNewVersion();
      },
    );
  }, [load]);
  useEffect(() => {
    if (!loaded.has(load)) fetch();
  }, [load, fetch]);

  if (Component) return <Component {...props} />;
  return failed ? <UnavailableScreen reason="unfetched" onPress={fetch} /> : waiting;
}
