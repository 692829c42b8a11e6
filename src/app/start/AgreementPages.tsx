/*
 * Two legal documents in the same page frame, one rendered from a component of the app and the
 * other from a web address in the configuration.
 */
import { StyleSheet, View } from 'react-native';
import { Fetched } from '@/common/later';
import { QKColors, space } from '@/common/theme';
import { WebPage } from '@/common/web/WebPage';
import { env } from '@/core/config';
import { PageFrame } from './PageFrame';

/**
 * The import runs when this is called, so the long text isn't needed before someone opens the
 * agreement.
 */
const loadText = async () => (await import('./ServiceAgreementPage')).ServiceAgreementPage;

interface Props {
  /**
   * Passed on to the frame as its `onClose`.
   */
  onCallback: () => void;
}

export const RegisterAgreementPage = ({ onCallback }: Props) => (
  <PageFrame title="澄屿教育用户注册协议" onClose={onCallback}>
    <Fetched load={loadText} />
  </PageFrame>
);

export const PrivacyPolicyPage = ({ onCallback }: Props) => (
  <PageFrame onClose={onCallback}>
    <View style={styles.web}>
      <WebPage url={env.privacyURL} noCache />
    </View>
  </PageFrame>
);

const styles = StyleSheet.create({
  web: { flex: 1, paddingHorizontal: space.xs, backgroundColor: QKColors.whiteBackground },
});
