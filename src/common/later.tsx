import { type ComponentType, createContext, lazy, type ReactNode, Suspense, use, useState } from 'react';
import { loadNewVersion } from '@/platform/newVersion';
import { Page } from './controls/Page';
import { LoadFailure } from './list/LoadFailure';

const Retry = createContext(() => {});

const Unfetched = () => (
  <Page white>
    <LoadFailure onRetry={use(Retry)} />
  </Page>
);

/**
 * A component whose code is fetched when it is first drawn; `waiting` stands in its place until then, and a way to try
 * again when it doesn't come.
 */
export function later<Props extends object>(load: () => Promise<ComponentType<Props>>, waiting: ReactNode = null) {
  const attempt = (): ComponentType<Props> =>
    lazy<ComponentType<Props>>(async () => {
      try {
        return { default: await load() };
      } catch (error) {
        console.warn('A part of the app could not be fetched', error);
        void loadNewVersion();
        // A lazy component keeps its first answer for good.
        newest = attempt();
        return { default: Unfetched };
      }
    }) as unknown as ComponentType<Props>;
  let newest = attempt();
  // biome-ignore lint/correctness/noComponentHookFactories: called once, at the top of a module
  return function Later(props: Props) {
    const [Component, setComponent] = useState(() => newest);
    return (
      <Retry value={() => setComponent(() => newest)}>
        <Suspense fallback={waiting}>
          <Component {...props} />
        </Suspense>
      </Retry>
    );
  };
}
