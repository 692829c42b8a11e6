import { type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { LoadingScreen } from '@/common/plainScreens';
import { QKColors } from '@/common/theme';
import type { RootState } from '@/core/store';
import { TabBar } from './TabBar';
import { type TabKey, tabCounts, tabsFor } from './tabs';

export const FIRST_TAB: TabKey = 'zixun';

interface Props {
  selected: TabKey;
  onPress: (key: TabKey) => void;
  onTouch?: (key: TabKey) => void;
  children: ReactNode;
}

/** The tab bar, below the content of a tab. Part of the first chunk. */
export function HomeFrame({ selected, children, ...presses }: Props) {
  const userInfo = useSelector((state: RootState) => state.user.userInfo);
  const currentOrgID = useSelector((state: RootState) => state.user.currentOrgID);
  const unread = useSelector((state: RootState) => state.other.unread_stat);
  const tabs = useMemo(() => tabsFor(userInfo), [userInfo]);
  const counts = useMemo(() => tabCounts({ userInfo, currentOrgID }, unread), [userInfo, currentOrgID, unread]);
  return (
    <View style={styles.page}>
      <View style={styles.tab}>{children}</View>
      <TabBar tabs={tabs} selected={selected} counts={counts} {...presses} />
    </View>
  );
}

/** The tab that was tapped before `Home` was loaded. `Home` starts with it. */
export const early: { tab?: TabKey } = {};

/** Shown until the code of `Home` is loaded. */
export function EarlyHome() {
  const [selected, setSelected] = useState(FIRST_TAB);
  const press = (key: TabKey) => {
    early.tab = key;
    setSelected(key);
  };
  // Also on touch, since `Home` may replace this tab bar before the finger is lifted.
  return (
    <HomeFrame selected={selected} onPress={press} onTouch={press}>
      <LoadingScreen />
    </HomeFrame>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  tab: { flex: 1 },
});
