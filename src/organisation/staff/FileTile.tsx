import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Picture, QKColors, radius, space } from '@/common/theme';
import { QKI18n } from '@/core/text';

/** A picture or a video of a staff member. One that was just uploaded has only its two addresses. */
export interface TeacherFile {
  full_url: string;
  /** The path on the server: what a record stores. */
  relative_url: string;
  /** A small picture; null for a video without a cover. */
  full_url_simple?: string | null;
  play_url?: string;
  /** 1 and 3 pictures, 2 a video. */
  FileType?: number;
}

interface Props {
  /** Without it the tile is dark. */
  picture?: string | null;
  isVideo?: boolean;
  onPress: () => void;
  onRemove?: () => void;
}

export const FileTile = ({ picture, isVideo, onPress, onRemove }: Props) => (
  <FileCell>
    <Pressable
      role="button"
      aria-label={QKI18n.get(isVideo ? '播放视频' : '查看图片')}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
      onPress={onPress}
    >
      {!!picture && <Image source={{ uri: picture }} style={StyleSheet.absoluteFill} contentFit="cover" />}
      {isVideo && <Picture name="player.icon_video_play" size={32} />}
    </Pressable>
    {onRemove && (
      <Pressable role="button" aria-label={QKI18n.get('删除')} hitSlop={8} style={styles.remove} onPress={onRemove}>
        <Picture name="icons.small_delete" size={22} />
      </Pressable>
    )}
  </FileCell>
);

/** Files side by side, three to a row. */
export const FileGrid = ({ children }: { children: ReactNode }) => <View style={styles.grid}>{children}</View>;

export const FileCell = ({ children }: { children: ReactNode }) => <View style={styles.cell}>{children}</View>;

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -space.xs },
  cell: { width: '33.33%', aspectRatio: 1, padding: space.xs },
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: radius.m,
    backgroundColor: QKColors.textColor99,
  },
  pressed: { opacity: 0.7 },
  remove: { position: 'absolute', top: 0, right: 0, padding: 2 },
});
