/*
 * Draws one layer: the mask, and the panel with its content. A single value, `progress`, moves
 * both, to 1 when the layer opens and back to 0 when it closes or goes away. A layer that is
 * `leaving` is dropped from the list after that, while one that is `away` stays mounted and can
 * return. As long as neither holds, a second effect listens for the back key and holds the focus,
 * and only the layer on top acts on the key.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, Easing, KeyboardAvoidingView, Platform, Pressable, StyleSheet, View } from 'react-native';
import { BELOW_APP, QKColors, QKWHs, statusBarHeight, tone } from '@/common/theme';
import { announce } from '@/platform/announce';
import { onBackKey } from '@/platform/backKey';
import { dropLayer, type Layer } from './layers';
import { SecondTapGuard } from './SecondTapGuard';
import { holdFocus } from './webFocus';

/**
 * Milliseconds for both the closing animation and the timer that drops the layer: a shorter timer
 * would cut the animation off.
 */
const LEAVING = 140;
const useNativeDriver = Platform.OS !== 'web';

/** A dialog, sheet or drawer, with the dimmed background behind it. */
export function LayerView({ layer, onTop }: { layer: Layer; onTop: boolean }) {
  const { id, from, leaving = false, away = false, tapOutside = false, label } = layer;
  const hides = leaving || away;
  const [progress] = useState(() => new Animated.Value(0));
  const panel = useRef<View>(null);

  // Runs again when `leaving` changes although `hides` stays true, so a layer closed while it was
  // away still gets its timer. The animation starts from the present progress: a layer closed
  // halfway through opening turns round there.
  useEffect(() => {
    const move = Animated.timing(progress, {
      toValue: hides ? 0 : 1,
      duration: hides ? LEAVING : 200,
      easing: Easing.out(Easing.cubic),
      useNativeDriver,
    });
    move.start();
    const end = leaving ? setTimeout(() => dropLayer(id), LEAVING) : undefined;
    return () => {
      move.stop();
      clearTimeout(end);
    };
  }, [id, hides, leaving, progress]);

  // Reads the latest `onBack` and `onTop`, so the effect below needn't listen anew after each
  // render. The top layer returns true even without `onBack`: the key then counts as used.
  const back = useEffectEvent(() => {
    if (onTop) layer.onBack?.();
    return onTop;
  });
  const isOnTop = useEffectEvent(() => onTop);
  const tell = useEffectEvent(() => announce(label || '对话框'));
  // The clean-up runs as soon as `hides` turns true, not 140 ms later, so a closing layer no
  // longer takes the key. One that returns from being away is announced again.
  useEffect(() => {
    if (hides) return;
    tell();
    const stopListening = onBackKey(() => back());
    const giveBackFocus = holdFocus(panel.current, { isOnTop: () => isOnTop(), onEscape: () => back() });
    return () => {
      stopListening();
      giveBackFocus();
    };
  }, [hides]);

  return (
    <View
      style={[StyleSheet.absoluteFill, away && styles.away]}
      pointerEvents={away ? 'none' : 'auto'}
      aria-hidden={!onTop}
      collapsable={false}
    >
      {from !== 'full' && (
        <Animated.View style={[StyleSheet.absoluteFill, styles.mask, { opacity: progress }]}>
          <Pressable
            style={StyleSheet.absoluteFill}
            accessible={false}
            tabIndex={-1}
            testID="dialogMask"
            onPress={tapOutside ? layer.onBack : undefined}
          />
        </Animated.View>
      )}
      {/* On Android, the whole app already ends above the keyboard. A full page scrolls by itself. */}
      <KeyboardAvoidingView
        style={StyleSheet.absoluteFill}
        pointerEvents="box-none"
        behavior="padding"
        enabled={Platform.OS === 'ios' && from !== 'full'}
      >
        <Animated.View
          pointerEvents="box-none"
          style={[styles.frame, places[from], { opacity: from === 'center' ? progress : 1 }, moves[from](progress)]}
        >
          <View
            ref={panel}
            style={from === 'full' ? styles.full : styles.panel}
            pointerEvents="box-none"
            role="dialog"
            aria-modal
            aria-label={label}
            // The gesture that goes back, with an iPhone's screen reader.
            onAccessibilityEscape={() => void back()}
          >
            {layer.content}
            {BELOW_APP > 0 && (from === 'bottom' || from === 'right') && <View style={styles.foot} />}
          </View>
        </Animated.View>
      </KeyboardAvoidingView>
      {/* Blocks presses during the animation: one that starts on a moving row would end on another, or on nothing. */}
      <SecondTapGuard key={Number(away)} />
    </View>
  );
}

/**
 * For the scale of a centred dialog, 0.92 to 1, a progress of 0.5 gives 0.96.
 */
const between = (progress: Animated.Value, outside: number, inside: number) =>
  progress.interpolate({ inputRange: [0, 1], outputRange: [outside, inside] });

/**
 * These come after the frame's own opacity in the style array. For 'full', `opacity: progress`
 * therefore replaces the 1 set there, and the page fades in.
 */
const moves = {
  center: (progress: Animated.Value) => ({ transform: [{ scale: between(progress, 0.92, 1) }] }),
  bottom: (progress: Animated.Value) => ({ transform: [{ translateY: between(progress, QKWHs.height_window, 0) }] }),
  right: (progress: Animated.Value) => ({ transform: [{ translateX: between(progress, QKWHs.width_window, 0) }] }),
  full: (progress: Animated.Value) => ({ opacity: progress }),
};

/**
 * A sheet may grow as high as its frame; the top margin then keeps it below the status bar.
 */
const places = StyleSheet.create({
  center: { justifyContent: 'center', alignItems: 'center' },
  bottom: { justifyContent: 'flex-end', marginTop: statusBarHeight },
  right: { flexDirection: 'row', justifyContent: 'flex-end' },
  full: {},
});

const styles = StyleSheet.create({
  // In a browser, where screens change at once. It keeps the place of what was scrolled, and takes no focus.
  away: (Platform.OS === 'web' ? { visibility: 'hidden' } : {}) as object,
  // In a browser, a double click would select all the text behind it.
  mask: { bottom: -BELOW_APP, backgroundColor: tone.mask, userSelect: 'none' },
  frame: { flex: 1 },
  panel: { maxHeight: '100%', maxWidth: '100%' },
  full: { flex: 1 },
  foot: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    height: BELOW_APP,
    backgroundColor: QKColors.whiteBackground,
  },
});
