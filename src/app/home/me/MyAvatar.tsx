/*
 * Shows the user's own profile picture over the page, with a button below to replace it. The
 * component holds no state: the picture comes from the profile in the store, so a change there
 * redraws it.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { QKButton } from '@/common/controls';
import { pictureOf, publicStyle, QKColors, space } from '@/common/theme';
import type { RootState } from '@/core/store';
import { loadable } from '@/platform/links';
import { changeOwnPicture } from './ownPicture';

export function MyAvatar() {
  const user = useSelector((state: RootState) => state.user.userInfo);
  // With || an empty icon_large falls back to icon too, which ?? would not do. If both are empty
  // or missing, the default picture is shown.
  const address = user?.icon_large || user?.icon;
  return (
    <View style={styles.page}>
      <Image
        source={address ? { uri: loadable(address) } : pictureOf('icons.defautUser')}
        style={styles.picture}
        contentFit="contain"
        accessibilityLabel="我的头像"
      />
      <View style={[styles.bar, publicStyle.block_submit]}>
        <QKButton caption="上传头像" onPress={changeOwnPicture} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  picture: { flex: 1 },
  bar: { paddingTop: space.s, paddingHorizontal: 13 },
});
