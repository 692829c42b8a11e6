import { useEffect, useSyncExternalStore } from 'react';
import { ActivityIndicator, Platform, StyleSheet, Text, View } from 'react-native';
import { Picture, type PictureName, QKColors, radius, space, statusBarHeight } from '@/common/theme';
import { announce } from '@/platform/announce';
import { isAsking, watchLayers } from './layers';
import { shownToast, type ToastType, watchToast } from './Toast';

const marks: Partial<Record<ToastType, PictureName>> = {
  success: 'state.success',
  fail: 'state.fail',
  offline: 'state.offline',
};

export function ToastView() {
  const shown = useSyncExternalStore(watchToast, shownToast, shownToast);
  const asking = useSyncExternalStore(watchLayers, isAsking, isAsking);
  useEffect(() => {
    // iPhones don't know `accessibilityLiveRegion`.
    if (Platform.OS === 'ios' && shown) announce(shown.content);
  }, [shown]);
  // A spinner that doesn't block the screen would cover the dialog. It returns after the answer.
  if (!shown || (asking && shown.type === 'loading' && !shown.mask)) return null;
  const mark = marks[shown.type];
  return (
    <View
      style={[styles.ground, shown.type !== 'loading' && styles.high]}
      pointerEvents={shown.mask ? 'auto' : 'none'}
      // On Android, empty views are removed without it, and nothing would be blocked.
      collapsable={false}
    >
      <View
        style={[styles.box, shown.type === 'loading' ? styles.waiting : styles.said]}
        role="alert"
        accessibilityLiveRegion="polite"
      >
        {shown.type === 'loading' && <ActivityIndicator size="large" color={QKColors.lightText} />}
        {mark && <Picture name={mark} size={20} style={styles.mark} />}
        <Text style={styles.text}>{shown.content}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // In a browser, a double click on "保存" would select all the text behind it.
  ground: {
    ...StyleSheet.absoluteFill,
    userSelect: 'none',
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.xl,
  },
  box: {
    maxWidth: 300,
    gap: space.s,
    alignItems: 'center',
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderRadius: radius.m,
    // Opaque, so that the header's title doesn't show through.
    backgroundColor: '#333333',
  },
  // Covers the title of the header, not the keyboard, nor the buttons and fields that the text is about.
  high: { justifyContent: 'flex-start', paddingTop: statusBarHeight + 6, paddingHorizontal: space.m },
  said: { flexDirection: 'row' },
  waiting: { minWidth: 120, paddingVertical: space.l },
  mark: { tintColor: QKColors.lightText },
  text: { flexShrink: 1, color: QKColors.lightText, fontSize: 15, lineHeight: 22, textAlign: 'center' },
});
