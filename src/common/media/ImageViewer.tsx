/*
 * Lays the pages side by side on a strip that moves sideways, and zooms the current page on top of
 * that. Gestures, the mouse wheel and the arrow keys end in `show`, which sets the zoom, or
 * `turnTo`, which changes the page. Both positions are animated values set from the callbacks, so
 * a drag doesn't render again. Only the current page and its direct neighbours are rendered. Each
 * slide reports the size of its loaded picture, which `show` needs for the limits of the zoom.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, Animated, Platform, StyleSheet, Text, View } from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import { actionSheet, alert } from '@/common/dialog';
import { QKColors, QKFontSizes, QKWHs, space } from '@/common/theme';
import { tokenFor } from '@/core/downloads';
import { QKI18n } from '@/core/text';
import { withoutQuery } from '@/core/utils/strings';
import { saveToAlbum } from '@/platform/album';
import { BlackEdge } from '../header/BlackEdge';
import { LightStatusBar } from '../header/LightStatusBar';
import { type PictureEntry, pictureAddress } from './addresses';
import { askPermission } from './permission';
import { ServerPicture } from './ServerPicture';
import { held, type Size, whole, zoomAt } from './zoom';

interface Props {
  /** One or several pictures. */
  icon: PictureEntry | PictureEntry[];
  /**
   * Read only at the first render and clamped to the list; later changes don't turn the page.
   */
  currentShowIndex?: number;
  /** Called to close the viewer, and with `true` after a picture was saved. */
  onCancel: (saved?: true) => void;
  /** Renders pages that are not pictures; returns nothing for a picture. Such pages can be neither zoomed nor saved. */
  pageAt?: (index: number) => ReactNode;
  /**
   * Also called with the unchanged index when a short swipe slides back.
   */
  onTurn?: (index: number) => void;
  /** Called for a tap on a page. By default, a tap calls `onCancel`. */
  onTap?: (index: number) => void;
}

const DOUBLE_TAP = 2.5;
/**
 * In points per second. A faster swipe turns the page however short it is.
 */
const FLICK = 500;
const clamp = (value: number, most: number) => Math.min(most, Math.max(0, value));

