/*
 * Shows the logo, the name and version of the app, and a line of text, the words coming from the
 * configuration.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { env } from '@/core/config';

export const AboutUs = () => (
  <View style={styles.page}>
    <Picture name="LOGO.App_Logo" size={96} style={styles.logo} />
    <Text style={styles.name}>{`${env.appName} ${env.appVersion}`}</Text>
    <Text style={styles.line}>{env.aboutText}</Text>
  </View>
);

/**
 * `paddingBottom` replaces `padding` on that side, so the centred block is shifted by half the
 * difference between 120 and `space.xl`.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.xl,
    paddingBottom: 120,
    backgroundColor: QKColors.whiteBackground,
  },
  logo: { borderRadius: 20 },
  name: { marginTop: space.l, fontSize: 17, color: QKColors.default_color },
  line: { marginTop: space.s, fontSize: 12, lineHeight: 18, color: tone.placeholder, textAlign: 'center' },
});
