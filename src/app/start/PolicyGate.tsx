import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store';
import { splash } from '@/platform/splash';
import { AppContainer } from './AppContainer';
import { PrivacyConsent } from './PrivacyConsent';

/** Nothing of the app is there before the privacy policy has been accepted. */
export function PolicyGate() {
  const accepted = useSelector((state: RootState) => state.other.isReadPolicy);
  useEffect(() => splash.hide(), []);
  return accepted ? <AppContainer /> : <PrivacyConsent />;
}
