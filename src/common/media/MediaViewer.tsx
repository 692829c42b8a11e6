/*
 * Puts a title bar, a counter and audio controls over `ImageViewer`, which does the swiping,
 * zooming and saving. Each item is one page: pictures are left to the viewer, and the others are
 * drawn by `OtherPage`. The viewer reports each turn, and the page number kept here decides what
 * the footer shows and what a tap does. `showMedia` opens all this as an overlay.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { showOverlay, toastShort } from '@/common/dialog';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { later } from '../later';
import { ImageViewer } from './LazyImageViewer';
import { VideoPage } from './LazyVideoPage';
import { ServerPicture } from './ServerPicture';

export interface MediaItem {
  /** Without a kind, the page is empty. */
  kind?: 'picture' | 'sound' | 'video';
  /** The URL of the picture, or of the cover of a video. */
  picture?: string;
  /** The URL of the audio or video. */
  url?: string;
}

interface Props {
  items: MediaItem[];
  /**
   * Used only for the first page shown; later changes have no effect.
   */
  index?: number;
  /**
   * Called by the back button only. A tap on a picture doesn't close the viewer.
   */
  onClose: () => void;
  /** Called for a tap on a video. By default, a player opens over the viewer. */
  onPlay?: (url: string) => void;
  title?: string;
  /** False: hides "3/7". */
  counted?: boolean;
}

const AudioPlayer = later(() => import('./players').then((m) => m.AudioPlayer));

/**
 * Opens above the viewer, so closing the player leads back to the same page.
 */
const playVideo = (url: string) =>
  showOverlay((close) => <VideoPage source={url} onClose={close} />, { from: 'full', label: '视频' });

/** Opens pictures, audio and videos full screen, one per page, starting at `index`. */
export const showMedia = (items: MediaItem[], index = 0) =>
  showOverlay((close) => <MediaViewer items={items} index={index} onClose={close} />, { from: 'full', label: '图片' });

/** Pictures, audio and videos on black, one per page. Fills its parent. */
export function MediaViewer({ items, index = 0, onClose, onPlay = playVideo, title, counted = true }: Props) {
  const insets = useSafeAreaInsets();
  // Follows the viewer through `onTurn`. An index of 9 with 7 items starts at 6; an empty list
  // gives 0, and `shown` is then undefined.
  const [place, setPlace] = useState(Math.max(0, Math.min(index, items.length - 1)));
  const shown = items[place];
  // `pageAt` returns false for a picture, which tells the viewer to render and zoom it itself.
  // `onTap` must be given even though it acts only on videos, as the viewer would otherwise take a
  // tap as a wish to close. The `key` gives each audio page a new player instead of reusing the
  // one of the page before.
  return (
    <View style={styles.page}>
      <ImageViewer
        icon={items.map((item) => item.picture ?? '')}
        currentShowIndex={place}
        pageAt={(at) => items[at]?.kind !== 'picture' && <OtherPage {...items[at]} />}
        onTurn={setPlace}
        onTap={() => shown?.kind === 'video' && onPlay(shown.url ?? '')}
        onCancel={(saved) => saved && toastShort('保存相册成功')}
      />
      <View style={[styles.head, { top: insets.top }]} pointerEvents="box-none">
        <Pressable role="button" aria-label="返回" style={styles.back} onPress={onClose}>
          <Picture name="player.icon_back" size={20} />
        </Pressable>
        {!!title && (
          <Text style={styles.title} numberOfLines={1} role="heading">
            {title}
          </Text>
        )}
      </View>
      <View style={[styles.foot, { bottom: insets.bottom + space.xl }]} pointerEvents="box-none">
        {shown?.kind === 'sound' && !!shown.url && (
          <View style={styles.band}>
            <AudioPlayer key={place} videoURL={shown.url} isStopPlay />
          </View>
        )}
        {counted && items.length > 0 && <Text style={styles.counter}>{`${place + 1}/${items.length}`}</Text>}
      </View>
    </View>
  );
}

/**
 * Only draws. The viewer's pages receive no touches, so a tap on the play icon arrives through
 * `onTap`, and the audio controls are in the footer.
 */
const OtherPage = ({ kind, picture }: MediaItem) => (
  <View style={styles.middle}>
    {kind === 'video' && !!picture && <ServerPicture uri={picture} contentFit="contain" />}
    {kind === 'video' && <Picture name="player.icon_video_play" size={64} alt="播放视频" />}
    {kind === 'sound' && <Picture name="teach.ico_audio" size={72} alt="音频" />}
  </View>
);

/**
 * The title's right margin makes up for the back button on its left, which keeps the text near the
 * middle of the screen.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.darkText },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  head: { position: 'absolute', left: 0, right: 0, flexDirection: 'row', alignItems: 'center', padding: space.s },
  back: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: tone.mask,
  },
  title: {
    flex: 1,
    marginLeft: space.s,
    marginRight: 52,
    textAlign: 'center',
    fontSize: 17,
    color: QKColors.lightText,
  },
  foot: { position: 'absolute', left: space.l, right: space.l, alignItems: 'center', gap: space.l },
  band: { alignSelf: 'stretch', borderRadius: radius.l, overflow: 'hidden' },
  counter: {
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    overflow: 'hidden',
    borderRadius: radius.l,
    backgroundColor: tone.mask,
    fontSize: 15,
    color: QKColors.lightText,
  },
});
