import type { ReactNode } from 'react';
import {
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { QKColors, tone } from '@/common/theme';

interface Props {
  tabs: readonly string[];
  selected: number;
  onPress: (index: number) => void;
  /** Whether the selected tab is underlined. Default: only if there are several tabs. */
  underlined?: boolean;
  labelStyle?: StyleProp<TextStyle>;
  selectedLabelStyle?: StyleProp<TextStyle>;
  underlineStyle?: StyleProp<ViewStyle>;
  tabStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** Drawn over a tab, such as a red dot. */
  mark?: (index: number) => ReactNode;
}

/** The base of the other tab bars: tabs of equal width that scroll when they don't fit. */
export function TabRow({ tabs, selected, onPress, underlined = tabs.length > 1, mark, style, ...look }: Props) {
  return (
    <View style={[styles.bar, style]}>
      <ScrollView
        horizontal
        role="tablist"
        // Otherwise, on phones, the first tap after typing in a search field would only hide the keyboard.
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.tabs}
      >
        {tabs.map((label, index) => {
          const isSelected = index === selected;
          return (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: tabs have no other identity
              key={index}
              role="tab"
              aria-selected={isSelected}
              style={[styles.tab, look.tabStyle]}
              onPress={() => onPress(index)}
            >
              <Text
                numberOfLines={1}
                style={[styles.label, look.labelStyle, isSelected && [styles.selected, look.selectedLabelStyle]]}
              >
                {label}
              </Text>
              {underlined && isSelected && <View style={[styles.underline, look.underlineStyle]} />}
              {mark?.(index)}
            </Pressable>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 46, backgroundColor: QKColors.whiteBackground },
  tabs: { flexGrow: 1 },
  tab: {
    flexGrow: 1,
    flexBasis: 0,
    minWidth: 'auto',
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontSize: 14, color: QKColors.default },
  selected: { color: tone.brand },
  underline: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 3, backgroundColor: tone.brand },
});
