import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture, type PictureName, QKColors, radius, space, tone } from '@/common/theme';
import { Overlay } from '../dialog';
import { BAR_HEIGHT, BarButton } from './ScreenBar';

export interface MenuItem {
  title: string;
  icon?: PictureName;
  /** The menu stays open after a press: the screen closes it when the work is done. */
  stays?: boolean;
  onPress: () => void;
}

interface Props {
  items: readonly MenuItem[];
  /** The label of the button. */
  title?: string;
  icon?: PictureName;
}

/** A button of the top bar from which a menu drops down. */
export function BarMenu({ items, title = '更多', icon = 'icons.nav_more' }: Props) {
  const insets = useSafeAreaInsets();
  const [open, setOpen] = useState(false);
  return (
    <>
      <BarButton title={title} onPress={() => setOpen(true)}>
        <Picture name={icon} size={22} style={styles.icon} />
      </BarButton>
      {open && (
        <PopMenu items={items} label={title} top={insets.top + BAR_HEIGHT - space.xs} onClose={() => setOpen(false)} />
      )}
    </>
  );
}

interface PopMenuProps {
  items: readonly MenuItem[];
  label: string;
  /** Distance from the top of the window. */
  top: number;
  /** Distance from the right edge of the window, for a button that isn't the last in the bar. */
  right?: number;
  /** The last buttons of the bar, drawn again above the menu's overlay so that they still work while it is open. */
  barButtons?: ReactNode;
  onClose: () => void;
}

/** The menu alone, for a button outside the top bar. */
export const PopMenu = ({ items, label, top, right = space.s, barButtons, onClose }: PopMenuProps) => (
  <Overlay from="full" onClose={onClose} label={label}>
    <Pressable style={StyleSheet.absoluteFill} accessible={false} tabIndex={-1} onPress={onClose} />
    {!!barButtons && (
      <View aria-hidden style={[styles.barButtons, { top: top + space.xs - BAR_HEIGHT }]}>
        {barButtons}
      </View>
    )}
    <View style={[styles.menu, { top, right }]}>
      {items.map((item) => (
        <Pressable
          key={item.title}
          role="button"
          style={({ pressed }) => [styles.item, pressed && styles.pressed]}
          onPress={() => {
            if (!item.stays) onClose();
            item.onPress();
          }}
        >
          {item.icon && <Picture name={item.icon} size={18} style={styles.icon} />}
          <Text style={styles.text}>{item.title}</Text>
        </Pressable>
      ))}
    </View>
  </Overlay>
);

const styles = StyleSheet.create({
  icon: { tintColor: tone.brand },
  barButtons: {
    position: 'absolute',
    right: space.xs,
    height: BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    opacity: 0,
  },
  menu: {
    position: 'absolute',
    minWidth: 136,
    paddingVertical: space.xs,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
    boxShadow: '0 2px 12px rgba(0,0,0,0.18)',
  },
  item: { flexDirection: 'row', alignItems: 'center', gap: space.m, height: 46, paddingHorizontal: space.l },
  pressed: { backgroundColor: tone.pressed },
  text: { fontSize: 15, color: QKColors.default_color },
});
