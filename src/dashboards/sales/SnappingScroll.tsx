import { memo, useState } from 'react';
import { Platform, ScrollView, type ScrollViewProps, View } from 'react-native';

interface Props extends ScrollViewProps {
  /** The height of a header that covers the top. Pages are shorter by as much, so that no line is skipped. */
  covered: number;
}

// For the browser: growing content is laid out separately, without the screen around it or the existing rows.
const browser = Platform.select<Record<string, object>>({
  web: { frame: { contain: 'strict' }, content: { display: 'block' }, snapping: { scrollSnapType: 'y mandatory' } },
});

const Stop = memo(({ top }: { top: number }) => (
  <View style={{ position: 'absolute', top, width: 1, height: 1, scrollSnapAlign: 'start' } as object} />
));

/** A scroll view that snaps to pages as high as its visible area. */
export function SnappingScroll({ covered, children, ...props }: Props) {
  const [visible, setVisible] = useState(0);
  const [content, setContent] = useState(0);
  // No snapping for a mouse wheel: its steps are so short that each would snap back.
  const [byFinger, setByFinger] = useState(false);
  const step = Math.max(0, visible - covered);
  // A browser can't snap to an interval, only to elements. The last one is at the very end.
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
