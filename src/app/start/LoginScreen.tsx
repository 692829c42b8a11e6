/*
 * Offers two ways to log in behind one `login` function, and opens registration, the agreements
 * and the password form from the same screen. The state of both ways is held by hooks called here,
 * so switching between them unmounts the fields but not their state. The button and the enter key
 * share `login`, which checks the agreement before it hands over to the chosen way. The overlays
 * depend on flags in this component and close when their callbacks reset them.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, type TextInput, View } from 'react-native';
import { Tap } from '@/common/controls/Tap';
import { alert, Overlay } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks/useSingleFlight';
import { QKColors, space } from '@/common/theme';
import { getAppToRegister } from '@/core/actions/other';
import { takeLoginEnd } from '@/core/ajax';
import { env } from '@/core/config';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { PrivacyPolicyPage, RegisterAgreementPage } from './AgreementPages';
import { AgreementRow } from './AgreementRow';
import { LoginField, PasswordField } from './LoginField';
import { LoginFrame } from './LoginFrame';
import { MainButton } from './MainButton';
import { MobileFields } from './MobileFields';
import { loadNavigator } from './parts';
import { RegisterPanel } from './RegisterPanel';
import { SidePanels } from './SidePanels';
import { tell } from './tell';
import { UpdatePasswordForm } from './UpdatePasswordForm';
import { useAccountLogin } from './useAccountLogin';
import { useMobileLogin } from './useMobileLogin';

/**
 * The title is looked up in the texts, while `text` is shown as it is passed.
 */
const inform = (title: string, text: string) => alert(QKI18n.get(title), text, [{ text: QKI18n.get('BtnKnow') }]);

/** The login screen: with account and password, or with a code from a text message. */
export function LoginScreen() {
  const [loginByMobile, setLoginByMobile] = useState(false);
  const [readme, setReadme] = useState(false);
  // Stays false until the server has answered, and also if the request fails. Until then the
  // register link shows a message instead of the panel.
  const [isToRegister, setToRegister] = useState(false);
  const [isRegistering, setRegistering] = useState(false);
  const [showUpdatePasswordForm, setShowUpdatePasswordForm] = useState(false);
  // Undefined while no agreement is open.
  const [page, setPage] = useState<'policy' | 'agreement'>();
  // Enter in the account field moves here while the password is empty, and logs in otherwise. The
  // ref is null while the mobile fields are shown.
  const passwordField = useRef<TextInput>(null);
  // The callback only sets a flag. The password form then takes the account and the old password
  // from `byAccount`, so both must still be there when it renders.
  const byAccount = useAccountLogin(() => setShowUpdatePasswordForm(true));
  const byMobile = useMobileLogin();

  // Runs once for each time the screen is mounted, not when the user switches between the two ways
  // to log in.
  useEffect(() => {
    const whyHere = takeLoginEnd();
    if (whyHere) tell(whyHere, 5);
    // A failure is read from `ok` and not from a rejection, so there is no catch here.
    call(getAppToRegister(), QKI18n.get('loginFailed')).then(({ ok, message, data }) => {
      // An answer without data or without `Register` counts as closed.
      if (ok) setToRegister(Boolean(data?.Register));
      else tell(message);
    });
    // Preloads the next screen while the user types.
    const timer = setTimeout(() => loadNavigator().catch(() => undefined), 800);
    // Leaving the screen within 800 ms cancels the preload. Once started it runs on, and its
    // failure is ignored because nothing here uses the result.
    return () => clearTimeout(timer);
  }, []);

  // All presses and enter keys must go through this one function, or a double tap could start two
  // logins.
  const [login, isLoggingIn] = useSingleFlight(async () => {
    // The fields keep the keyboard open on enter, so it has to be closed here.
    Keyboard.dismiss();
    // Ends the attempt before anything is sent. What the user typed stays.
    if (!readme) return tell('请勾选”我已阅读并同意隐私协议和用户协议“', 1);
    // The result is returned so that this call lasts as long as the chosen login, and the button
    // stays busy until then.
    return loginByMobile ? byMobile.login() : byAccount.login();
  });
  const register = () => {
    if (isToRegister) return setRegistering(true);
    inform('注册', `暂时未开放注册，请联系总部系统管理员 联系电话：${env.supportPhone}`);
  };
  // Only tells the user whom to ask; a password can't be reset from here.
  const explainPassword = () =>
    inform(
      '忘记密码？',
      `如果您是总部用户或盟校的校长，请联系总部信息化负责人重置密码，联系电话：${env.supportPhone}；如果您是盟校的教师用户，请联系贵校信息化负责人为您进行重置密码。`,
    );

  const link = (text: string, onPress: () => void) => (
    <Tap hitSlop={4} style={styles.link} onPress={onPress}>
      <Text style={styles.linkText}>{text}</Text>
    </Tap>
  );
  return (
    <View style={styles.screen}>
      <SidePanels showsSecond={isRegistering}>
        <LoginFrame lift={48}>
          {loginByMobile ? (
            <MobileFields mobile={byMobile} onSubmit={login} />
          ) : (
            <>
              <LoginField
                icon="icons.account_number"
                placeholder={QKI18n.get('account_tips')}
                value={byAccount.account}
                onChangeText={byAccount.setAccount}
                maxLength={50}
                autoComplete="username"
                textContentType="username"
                onSubmitEditing={() => (byAccount.password ? login() : passwordField.current?.focus())}
              />
              <PasswordField
                ref={passwordField}
                icon="icons.password"
                placeholder={QKI18n.get('password_tips')}
                value={byAccount.password}
                onChangeText={byAccount.setPassword}
                autoComplete="current-password"
                textContentType="password"
                onSubmitEditing={login}
              />
            </>
          )}
          <AgreementRow checked={readme} onChange={setReadme} onOpen={setPage} />
          <MainButton title={QKI18n.get('login')} busy={isLoggingIn} onPress={login} />
          <View style={styles.links}>
            {link(QKI18n.get(loginByMobile ? 'account_login_title' : 'mobile_login_title'), () =>
              setLoginByMobile(!loginByMobile),
            )}
            {link(QKI18n.get('register'), register)}
            <View style={styles.gap} />
            {link('忘记密码？', explainPassword)}
          </View>
        </LoginFrame>
        <RegisterPanel onCallback={() => setRegistering(false)} />
      </SidePanels>
      {page && (
        <Overlay from="full" label={page === 'policy' ? '隐私协议' : '用户协议'} onClose={() => setPage(undefined)}>
          {page === 'policy' ? (
            <PrivacyPolicyPage onCallback={() => setPage(undefined)} />
          ) : (
            <RegisterAgreementPage onCallback={() => setPage(undefined)} />
          )}
        </Overlay>
      )}
      {showUpdatePasswordForm && (
        <UpdatePasswordForm
          account={byAccount.account}
          oldpassword={byAccount.password}
          closeUpdatePasswordForm={() => setShowUpdatePasswordForm(false)}
        />
      )}
    </View>
  );
}

/**
 * The negative margin of the row equals the padding of a link, so the first text lines up with the
 * fields while its touch area reaches further out. `gap` takes the free width and pushes the last
 * link to the right.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  links: { flexDirection: 'row', marginTop: space.s, marginHorizontal: -space.s },
  link: { minHeight: 44, paddingHorizontal: space.s, justifyContent: 'center' },
  linkText: { fontSize: 14, color: QKColors.default },
  gap: { flex: 1 },
});