/** Full-screen pictures: pinch, wheel or double tap to zoom, swipe for the next one, long press to save. */
export function ImageViewer({ icon, currentShowIndex = 0, onCancel, pageAt, onTurn, onTap }: Props) {
  const pictures = [icon].flat().map(pictureAddress);
  const last = pictures.length - 1;
  const [index, setIndex] = useState(clamp(currentShowIndex, last));
  const [frame, setFrame] = useState<Size>({ width: QKWHs.width_window, height: QKWHs.height_window });
  // Filled by the slides as they load, by page. Until then `show` uses the size of the frame.
  const sizes = useRef<Record<number, Size>>({});

  // The strip's offset: page 2 at a width of 400 is at -800.
  const [strip] = useState(() => new Animated.Value(-index * frame.width));
  const zoom = useRef(whole);
  // One set for all pages, applied to the current slide only. So it must be reset before another
  // page becomes current.
  const [shown] = useState(() => ({
    scale: new Animated.Value(1),
    x: new Animated.Value(0),
    y: new Animated.Value(0),
  }));
  // The zoom when a pan or pinch began. Their translation and scale count from that moment, so
  // adding them to the current zoom would apply them repeatedly.
  const start = useRef(whole);
  const isPicture = !pageAt?.(index);
  // The one place that changes the zoom. It keeps the ref, which the next gesture starts from,
  // equal to the animated values. Pages that aren't pictures stay at `whole`.
  const show = (next: typeof whole) => {
    zoom.current = held(isPicture ? next : whole, frame, sizes.current[index] ?? frame);
    for (const key of ['scale', 'x', 'y'] as const) shown[key].setValue(zoom.current[key]);
  };

  // Also slides back to the same page after a short swipe; the zoom is reset only if the page
  // changes.
  const turnTo = (next: number) => {
    if (next !== index) show(whole);
    setIndex(next);
    onTurn?.(next);
    Animated.timing(strip, { toValue: -next * frame.width, duration: 200, useNativeDriver: false }).start();
  };

  // Converts a point from the top left corner to the middle of the frame: in 400 x 800, (300, 200)
  // becomes (100, -200).
  const fromMiddle = ({ x, y }: { x: number; y: number }) => ({ x: x - frame.width / 2, y: y - frame.height / 2 });
  // Goes on only if option 0 was chosen and the permission was given. After a failure the viewer
  // stays open, and `onCancel` isn't called.
  const save = async () => {
    const options = ['保存到相册', '取消'].map((key) => QKI18n.get(key));
    if ((await actionSheet({ options })) !== 0 || !(await askPermission('storage'))) return;
    const address = withoutQuery(pictures[index]!);
    try {
      const token = tokenFor(address);
      await saveToAlbum(address, token ? { token } : {});
    } catch (error) {
      console.warn('The picture was not saved', error);
      alert(undefined, `保存失败！\n${error instanceof Error ? error.message : error}`);
      return;
    }
    onCancel(true);
  };

  // One finger moves the picture if it was zoomed at the start, otherwise the whole strip.
  const pan = Gesture.Pan()
    .maxPointers(1)
    .onStart(() => {
      start.current = zoom.current;
    })
    .onUpdate(({ translationX, translationY }) => {
      const { scale, x, y } = start.current;
      if (scale > 1) show({ scale, x: x + translationX, y: y + translationY });
      else strip.setValue(translationX - index * frame.width);
    })
    .onEnd(({ translationX, velocityX }) => {
      if (start.current.scale > 1) return;
      // At a width of 400, a slow drag by -120 passes the limit of 100 and goes from page 2 to 3;
      // one by -40 slides back. The direction comes from the translation, not the velocity.
      const far = Math.abs(translationX) > frame.width / 4 || Math.abs(velocityX) > FLICK;
      turnTo(clamp(far ? index - Math.sign(translationX) : index, last));
    });
  const pinch = Gesture.Pinch()
    .onStart(() => {
      start.current = zoom.current;
    })
    .onUpdate(({ scale, focalX, focalY }) => show(zoomAt(start.current, scale, fromMiddle({ x: focalX, y: focalY }))));
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd((point) => show(zoom.current.scale > 1 ? whole : zoomAt(whole, DOUBLE_TAP, fromMiddle(point))));
  const tap = Gesture.Tap().onEnd((_event, success) => {
    if (!success) return;
    if (onTap) onTap(index);
    else onCancel();
  });
  const press = Gesture.LongPress().onStart(() => void save());
  const gestures = [pan, pinch, doubleTap, tap, press];
  // The callbacks use refs and React state, so they must run on the JS thread.
  for (const gesture of gestures) gesture.runOnJS(true);

  const stage = useRef<View>(null);
  // The exponent makes equal turns cancel out: a `deltaY` of -100 enlarges by about 1.4, and +100
  // shrinks by the same factor.
  const onWheel = useEffectEvent((event: WheelEvent) => {
    event.preventDefault();
    const box = (stage.current as unknown as HTMLElement).getBoundingClientRect();
    const point = fromMiddle({ x: event.clientX - box.left, y: event.clientY - box.top });
    show(zoomAt(zoom.current, Math.exp(-event.deltaY / 300), point));
  });
  // Other keys find no step and are ignored. At either end the index stays the same.
  const onKey = useEffectEvent(({ key }: KeyboardEvent) => {
    const step = { ArrowLeft: -1, ArrowRight: 1 }[key];
    if (step) turnTo(clamp(index + step, last));
  });
  // The listeners are added once; the effect events let them see the current index and frame.
  // `passive: false` is needed for `preventDefault` to work in the wheel handler.
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const element = stage.current as unknown as HTMLElement;
    const wheel = (event: WheelEvent) => onWheel(event);
    const keydown = (event: KeyboardEvent) => onKey(event);
    element.addEventListener('wheel', wheel, { passive: false });
    document.addEventListener('keydown', keydown);
    return () => {
      element.removeEventListener('wheel', wheel);
      document.removeEventListener('keydown', keydown);
    };
  }, []);

  // On a picture, the first gesture to be recognised wins, but pinch and pan work together, and a
  // single tap waits until a double tap is ruled out. Other pages have only pan and tap, so they
  // can't be saved.
  return (
    <GestureHandlerRootView style={styles.page}>
      <LightStatusBar />
      <BlackEdge />
      <GestureDetector
        gesture={
          isPicture
            ? Gesture.Race(press, Gesture.Simultaneous(pinch, pan), Gesture.Exclusive(doubleTap, tap))
            : Gesture.Race(pan, tap)
        }
      >
        <View
          ref={stage}
          style={styles.page}
          collapsable={false}
          onLayout={({ nativeEvent: { layout } }) => {
            setFrame({ width: layout.width, height: layout.height });
            // The offset depends on the width. Without this, page 2 would stay at -800 when the
            // width grows from 400 to 800, which is where page 1 then lies.
            strip.setValue(-index * layout.width);
          }}
        >
          <Animated.View style={[styles.strip, { transform: [{ translateX: strip }] }]}>
            {pictures.map((address, place) =>
              Math.abs(place - index) > 1 ? null : (
                <Animated.View
                  // Otherwise a browser would start to drag the picture itself.
                  pointerEvents="none"
                  // biome-ignore lint/suspicious/noArrayIndexKey: a series can hold one picture twice
                  key={place}
                  style={[
                    styles.slide,
                    frame,
                    { left: place * frame.width },
                    place === index && {
                      transform: [{ translateX: shown.x }, { translateY: shown.y }, { scale: shown.scale }],
                    },
                  ]}
                >
                  {pageAt?.(place) || (
                    <Slide
                      address={address}
                      sharp={place === index}
                      onSize={(size) => {
                        sizes.current[place] = size;
                      }}
                    />
                  )}
                </Animated.View>
              ),
            )}
          </Animated.View>
        </View>
      </GestureDetector>
    </GestureHandlerRootView>
  );
}

/**
 * An empty address counts as failed from the start. The state is lost when the page is more than
 * one away, since the slide is then unmounted.
 */
function Slide({ address, sharp, onSize }: { address: string; sharp: boolean; onSize: (size: Size) => void }) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>(address ? 'loading' : 'failed');
  return (
    <>
      <ServerPicture
        uri={address}
        contentFit="contain"
        // Only the picture that can be zoomed is loaded in full size, to save memory.
        allowDownscaling={!sharp}
        onLoad={({ source }) => {
          onSize(source);
          setState('shown');
        }}
        onError={() => setState('failed')}
      />
      {state !== 'shown' && (
        <View style={styles.state}>
          {state === 'loading' && <ActivityIndicator size="large" color={QKColors.disableButton} />}
          <Text style={styles.stateText}>{QKI18n.get(state === 'loading' ? '图片正在加载中...' : '图片加载失败')}</Text>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: QKColors.darkText },
  strip: { flex: 1 },
  slide: { position: 'absolute', top: 0 },
  state: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: space.m },
  stateText: { color: QKColors.disableButton, fontSize: QKFontSizes.normal },
});
