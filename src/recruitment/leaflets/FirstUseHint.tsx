import { useEffect, useState } from 'react';
// biome-ignore lint/style/noRestrictedImports: the dimmed background must not fade when it is pressed
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Tap } from '@/common/controls';
import { Overlay } from '@/common/dialog';
import { BAR_HEIGHT } from '@/common/header';
import { BELOW_APP, grown, Picture, type PictureName, QKColors, QKWHs, radius, space, tone } from '@/common/theme';
import { vault } from '@/platform/vault';

export interface HintStep {
  /** The centre of the explained control, measured from the right edge and from the bottom of the top bar. */
  right: number;
  top: number;
  /** The icons of that control, drawn again above the dark background. */
  icons?: PictureName[];
  text?: string;
  guide: PictureName;
  /** The side on which the guide's arrow points up. */
  arrow?: 'left' | 'right';
}

/** The position of a button in the top bar, counted from the right: 0 is the last one, 0.5 is between the last two. */
export const atBarButton = (place: number) => ({ right: 26 + 44 * place, top: -BAR_HEIGHT / 2 });

const GUIDE = { width: 240, height: 88, arrow: { left: 0.15, right: 0.85 } };
const PILL_HEIGHT = 36;

interface Props {
  storageKey: string;
  steps: HintStep[];
  maskCloses?: boolean;
}

/** Explains controls one after the other. It no longer appears once the user has finished it on this device. */
export function FirstUseHint({ storageKey, steps, maskCloses }: Props) {
  const statusBar = useSafeAreaInsets().top;
  const [isYindaoShow, setYindaoShow] = useState(false);
  const [yindaostep, setYindaostep] = useState(1);
  useEffect(() => {
    vault.read(storageKey).then((seen) => setYindaoShow(seen === null), console.warn);
  }, [storageKey]);
  if (!isYindaoShow) return null;

  const close = () => setYindaoShow(false);
  const onIkown = () => {
    if (yindaostep < steps.length) return setYindaostep(yindaostep + 1);
    close();
    vault.write(storageKey, 'true').catch(console.warn);
  };
  const { right, top, icons = [], text, guide, arrow = 'right' } = steps[yindaostep - 1];
  const middle = QKWHs.width_window - right;
  const pillWidth = text ? grown(76) : 44 * icons.length;
  const pillLeft = Math.min(middle - pillWidth / 2, QKWHs.width_window - pillWidth);
  const guideLeft = Math.min(Math.max(0, middle - GUIDE.width * GUIDE.arrow[arrow]), QKWHs.width_window - GUIDE.width);
  return (
    <Overlay from="full" label="使用提示" onClose={close}>
      <Pressable style={styles.mask} accessible={false} tabIndex={-1} onPress={maskCloses ? close : undefined} />
      <View pointerEvents="box-none" style={{ marginTop: statusBar + BAR_HEIGHT + top - PILL_HEIGHT / 2 }}>
        <View style={[styles.pill, { width: pillWidth, marginLeft: pillLeft }]}>
          {icons.map((icon) => (
            <Picture key={icon} name={icon} size={text ? 18 : 22} style={styles.icon} />
          ))}
          {!!text && <Text style={styles.text}>{text}</Text>}
        </View>
        <View pointerEvents="box-none" style={[styles.guide, { marginLeft: guideLeft }]}>
          <Picture name={guide} style={styles.picture} />
          <Tap style={styles.button} onPress={onIkown}>
            <Text style={styles.caption}>我知道了</Text>
          </Tap>
        </View>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  mask: { ...StyleSheet.absoluteFill, bottom: -BELOW_APP, backgroundColor: QKColors.darkText, opacity: 0.72 },
  pill: {
    height: PILL_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderRadius: radius.round,
    backgroundColor: QKColors.whiteBackground,
  },
  icon: { tintColor: tone.brand },
  text: { fontSize: 15, color: tone.brand },
  guide: { width: GUIDE.width, alignItems: 'center', gap: space.m, marginTop: space.xs },
  picture: { width: GUIDE.width, height: GUIDE.height },
  button: {
    height: 44,
    justifyContent: 'center',
    paddingHorizontal: space.xl,
    borderRadius: radius.round,
    borderWidth: 1,
    borderColor: QKColors.lightText,
  },
  caption: { fontSize: 16, color: QKColors.lightText },
});
