/*
 * Shows the media of a comment as a grid and opens the viewer at the pressed item. `mediaOf`
 * decides the kind of an item here as it does in the viewer. Items of unknown kind get no tile but
 * stay in the list for the viewer, so positions in the grid and in the viewer can differ. The
 * props for editing pass straight through to the grid.
 */
import { StyleSheet, View } from 'react-native';
import { PhotoGrid, type UploadProgress } from '@/common/media';
import { useNavigation } from '@/common/navigation';
import { Picture } from '@/common/theme';
import type { TeachRecordDetail } from '@/core/store/teachRecords';
import { mediaOf } from '../ViewPictures';

interface Props {
  items?: TeachRecordDetail[];
  /** All items that the viewer can page through. Default: `items`. */
  among?: TeachRecordDetail[];
  columns?: number;
  /** A single item gets the full width. */
  soloWide?: boolean;
  onRemove?: (item: TeachRecordDetail) => void;
  onAdd?: () => void;
  progress?: UploadProgress;
  waiting?: number;
}

const WIDE = 1.78;
const kindOf = (item: TeachRecordDetail) => mediaOf(item).kind;

/** The pictures, recordings and videos of a teacher's comment. A press opens the viewer. */
export function Attachments({ items = [], among, columns = 3, soloWide, ...editing }: Props) {
  const navigation = useNavigation();
  // A `detail_type` outside 1 to 3 has no kind, so the item is dropped.
  const shown = items.filter(kindOf);
  // With `onAdd` the grid is needed even when empty, to offer the button.
  if (shown.length === 0 && !editing.onAdd) return null;
  const wide = soloWide && items.length === 1;
  // The index must refer to the list that is passed on, not to `shown`: after an unknown item, the
  // first tile has index 1. In `among` the item is found by its lecture id, and the last match
  // counts.
  const open = (item: TeachRecordDetail) =>
    navigation.navigate('ViewPictures', {
      lectures: among ?? items,
      currentIndex: among
        ? among.findLastIndex((other) => other.lecture_info?.id === item.lecture_info?.id)
        : items.indexOf(item),
    });
  return (
    <PhotoGrid
      {...editing}
      photos={shown}
      columns={wide ? 1 : columns}
      aspect={wide ? WIDE : 1}
      addLabel="添加图片或视频"
      picture={(item) => (kindOf(item) === 'sound' ? undefined : item.lecture_info?.cut_image)}
      isVideo={(item) => kindOf(item) === 'video'}
      over={(item) =>
        kindOf(item) === 'sound' && (
          <View style={styles.sound} pointerEvents="none">
            <Picture name="teach.ico_audio" alt="音频" />
          </View>
        )
      }
      onPress={open}
    />
  );
}

const styles = StyleSheet.create({
  sound: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
