import { Pressable, StyleSheet, View } from 'react-native';
import { QKColors, QKWHs } from '@/common/theme';
import { type PictureEntry, thumbnailOf } from './addresses';
import { ServerPicture } from './ServerPicture';
import { showPictures } from './showPictures';

const screen = QKWHs.width_window;

/** One picture has the full width. Two or four are two per row, any other number three per row. */
function tileSize(count: number) {
  if (count === 1) return { width: screen - 26, height: (screen - 26) / 1.74 };
  const side = count === 2 || count === 4 ? (screen - 36) / 2 : Math.floor((screen - 41) / 3);
  return { width: side, height: side };
}

/** The pictures of a record. A tap opens them full screen. */
export function ImageGrid({ dataList }: { dataList: PictureEntry[] }) {
  const size = tileSize(dataList.length);
  // Keeps four pictures in two rows if the parent is wider than expected.
  const perRow = dataList.length === 4 ? { maxWidth: 2 * (size.width + 5) } : undefined;
  return (
    <View style={[styles.grid, perRow]}>
      {dataList.map((entry, index) => (
        <Pressable
          // biome-ignore lint/suspicious/noArrayIndexKey: a record can hold one picture twice
          key={index}
          role="button"
          aria-label={`图片 ${index + 1}`}
          onPress={() => showPictures(dataList, index)}
          style={[styles.tile, size, dataList.length > 1 && styles.apart]}
        >
          <ServerPicture uri={thumbnailOf(entry)} style={styles.picture} />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: { backgroundColor: QKColors.disableButton },
  apart: { marginHorizontal: 2.5, marginBottom: 5 },
  picture: { width: '100%', height: '100%' },
});
