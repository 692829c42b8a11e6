/*
 * Asks for consent and lets the user read both documents first. Agreeing only dispatches an
 * action: `PolicyGate` replaces this screen once `isReadPolicy` is set in the store. Refusing and
 * the back key open the same dialog, and its result goes through `answer`. If the app can't be
 * left, a farewell screen takes over until the user returns.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Platform, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls/Tap';
import { PermissionDialog } from '@/common/dialog';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { readPolicy } from '@/core/actions/other';
import { STORE_INSTANCE } from '@/core/store/instance';
import { onForeground } from '@/platform/appState';
import { leaveApp, onBackKey } from '@/platform/backKey';
import { PrivacyPolicyPage, RegisterAgreementPage } from './AgreementPages';

/** The privacy policy, which new users must accept. */
export function PrivacyConsent() {
  // Undefined shows the consent text itself. The documents replace it instead of covering it.
  const [page, setPage] = useState<'agreement' | 'policy'>();
  const [isLeaving, setLeaving] = useState(false);
  const [hasLeft, setLeft] = useState(false);
  // What `onBackKey` returns becomes the cleanup, so the listener goes away with this component.
  useEffect(
    () =>
      onBackKey(() => {
        setLeaving(true);
        // Marks the key as handled, so that the app asks before it closes.
        return true;
      }),
    [],
  );

  // Serves as both callbacks of the dialog. Anything but "exit", including no value at all, just
  // closes the dialog.
  const answer = (choice?: 'exit' | 'cancel') => {
    // Comes first, so that the dialog isn't still open when the user comes back to the app.
    setLeaving(false);
    // `leaveApp` is only called for "exit". A false result means that the app is still running,
    // and only then is the farewell needed.
    if (choice === 'exit' && !leaveApp()) setLeft(true);
  };
  // The app can't close itself everywhere: then it ends with a final screen.
  if (hasLeft) return <Goodbye onReturn={() => setLeft(false)} />;
  // The dialog is a sibling of the content, so the back key can show it above an open document
  // too.
  return (
    <View style={styles.screen}>
      {page === 'policy' ? (
        <PrivacyPolicyPage onCallback={() => setPage(undefined)} />
      ) : page === 'agreement' ? (
        <RegisterAgreementPage onCallback={() => setPage(undefined)} />
      ) : (
        <ScrollView contentContainerStyle={styles.middle}>
          <Picture name="LOGO.App_Logo" size={64} style={styles.logo} />
          <View style={styles.card}>
            <Text style={styles.title} role="heading">
              澄屿教育用户隐私权保护政策
            </Text>
            <Text style={styles.text}>
              感谢您信任并使用【澄屿教育】，您使用“澄屿教育APP”服务之前，请仔细阅读
              <Text role="link" style={styles.link} onPress={() => setPage('agreement')}>
                《澄屿教育用户注册协议》
              </Text>
              ，
              <Text role="link" style={styles.link} onPress={() => setPage('policy')}>
                《澄屿教育用户隐私权保护政策》
              </Text>
              ，我们将严格按照您同意的各项条款使用您的个人信息，以便为您提供更好的服务。
            </Text>
            <Text style={styles.text}>
              如您同意此政策，请点击“同意并继续”开始使用澄屿教育APP提供的服务，我们将竭力保证您的个人信息安全。
            </Text>
            <Tap style={styles.agree} onPress={() => STORE_INSTANCE?.dispatch(readPolicy())}>
              <Text style={styles.agreeText}>同意并继续</Text>
            </Tap>
            <Tap style={styles.refuse} onPress={() => setLeaving(true)}>
              <Text style={styles.refuseText}>不同意并退出</Text>
            </Tap>
          </View>
        </ScrollView>
      )}
      {isLeaving && <PermissionDialog type={6} callback={answer} hideDialog={answer} />}
    </View>
  );
}

/** On a phone, `onReturn` is called when the user opens the app again, which may not have ended in between. */
function Goodbye({ onReturn }: { onReturn: () => void }) {
  // The parent passes a new function on each render. The effect event calls the latest one, so the
  // listener below needn't be registered again.
  const returned = useEffectEvent(onReturn);
  // In a browser nothing is registered and the farewell stays, since its text tells the user to
  // close the page.
  useEffect(() => (Platform.OS === 'web' ? undefined : onForeground(() => returned())), []);
  return (
    <View style={[styles.screen, styles.middle]}>
      <Picture name="LOGO.App_Logo" size={64} style={styles.logo} />
      <Text style={styles.title}>您已退出澄屿教育</Text>
      <Text style={styles.text}>现在可以关闭此页面</Text>
    </View>
  );
}

/**
 * `middle` styles both the scroll content and the plain farewell view. With `flexGrow` short
 * content fills the height and is centred, while long content can still scroll.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: QKColors.whiteBackground },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl },
  logo: { marginBottom: space.xl },
  card: {
    alignSelf: 'stretch',
    padding: space.xl,
    gap: space.m,
    borderWidth: 1,
    borderColor: QKColors.splitlineColor,
    borderRadius: radius.l,
  },
  title: { fontSize: 17, fontWeight: 'bold', textAlign: 'center', color: QKColors.default_color },
  text: { fontSize: 14, lineHeight: 24, color: QKColors.default },
  link: { color: tone.link },
  agree: {
    height: 48,
    marginTop: space.s,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: QKColors.AppMainColor,
  },
  agreeText: { color: QKColors.lightText, fontSize: 16, fontWeight: '500' },
  refuse: { height: 44, alignItems: 'center', justifyContent: 'center' },
  refuseText: { color: tone.placeholder, fontSize: 14 },
});
