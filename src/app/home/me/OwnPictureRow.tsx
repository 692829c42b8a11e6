import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { showPictures } from '@/common/media';
import { Picture, pictureOf, publicStyle, QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { loadable } from '@/platform/links';
import { changeOwnPicture } from './ownPicture';

/** The profile picture. A tap on it opens it full screen; a tap on the rest of the row replaces it. */
export const OwnPictureRow = ({ picture }: { picture?: string }) => (
  <View>
    <Tap aria-label="头像" onPress={changeOwnPicture} row style={styles.row}>
      <Text style={styles.text}>头像</Text>
      <Picture name="icons.extra" style={publicStyle.extra} />
    </Tap>
    <Tap
      aria-label={QKI18n.get(picture ? '查看头像' : '上传头像')}
      onPress={() => (picture ? showPictures(picture) : changeOwnPicture())}
      style={styles.place}
    >
      <Image
        accessibilityLabel=""
        source={picture ? { uri: loadable(picture) } : (pictureOf('icons.defautUser') as number)}
        style={styles.picture}
        contentFit="cover"
      />
    </Tap>
  </View>
);

const styles = StyleSheet.create({
  row: {
    height: 80,
    paddingHorizontal: space.l,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: QKColors.whiteBackground,
  },
  text: { flex: 1, fontSize: 15, color: QKColors.default_color },
  // Beside the row, not in it, since buttons can't be nested.
  place: { position: 'absolute', right: 40, top: 10 },
  picture: { width: 60, height: 60, borderRadius: 30, backgroundColor: tone.field },
});
