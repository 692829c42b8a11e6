/*
 * Provides a page for users without an organisation, and the logout link it contains, which is
 * exported for use on other screens. Both work without props: the page takes the name from the
 * store, and the link starts the logout itself. Neither moves on to another screen afterwards.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Tap } from '@/common/controls/Tap';
import { Picture, QKColors, space } from '@/common/theme';
import { logout } from '@/core/actions/user';
import { run } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';

/** Shown to users who can't enter any organisation. */
export function NoOrganisation() {
  // Selects the name alone, so that other changes in the store don't render the page again.
  const name = useSelector((state: RootState) => state.user.name);
  // The double negation turns an empty name into false, because React Native doesn't allow a bare
  // string within a View.
  return (
    <View style={styles.page}>
      <Picture name="art.noRight" />
      {!!name && <Text style={styles.name}>{name}</Text>}
      <Text style={styles.text}>{QKI18n.get('ChooseOrgContextFailTip')}</Text>
      <LogoutLink />
    </View>
  );
}

/** The logout button of screens before the navigator. */
export const LogoutLink = () => (
  <Tap style={styles.logout} onPress={() => run(logout())}>
    <Text style={styles.logoutText}>{QKI18n.get('logout')}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    padding: space.xl,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: QKColors.whiteBackground,
  },
  name: { marginTop: space.l, fontSize: 17, color: QKColors.default_color },
  text: { marginTop: space.s, fontSize: 15, color: QKColors.default, textAlign: 'center' },
  logout: { minHeight: 44, marginTop: space.l, paddingHorizontal: space.xl, justifyContent: 'center' },
  logoutText: { fontSize: 15, color: QKColors.AppMainColor, textAlign: 'center' },
});
