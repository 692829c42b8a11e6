import { useEffect, useState } from 'react';
import { Provider } from 'react-redux';
import { DialogHost } from '@/common/dialog';
import { type AppStore, configureStore } from '@/core/store';
import { setStoreInstance } from '@/core/store/instance';
import { watchBrowserBack } from './browserBack';
import { Navigator } from './Navigator';

export function AppRoot() {
  const [store, setStore] = useState<AppStore>();
  useEffect(() => {
    const created = configureStore(() => setStore(created));
    setStoreInstance(created);
    watchBrowserBack();
    if (__DEV__) import('./devTools').then((tools) => tools.installDevTools());
  }, []);
  if (!store) return null;
  return (
    <Provider store={store as never}>
      <Navigator />
      <DialogHost />
    </Provider>
  );
}
