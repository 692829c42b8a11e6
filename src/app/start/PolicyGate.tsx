import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store';
import { splash } from '@/platform/splash';
import { AppContainer } from './AppContainer';
import { PrivacyConsent } from './PrivacyConsent';

/** Renders nothing of the app until the privacy policy is accepted. */
export function PolicyGate() {
  const accepted = useSelector((state: RootState) => state.other.isReadPolicy);
  useEffect(() => splash.hide(), []);
  return accepted ? <AppContainer /> : <PrivacyConsent />;
}
