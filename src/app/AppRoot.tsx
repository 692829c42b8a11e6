import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { Provider } from 'react-redux';
import { BehindLayers, DialogHost, toast } from '@/common/dialog';
import { type AppStore, configureStore } from '@/core/store';
import { setStoreInstance } from '@/core/store/instance';
import { dropSavedState } from '@/core/store/persistence';
import { setTextLocale } from '@/core/text';
import { deviceLocale } from '@/platform/locale';
import { pressBySpaceBar } from '@/platform/spaceBar';
import { splash } from '@/platform/splash';
import { onUncaughtError } from '@/platform/uncaught';
import { watchBrowserBack } from './browserBack';
import { PhoneColumn } from './PhoneColumn';
import { ScreenGuard } from './ScreenGuard';
import { handleError } from './start/handleError';
import { PolicyGate } from './start/PolicyGate';

splash.keep();
onUncaughtError(handleError);

// Starts here, not in the component, so that the saved state is read while the other modules are still loading.
const restored = new Promise<AppStore>((resolve) => {
  const store = configureStore(
    () => resolve(store),
    () => toast('本机无法保存登录状态和草稿，请检查存储空间'),
  );
  setStoreInstance(store);
});

const installDevTools = async () => (await import('./devTools')).installDevTools();

/** Renders nothing until the saved state is restored: the splash screen covers that time. */
export function AppRoot() {
  const [store, setStore] = useState<AppStore>();
  useEffect(() => {
    restored.then((ready) => {
      const { locale } = ready.getState().user;
      setTextLocale(locale || deviceLocale() || 'zh-CN');
      setStore(ready);
    });
    watchBrowserBack();
    pressBySpaceBar();
    if (__DEV__) installDevTools();
    // The benchmark measures the start without these tools, and installs them afterwards.
    else if (process.env.EXPO_PUBLIC_BENCH) Object.assign(globalThis, { installDevTools });
  }, []);
  if (!store) return null;
  return (
    <Provider store={store as never}>
      {/* First, so that a screen's own StatusBar overrides it. */}
      <StatusBar style="dark" />
      <PhoneColumn>
        <ScreenGuard onReset={dropSavedState}>
          <BehindLayers>
            <PolicyGate />
          </BehindLayers>
          <DialogHost />
        </ScreenGuard>
      </PhoneColumn>
    </Provider>
  );
}
