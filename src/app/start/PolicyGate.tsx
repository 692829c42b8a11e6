import { useLayoutEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store';
import { splash } from '@/platform/splash';
import { AppContainer } from './AppContainer';
import { PrivacyConsent } from './PrivacyConsent';

/** Renders nothing of the app until the privacy policy is accepted. */
export function PolicyGate() {
  const accepted = useSelector((state: RootState) => state.other.isReadPolicy);
  // Not in `useEffect`: it runs only after the first frame, which the launch picture would still cover.
  useLayoutEffect(() => splash.hide(), []);
  return accepted ? <AppContainer /> : <PrivacyConsent />;
}
