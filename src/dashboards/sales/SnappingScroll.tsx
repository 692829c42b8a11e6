import { memo, useState } from 'react';
import { Platform, ScrollView, type ScrollViewProps, View } from 'react-native';

interface Props extends ScrollViewProps {
  /** How much of its top something covers. A page is that much shorter, or those lines could never be read. */
  covered: number;
}

// Content that grows is laid out by itself, without the screen around it and without measuring what stands already.
const browser = Platform.select<Record<string, object>>({
  web: { frame: { contain: 'strict' }, content: { display: 'block' }, snapping: { scrollSnapType: 'y mandatory' } },
});

const Stop = memo(({ top }: { top: number }) => (
  <View style={{ position: 'absolute', top, width: 1, height: 1, scrollSnapAlign: 'start' } as object} />
));

/** Scrolls from page to page, each as high as what can be seen. */
export function SnappingScroll({ covered, children, ...props }: Props) {
  const [visible, setVisible] = useState(0);
  const [content, setContent] = useState(0);
  // A mouse wheel scrolls freely: its short steps would all be snapped back to where they began.
  const [byFinger, setByFinger] = useState(false);
  const step = Math.max(0, visible - covered);
  // A browser knows no interval: it snaps to elements. The last one lies at the very end.
  const stops = Platform.OS === 'web' && byFinger && step ? Math.ceil((content - visible) / step) + 1 : 0;
  return (
    <ScrollView
      {...props}
      style={[browser?.frame, stops > 0 && browser?.snapping]}
      contentContainerStyle={browser?.content}
      onTouchStart={() => setByFinger(true)}
      {...(Platform.OS === 'web' && { onWheel: () => setByFinger(false) })}
      snapToInterval={step || undefined}
      decelerationRate="fast"
      disableIntervalMomentum
      onLayout={(event) => {
        setVisible(event.nativeEvent.layout.height);
        props.onLayout?.(event);
      }}
      onContentSizeChange={(width, height) => {
        setContent(height);
        props.onContentSizeChange?.(width, height);
      }}
    >
      {children}
      {Array.from({ length: stops }, (_, page) => page * step).map((top) => (
        <Stop key={top} top={top} />
      ))}
    </ScrollView>
  );
}
