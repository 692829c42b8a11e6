/*
 * Shows the video page of the web micro-app under a native title, signed in with the user from the
 * store. A 'nav-to' message from the page opens the topic's detail screen, and messages of other
 * types are ignored.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { Navigation } from '@/common/navigation';
import { QKColors } from '@/common/theme';
import { MicroAppView, microAppLogin, type PageMessage } from '@/common/web';
import type { RootState } from '@/core/store';
import { TabTitle } from './TabTitle';

/** The videos, a page of the web micro-app. */
export function VideoTab({ navigation }: { navigation: Navigation<'Home'> }) {
  const userInfo = useSelector((state: RootState) => state.user.userInfo);
  const hear = ({ type, path, infoType }: PageMessage) => {
    // '/0' is appended whatever the message holds, so the path 'a/b' opens 'a/b/0'.
    if (type === 'nav-to') navigation.navigate('TopicDetail', { path: `${path}/0`, infoType });
  };
  return (
    <View style={styles.page}>
      <TabTitle title="视频" />
      <MicroAppView url={microAppLogin(userInfo, 'Information/Topic/app')} incognito={false} onMessage={hear} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: QKColors.whiteBackground } });
