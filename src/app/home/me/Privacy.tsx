/*
 * Shows the web page at env.privacyURL inside the app, with noCache set and a small margin at the
 * sides.
 */
import { StyleSheet } from 'react-native';
import { QKColors, space } from '@/common/theme';
import { WebPage } from '@/common/web';
import { env } from '@/core/config';

export const Privacy = () => <WebPage url={env.privacyURL} noCache style={styles.page} />;

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: space.xs, backgroundColor: QKColors.whiteBackground },
});
