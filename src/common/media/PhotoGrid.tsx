import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import type { Wire } from '@/core/types';
import { type PictureEntry, thumbnailOf } from './addresses';
import type { UploadProgress } from './photos';
import { ServerPicture } from './ServerPicture';
import { showPictures } from './showPictures';

export interface PhotoLook<Photo> {
  /** 4 by default. */
  columns?: number;
  /** The aspect ratio of a tile; square by default. */
  aspect?: number;
  /** Returns the URL of a photo, if it has none of the usual property names. */
  picture?: (photo: Photo) => string | undefined | null;
  isVideo?: (photo: Photo) => boolean;
  /** Rendered over a tile, such as a badge in a corner. Must be positioned absolutely. */
  over?: (photo: Photo, index: number) => ReactNode;
  /** Replaces opening the picture. */
  onPress?: (photo: Photo, index: number) => void;
  /** For screen readers; "添加图片" by default. */
  addLabel?: string;
  style?: StyleProp<ViewStyle>;
}

interface Props<Photo> extends PhotoLook<Photo> {
  photos: Photo[];
  /** Adds a remove button to each tile. */
  onRemove?: (photo: Photo) => void;
  /** Adds a last tile with a plus. */
  onAdd?: () => void;
  progress?: UploadProgress;
  /** The number of files that are uploaded later. Each has a tile. */
  waiting?: number;
}

/** A grid of photos and videos that fills its parent's width. */
export function PhotoGrid<Photo>(props: Props<Photo>) {
  const { photos, columns = 4, aspect = 1, isVideo, over, onRemove, onAdd, progress, waiting = 0 } = props;
  const { picture = (photo) => thumbnailOf(photo as PictureEntry), addLabel = '添加图片' } = props;
  const { onPress = (_, index) => showPictures(photos as PictureEntry[], index) } = props;
  const cell: StyleProp<ViewStyle> = [styles.cell, { width: `${Math.floor(10000 / columns) / 100}%` }];
  const tile = [styles.tile, { aspectRatio: aspect }];
  // In a single column, only pictures need the full height.
  const plain = [tile, columns === 1 && styles.low];
  const nameOf = (photo: Wire) => photo.name || photo.FileName || (isVideo?.(photo) ? '播放视频' : '查看图片');
  return (
    <View style={props.style}>
      <View style={styles.grid}>
        {photos.map((photo, index) => {
          const uri = picture(photo);
          const video = isVideo?.(photo);
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: a record can hold one picture twice
            <View key={`${uri} ${index}`} style={cell}>
              <View>
                <Pressable
                  role="button"
                  aria-label={nameOf(photo)}
                  onPress={() => onPress(photo, index)}
                  style={({ pressed }) => [tile, video && styles.video, pressed && styles.pressed]}
                >
                  {!!uri && <ServerPicture uri={uri} />}
                  {video && <Picture name="player.icon_video_play" size={32} />}
                </Pressable>
                {over?.(photo, index)}
                {onRemove && (
                  <Pressable role="button" aria-label="删除" onPress={() => onRemove(photo)} style={styles.remove}>
                    <View style={styles.disc}>
                      <Picture name="icons.close" size={10} style={styles.cross} />
                    </View>
                  </Pressable>
                )}
              </View>
            </View>
          );
        })}
        {progress && (
          <View style={cell}>
            <View style={plain} role="progressbar" aria-label={`${progress.count}上传中...`}>
              <ActivityIndicator color={tone.brand} />
              <Text style={styles.count}>{progress.count}</Text>
              <View style={[styles.sent, { width: `${progress.percent}%` }]} />
            </View>
          </View>
        )}
        {Array.from({ length: waiting }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: all are alike
          <View key={`waiting ${index}`} style={cell}>
            <View style={plain}>
              <Text style={styles.count}>等待上传</Text>
            </View>
          </View>
        ))}
        {onAdd && (
          <View style={cell}>
            <Pressable
              role="button"
              aria-label={addLabel}
              onPress={onAdd}
              style={({ pressed }) => [plain, styles.add, pressed && styles.pressed]}
            >
              <Picture name="icons.add" size={26} style={styles.plus} />
            </Pressable>
          </View>
        )}
      </View>
    </View>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -space.xs },
  cell: { padding: space.xs },
  tile: { ...centred, gap: space.xs, overflow: 'hidden', borderRadius: radius.m, backgroundColor: tone.field },
  low: { aspectRatio: 4 },
  video: { backgroundColor: QKColors.textColor99 },
  pressed: { opacity: 0.6 },
  remove: { position: 'absolute', top: 0, right: 0, padding: space.xs },
  disc: { ...centred, width: 20, height: 20, borderRadius: radius.round, backgroundColor: tone.mask },
  cross: { tintColor: QKColors.lightText },
  add: { borderWidth: 1, borderStyle: 'dashed', borderColor: QKColors.disableButton },
  plus: { tintColor: tone.placeholder },
  count: { fontSize: 12, color: QKColors.default },
  sent: { position: 'absolute', left: 0, bottom: 0, height: 3, backgroundColor: tone.brand },
});
