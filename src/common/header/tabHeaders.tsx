import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { QKColors, QKWHs, tone } from '@/common/theme';
import type { RootState } from '@/core/store';
import { TabRow } from './TabRow';

interface CountTabBarProps {
  /** A `number` other than 0 is shown in brackets after the label. */
  tabbarItems: readonly { label: string; number?: number | string }[];
  /** The index of the first tab to show. */
  currIndex?: number;
  onChangeIndex: (index: number) => void;
  labelStyle?: StyleProp<TextStyle>;
  selectedLabelStyle?: StyleProp<TextStyle>;
  indicatorStyle?: StyleProp<ViewStyle>;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

export function CountTabBar({ tabbarItems, currIndex = 0, onChangeIndex, height, style, ...look }: CountTabBarProps) {
  const [selected, setSelected] = useState(currIndex);
  return (
    <TabRow
      tabs={tabbarItems.map(({ label, number }) => (Number(number) ? `${label}(${number})` : label))}
      selected={selected}
      onPress={(index) => {
        setSelected(index);
        onChangeIndex(index);
      }}
      underlined
      labelStyle={look.labelStyle}
      selectedLabelStyle={look.selectedLabelStyle}
      underlineStyle={look.indicatorStyle}
      style={[!!height && { height }, style]}
    />
  );
}

interface TabHeaderProps<Tab> {
  tabDatas?: readonly Tab[];
  /** Not called for a press on the selected tab. */
  callback: (tab: Tab, index: number) => void;
  /** A new value selects that tab, without calling `callback`. */
  selectedTab?: number;
  containerStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  _tabStyle?: StyleProp<ViewStyle>;
}

/** The first tab is selected at the start, whatever `selectedTab` is. Later changes of `selectedTab` are followed. */
function useChosenTab<Tab>({ tabDatas = [], callback, selectedTab }: TabHeaderProps<Tab>) {
  const [chosen, setChosen] = useState(0);
  const [given, setGiven] = useState(selectedTab);
  if (given !== selectedTab) {
    setGiven(selectedTab);
    if (selectedTab !== undefined) setChosen(selectedTab);
  }
  const choose = (index: number) => {
    if (index === chosen) return;
    setChosen(index);
    callback(tabDatas[index]!, index);
  };
  return { chosen, choose };
}

/** A row of text tabs above the content they switch. */
export function TabHeader<Tab extends { title: string }>(props: TabHeaderProps<Tab>) {
  const { chosen, choose } = useChosenTab(props);
  return (
    <View style={props.containerStyle}>
      <TabRow
        tabs={(props.tabDatas ?? []).map(({ title }) => title)}
        selected={chosen}
        onPress={choose}
        labelStyle={styles.tabLabel}
        underlineStyle={styles.thin}
        tabStyle={props._tabStyle}
        style={[styles.tabHeader, props.headerStyle]}
      />
    </View>
  );
}

const NEWS_TAB = '校长专区';

/** Tabs instead of a title: render it in a `ScreenBar`. A red dot marks unread news. */
export function UnreadTabHeader<Tab extends { title: string }>(props: TabHeaderProps<Tab>) {
  const { chosen, choose } = useChosenTab(props);
  const hasNews = useSelector((state: RootState) => {
    const unread = state.other.unread_stat ?? [];
    return [8, 9, 10].some((type) => Number(unread[type]) > 0);
  });
  const tabs = props.tabDatas ?? [];
  return (
    <View style={props.containerStyle}>
      <TabRow
        tabs={tabs.map(({ title }) => title)}
        selected={chosen}
        onPress={choose}
        labelStyle={styles.bigLabel}
        selectedLabelStyle={styles.bigSelected}
        underlineStyle={styles.short}
        tabStyle={props._tabStyle}
        style={props.headerStyle}
        mark={(index) => hasNews && tabs[index]?.title === NEWS_TAB && <View style={styles.dot} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tabHeader: { borderBottomWidth: 1, borderBottomColor: QKColors.listborder },
  tabLabel: { fontSize: Math.max(14, 13 * QKWHs.scale_rx) },
  thin: { height: 2 },
  bigLabel: { fontSize: Math.min(18, 17 * QKWHs.scale_rx), color: QKColors.default_color },
  bigSelected: { fontWeight: '600', color: tone.brand },
  short: { height: 2, left: 12, right: 12 },
  dot: { position: 'absolute', top: 8, right: 4, width: 8, height: 8, borderRadius: 4, backgroundColor: tone.unread },
});
