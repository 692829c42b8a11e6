/*
 * Lays the logo, the given fields and a welcome text over two decorative circles, in a page that
 * can scroll. Only the logo and the fields are in the animated view, so the keyboard lift moves
 * them and leaves the rest in place.
 */
import type { ReactNode } from 'react';
import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture, QKColors, QKWHs, space, tone } from '@/common/theme';
import { CredentialForm } from './CredentialForm';
import { useKeyboardLift } from './useKeyboardLift';

interface Props {
  children: ReactNode;
  /** How far the form moves up for the keyboard on an iPhone with a notch. */
  lift: number;
}

/** The frame of the login and registration forms: the logo above and the welcome text below. */
export function LoginFrame({ children, lift }: Props) {
  // The insets pad the content and not the screen, so that the circles still reach the edges.
  const insets = useSafeAreaInsets();
  // With "handled", a tap on a button works at once while the keyboard is open, instead of only
  // closing the keyboard.
  return (
    <View style={styles.screen}>
      <View style={[styles.circle, styles.large]} />
      <View style={[styles.circle, styles.small]} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom + space.xl }]}
      >
        <Animated.View style={useKeyboardLift(lift)}>
          <Picture name="LOGO.App_Logo" size={72} alt="澄屿教育" style={styles.logo} />
          <CredentialForm>{children}</CredentialForm>
        </Animated.View>
        <Text style={styles.welcome}>欢迎来到澄屿教育</Text>
      </ScrollView>
    </View>
  );
}

const { height_window: height, width_window: width } = QKWHs;

/**
 * The circles lie partly outside the screen, which clips them: at a width of 400 the large one
 * measures 360 and starts 180 above the top. On a high window `space-between` puts the welcome
 * text at the bottom; on a low one the page scrolls. The margin below the logo is 42 at a height
 * of 700 and stops growing at 48, from a height of 800 on.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: QKColors.whiteBackground },
  circle: { position: 'absolute', borderRadius: width, backgroundColor: tone.brandSoft },
  large: { width: width * 0.9, height: width * 0.9, top: -width * 0.45, right: -width * 0.3 },
  small: { width: width * 0.4, height: width * 0.4, top: width * 0.1, left: -width * 0.28, opacity: 0.6 },
  page: { flexGrow: 1, justifyContent: 'space-between', paddingHorizontal: space.xl },
  logo: { alignSelf: 'center', marginTop: height * 0.12, marginBottom: Math.min(48, height * 0.06) },
  welcome: { marginTop: space.xl, fontSize: 13, letterSpacing: 1, color: tone.placeholder, textAlign: 'center' },
});
