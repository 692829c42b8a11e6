/*
 * Shows a picture above a brand strip while a countdown runs, and leaves all decisions to the
 * parent. It calls `callbacking(true)` on mount, and `callback` when the count runs out or the
 * user skips. A tap on the picture calls `toDetail` if `opensPage` accepts the link. The component
 * doesn't hide itself: the parent must unmount it on `callback`, which also stops the timer.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LightStatusBar } from '@/common/header/LightStatusBar';
import { Picture, QKColors, radius, space } from '@/common/theme';
import type { LinkInfo } from '@/core/store/other';
import { loadable } from '@/platform/links';

const SECONDS = 5;

interface Props {
  linkInfo: Partial<LinkInfo>;
  /** Called when the time is over, or the user skips it. */
  callback: () => void;
  callbacking: (isShowing: boolean) => void;
  /** Opens the linked page. */
  toDetail: () => void;
}

/** Questionnaires are opened from the workbench, not from here. */
const opensPage = (address: string | undefined) => !!address && address.indexOf('/survey1/index.html') < 1;

/** The advertisement at the start, shown for up to five seconds. */
export function SplashAd({ linkInfo: { ImagePath, LinkPath }, callback, callbacking, toDetail }: Props) {
  const [number, setNumber] = useState(SECONDS);
  const insets = useSafeAreaInsets();
  // Effect events see the latest props, so the effect below needs no dependencies. New callbacks
  // from a parent that renders again don't restart the countdown.
  const show = useEffectEvent(callbacking);
  const end = useEffectEvent(callback);
  useEffect(() => {
    show(true);
    // The interval's closure would see `number` as it was in the first render, so the count is
    // kept here and the state only feeds the label.
    let left = SECONDS;
    const timer = setInterval(() => {
      left -= 1;
      // The label goes from 5 to 4, 3, 2 and 1. The fifth tick makes `left` 0, which isn't
      // displayed but ends the countdown.
      if (left > 0) return setNumber(left);
      clearInterval(timer);
      end();
    }, 1000);
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={styles.screen}>
      {!!ImagePath && <LightStatusBar />}
      <Pressable style={styles.picture} onPress={() => opensPage(LinkPath) && toDetail()} accessibilityLabel="广告">
        {!!ImagePath && <Image source={{ uri: loadable(ImagePath) }} resizeMode="cover" style={styles.picture} />}
      </Pressable>
      <View style={styles.brand}>
        <Picture name="LOGO.App_Logo" size={56} />
        <Text style={styles.name}>澄屿教育</Text>
      </View>
      <Pressable role="button" hitSlop={8} style={[styles.skip, { top: insets.top + space.l }]} onPress={callback}>
        <Text style={styles.skipText}>跳过</Text>
        <Text style={styles.skipText}>{`${number}s`}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: QKColors.whiteBackground },
  picture: { flex: 1, width: '100%' },
  brand: { height: 120, flexDirection: 'row', gap: space.l, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 28, color: QKColors.darkText },
  skip: {
    position: 'absolute',
    right: space.l,
    flexDirection: 'row',
    gap: 6,
    paddingHorizontal: space.m,
    paddingVertical: 6,
    borderRadius: radius.round,
    backgroundColor: QKColors.blockBgColorLight,
  },
  skipText: { fontSize: 14, color: QKColors.default_color },
});
