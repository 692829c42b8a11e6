import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import type { Wire } from '@/core/types';
import { loadNewVersion } from '@/platform/newVersion';
// This file comes with the first download: it imports no lists and no pictures.
import { LoadingScreen, UnavailableScreen } from './plainScreens';

type Load<Props = Wire> = () => Promise<ComponentType<Props>>;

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
  const isDue = !Component && !failed;
  useEffect(() => {
    if (!isDue) return;
    fetchComponent(load).then(
      (component) => setComponent(() => component),
      (error) => {
        console.warn('A part of the app could not be fetched', error);
        setFailed(true);
        void loadNewVersion();
      },
    );
  }, [load, isDue]);

  if (Component) return <Component {...props} />;
  return failed ? <UnavailableScreen reason="unfetched" onPress={() => setFailed(false)} /> : waiting;
}

/** The door to a heavy component: its code is fetched when it is first drawn. Call it at the top of a module. */
export const later =
  <Given extends object>(load: Load<Given>, waiting: ReactNode = null) =>
  (props: Given) => <Fetched load={load} props={props} waiting={waiting} />;
