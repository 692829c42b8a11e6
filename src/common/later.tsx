import { type ComponentType, lazy, type ReactNode, Suspense } from 'react';
import { loadNewVersion } from '@/platform/newVersion';

/** A component whose code is fetched when it is first drawn; `waiting` stands in its place until then. */
export function later<Props extends object>(load: () => Promise<ComponentType<Props>>, waiting: ReactNode = null) {
  const Component = lazy(async () => {
    try {
      return { default: await load() };
    } catch (error) {
      void loadNewVersion();
      throw error;
    }
  }) as unknown as ComponentType<Props>;
  return (props: Props) => (
    <Suspense fallback={waiting}>
      <Component {...props} />
    </Suspense>
  );
}
