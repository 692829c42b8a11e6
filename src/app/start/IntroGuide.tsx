/*
 * Shows three pictures in a horizontal pager, with dots to jump between them and a button that
 * ends the guide. Scrolling sets the page, and the page picks the wide dot; a tap on a dot only
 * scrolls the pager, so the highlight follows from the scroll events. The measured size is both
 * the size of a picture and the divisor that turns an offset into a page, so the two have to stay
 * the same value.
 */
import { useRef, useState } from 'react';
import { Image, type LayoutChangeEvent, ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls/Tap';
import { type PictureName, pictureOf, QKColors, QKWHs, tone } from '@/common/theme';
import { ViewIntroduction } from '@/core/actions/user';
import { env } from '@/core/config';
import { STORE_INSTANCE } from '@/core/store/instance';

/**
 * A window of 390 by 844 gives 2.16 and counts as tall; 375 by 667 gives 1.779, just below the
 * limit. It is computed once, when the module loads.
 */
const isTall = QKWHs.height_window / QKWHs.width_window > 1.78;
/**
 * Gives names such as "guide.guide01_iphonex". The cast keeps the compiler from noticing a missing
 * picture, so another number needs both variants in the theme and an entry in `names`.
 */
const slides = ['01', '02', '03'].map((n) => `guide.guide${n}_${isTall ? 'iphonex' : 'iphone'}` as PictureName);
const names = ['一个工作台，办完一天的事', '课表清楚，上课不慌', '老师和家长，离得更近'];

/** The introduction to this version. It is shown until the user presses "进入". */
export function IntroGuide() {
  // The window size serves for the first frame, until `onLayout` reports the real size of the
  // screen.
  const [size, setSize] = useState({ width: QKWHs.width_window, height: QKWHs.height_window });
  // With a width of 390, an offset of 200 gives 0.51 and rounds to page 1: the dot changes halfway
  // through a swipe.
  const [page, setPage] = useState(0);
  const pager = useRef<ScrollView>(null);
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setSize({ width: layout.width, height: layout.height });
  // Without a store instance the press does nothing.
  const enter = () => STORE_INSTANCE?.dispatch(ViewIntroduction(env.appVersion));
  return (
    <View style={styles.screen} onLayout={measure}>
      <StatusBar hidden />
      <ScrollView
        ref={pager}
        style={styles.pager}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / size.width))}
      >
        {slides.map((name, index) => (
          <Image
            key={name}
            source={pictureOf(name)}
            resizeMode="cover"
            accessibilityLabel={names[index]}
            style={size}
          />
        ))}
      </ScrollView>
      <Tap style={styles.enter} onPress={enter}>
        <Text style={styles.enterText}>进入</Text>
      </Tap>
      <View style={styles.dots}>
        {slides.map((name, index) => (
          <Tap
            key={name}
            role="button"
            aria-label={names[index]}
            hitSlop={12}
            style={[styles.dot, index === page && styles.current]}
            onPress={() => pager.current?.scrollTo({ x: index * size.width })}
          />
        ))}
      </View>
    </View>
  );
}

const button = 100 * QKWHs.scale_rx;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: tone.brand, alignItems: 'center' },
  pager: { alignSelf: 'stretch' },
  enter: {
    position: 'absolute',
    bottom: '11%',
    width: button,
    height: button,
    borderRadius: button / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: QKColors.blockBgColorLight,
  },
  enterText: { fontSize: 20, color: tone.brand },
  dots: { position: 'absolute', bottom: '5%', flexDirection: 'row', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: QKColors.lightText, opacity: 0.5 },
  current: { width: 20, opacity: 1 },
});
