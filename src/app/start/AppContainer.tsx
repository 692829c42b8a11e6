/*
 * Decides at the root what the user sees. State from the store and the turn of the advertisement
 * go into `topScreen`, whose answer selects one branch, and notices and the advertisement's web
 * page are laid over it. The login key ties the rest together: a change of it clears leftover
 * layers, and it also keys the navigator. Until start-up is ready, only a spinner is rendered.
 */
import { useCallback, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { QKLoading } from '@/common/dialog';
import { closeAllLayers } from '@/common/dialog/layers';
import { clearToast } from '@/common/dialog/Toast';
import { Fetched } from '@/common/later';
import { QKColors } from '@/common/theme';
import { takeLoginEnd } from '@/core/ajax';
import { env } from '@/core/config';
import { setJpushBadge } from '@/core/media';
import type { RootState } from '@/core/store';
import { STORE_INSTANCE } from '@/core/store/instance';
import { loginKeyOf } from '@/core/store/user';
import { QKI18n } from '@/core/text';
import { EarlyHome } from '../home/HomeFrame';
import { AdvertisementPage } from './AdvertisementPage';
import { BottomNotice } from './BottomNotice';
import { IntroGuide } from './IntroGuide';
import { LoginScreen } from './LoginScreen';
import { NoOrganisation } from './NoOrganisation';
import { loadChangeUser, loadNavigator } from './parts';
import { SplashAd } from './SplashAd';
import { topScreen } from './topScreen';
import { useAdvertisementTurn } from './useAdvertisementTurn';
import { useLoginSaved } from './useLoginSaved';
import { useSecondBackLeaves } from './useSecondBackLeaves';
import { useStartUp } from './useStartUp';

/** Removes all overlays and toasts after a login ends. A spinner would stay, since its request never settles. */
function clearScreen() {
  // Runs as an effect's cleanup, so the login state below is read from the store at that moment.
  // If another login has already taken over, the badge is left alone.
  closeAllLayers();
  clearToast();
  // Also clears the badge of the app's icon and its notifications.
  if (!STORE_INSTANCE?.getState().user.isLoggedIn) setJpushBadge();
}

/** Everything after the privacy consent: selects the screen to show, and renders what covers all of them. */
export function AppContainer() {
  const user = useSelector((state: RootState) => state.user);
  const isConnected = useSelector((state: RootState) => state.netInfo.isConnected);
  const { data: linkInfo, hide_ad } = useSelector((state: RootState) => state.other.Other_LinkInfo);
  const { currentOrgID, isLoggedIn, lastedAppVersion, userInfo } = user;
  const loginKey = loginKeyOf(user);
  useLayoutEffect(() => {
    if (!loginKey) return;
    // Another tab may have logged in before the login screen could show why the last login has ended.
    takeLoginEnd();
    // React calls this when `loginKey` changes or the container unmounts. With an empty key
    // nothing is registered, so the first login has nothing to clear.
    return clearScreen;
  }, [loginKey]);
  // Holds back the navigator: while this is false, a `top` of 'navigator' renders no screen here.
  const isSaved = useLoginSaved(loginKey);

  // Closing the notice, or its 300 seconds running out, sets this to false. It then stays hidden
  // until start-up calls the callback below, even if the connection drops again.
  const [offlineNotice, setOfflineNotice] = useState(true);
  // While this is set, the offline notice is unmounted, so its 300 seconds begin anew afterwards.
  // As a key it also remounts the back notice, giving each new press the full 0.9 seconds.
  const [backPressedAt, forgetBackPress] = useSecondBackLeaves();
  // Kept apart from `top`, so the opened page can outlast the turn of the advertisement it came
  // from.
  const [isAdvertisementOpen, openAdvertisement] = useState(false);
  const advertisement = useAdvertisementTurn();
  const ready = useStartUp(useCallback(() => setOfflineNotice(true), []));

  // Has to stay below all hooks, since React needs the same hooks in each render.
  if (!ready) return <QKLoading loading_type={0} />;
  const top = topScreen({
    appVersion: env.appVersion,
    lastedAppVersion,
    isGuanggao: advertisement.isDue,
    hide_ad,
    isLoggedIn,
    role_contexts: userInfo?.role_contexts,
    currentOrgID,
  });
  return (
    <View style={styles.page}>
      {top === 'guide' && <IntroGuide />}
      {top === 'advertisement' && (
        <SplashAd
          linkInfo={linkInfo}
          callback={advertisement.end}
          callbacking={advertisement.setShowing}
          toDetail={() => openAdvertisement(true)}
        />
      )}
      {top === 'login' && <LoginScreen />}
      {top === 'chooseOrganisation' && <Fetched load={loadChangeUser} props={{ popModal: true }} />}
      {top === 'noOrganisation' && <NoOrganisation />}
      {top === 'navigator' && isSaved && (
        <Fetched key={loginKey} load={loadNavigator} props={{ userInfo }} waiting={<EarlyHome />} />
      )}
      {isAdvertisementOpen && (
        <AdvertisementPage address={linkInfo.LinkPath ?? ''} onClose={() => openAdvertisement(false)} />
      )}
      {!isConnected && offlineNotice && !backPressedAt && (
        <BottomNotice
          text={QKI18n.get('NetConnectFailed')}
          seconds={300}
          closable
          onClose={() => setOfflineNotice(false)}
        />
      )}
      {backPressedAt > 0 && (
        <BottomNotice key={backPressedAt} text="再按一次返回键将退出应用" seconds={0.9} onClose={forgetBackPress} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: QKColors.whiteBackground } });
