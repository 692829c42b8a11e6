import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { Provider } from 'react-redux';
import { DialogHost, toast } from '@/common/dialog';
import { type AppStore, configureStore } from '@/core/store';
import { setStoreInstance } from '@/core/store/instance';
import { dropSavedState } from '@/core/store/persistence';
import { setTextLocale } from '@/core/text';
import { deviceLocale } from '@/platform/locale';
import { splash } from '@/platform/splash';
import { onUncaughtError } from '@/platform/uncaught';
import { watchBrowserBack } from './browserBack';
import { PhoneColumn } from './PhoneColumn';
import { ScreenGuard } from './ScreenGuard';
import { PolicyGate } from './start/PolicyGate';
import { tellOfError } from './start/tellOfError';

splash.keep();
onUncaughtError(tellOfError);

// The saved state is read while the code of the first screen is still being run.
const restored = new Promise<AppStore>((resolve) => {
  const store = configureStore(
    () => resolve(store),
    () => toast('设备存储空间不足，登录状态和草稿暂时无法保存'),
  );
  setStoreInstance(store);
});

const installDevTools = async () => (await import('./devTools')).installDevTools();

/** Draws nothing until the saved state is back: the launch screen stays for so long. */
export function AppRoot() {
  const [store, setStore] = useState<AppStore>();
  useEffect(() => {
    restored.then((ready) => {
      const { locale } = ready.getState().user;
      setTextLocale(locale || deviceLocale() || 'zh-CN');
      setStore(ready);
    });
    watchBrowserBack();
    if (__DEV__) installDevTools();
    // A measured start is that of the real app: the tools come when the bench asks for them.
    else if (process.env.EXPO_PUBLIC_BENCH) Object.assign(globalThis, { installDevTools });
  }, []);
  if (!store) return null;
  return (
    <Provider store={store as never}>
      {/* Comes first, so that what a screen asks for lies over it. */}
      <StatusBar style="dark" />
      <PhoneColumn>
        <ScreenGuard onReset={dropSavedState}>
          <PolicyGate />
          <DialogHost />
        </ScreenGuard>
      </PhoneColumn>
    </Provider>
  );
}
