/*
 * Shows one of two leaflet lists between a title bar and a row of tabs. The selected `TABS` entry
 * is the only state, and it decides the title, the list component and the highlighted tab
 * together.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Page, Tap } from '@/common/controls';
import { ScreenBar } from '@/common/header';
import { Picture, QKColors, tone } from '@/common/theme';
import { MyLeafletList } from './MyLeafletList';
import { MyShareList } from './MyShareList';

/**
 * The array order is the order on screen, and the first entry is the one shown at the start.
 * Labels serve as React keys, so they must differ.
 */
const TABS = [
  { label: '学校微单', title: '招生推广', icon: 'icons.tuiguan_header', List: MyLeafletList },
  { label: '我的分享', title: '我的分享', icon: 'icons.tuiguan_headerShare', List: MyShareList },
] as const;

/** The start screen of the leaflets. Only the selected tab is mounted, so selecting one reloads its list. */
export function LeafletTabs() {
  // Holds the entry itself, and `tab === chosen` compares by identity. `TABS` must stay outside
  // the component: rebuilt on each render, its entries would no longer equal the stored one.
  const [chosen, setChosen] = useState<(typeof TABS)[number]>(TABS[0]);
  // Added below the 52-point tabs rather than taken from them, so they keep their height above the
  // system's bottom area.
  const paddingBottom = useSafeAreaInsets().bottom;
  return (
    <Page bar={<ScreenBar title={chosen.title} />}>
      <chosen.List />
      <View role="tablist" style={[styles.tabs, { paddingBottom }]}>
        {TABS.map((tab) => {
          const color = tab === chosen ? tone.brand : QKColors.unselectedTintColor;
          return (
            <Tap
              key={tab.label}
              role="tab"
              aria-selected={tab === chosen}
              style={styles.tab}
              onPress={() => setChosen(tab)}
            >
              <Picture name={tab.icon} size={24} style={{ tintColor: color }} />
              <Text style={[styles.label, { color }]}>{tab.label}</Text>
            </Tap>
          );
        })}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
  tab: { flex: 1, height: 52, alignItems: 'center', justifyContent: 'center', gap: 2 },
  label: { fontSize: 12 },
});
