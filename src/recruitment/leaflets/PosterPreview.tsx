/*
 * Shows a share's poster thumbnail in an overlay and downloads the poster itself after a long
 * press. A successful download closes the overlay, while a failed one leaves it open for another
 * try.
 */
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { CloseDisc, Tap } from '@/common/controls';
import { actionSheet, Overlay, toastShort, toastSuccess } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { askPermission } from '@/common/media';
import { QKColors, QKWHs, radius, space, tone } from '@/common/theme';
import { androidDownloadPic } from '@/core/downloads';
import { withoutQuery } from '@/core/utils/strings';
import { loadable } from '@/platform/links';
import type { ShareDetail } from './leaflet';

/** The poster for a share; a long press saves it to the album. */
export function PosterPreview({ item, onClose }: { item: ShareDetail; onClose: () => void }) {
  // Starts as true without a thumbnail path, so the image is never mounted without an address. A
  // load error sets it later and nothing resets it, but the share list mounts a new preview for
  // each opening.
  const [broken, setBroken] = useState(!item.ThumbnailPosterPath);
  const [save] = useSingleFlight(async () => {
    // Index 0 is the save option; any other result ends here. The permission is requested only
    // after that choice, because `||` stops at the first true condition.
    if ((await actionSheet({ options: ['保存相册', '取消'] })) !== 0 || !(await askPermission('storage'))) return;
    // Downloads `PosterPath`, not the thumbnail on screen, and leaves out its query part.
    const address = withoutQuery(item.PosterPath ?? '');
    await androidDownloadPic(address, ({ is_success }) => {
      if (!is_success) return toastShort('保存失败！');
      onClose();
      toastSuccess('保存成功');
    });
  });
  return (
    <Overlay from="center" label="海报" onClose={onClose}>
      <View style={styles.window}>
        <Text style={styles.tip}>长按可保存海报</Text>
        <Tap aria-label="保存海报" style={styles.frame} onLongPress={save}>
          {broken ? (
            <Text style={styles.broken}>海报加载失败，请重新打开</Text>
          ) : (
            <Image
              source={{ uri: loadable(item.ThumbnailPosterPath) }}
              style={styles.poster}
              resizeMode="contain"
              onError={() => setBroken(true)}
            />
          )}
        </Tap>
        <CloseDisc onPress={onClose} />
      </View>
    </Overlay>
  );
}

/**
 * Scales with the window: 375 wide gives a poster of 232 by about 331, from the ratio 0.7.
 */
const width = (QKWHs.width_window * 232) / 375;

/**
 * The error text has a line height equal to the poster's height, which centres it and keeps the
 * frame the same size. This needs a text of one line: its 12 characters at size 14 take about 168
 * of 232.
 */
const styles = StyleSheet.create({
  window: { alignItems: 'center', gap: space.l },
  tip: {
    overflow: 'hidden',
    paddingHorizontal: space.m,
    borderRadius: 14,
    fontSize: 15,
    lineHeight: 28,
    color: QKColors.lightText,
    backgroundColor: tone.mask,
  },
  frame: { padding: space.s, borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  poster: { width, height: width / 0.7 },
  broken: { width, fontSize: 14, lineHeight: width / 0.7, textAlign: 'center', color: tone.placeholder },
});
