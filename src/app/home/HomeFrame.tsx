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

/** The bar of tabs under the screen of one of them. It comes with the first download. */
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

/** The tab that was pressed before Home was complete; Home opens with it. */
export const early: { tab?: TabKey } = {};

/** What is seen of Home while its code is on its way. */
export function EarlyHome() {
  const [selected, setSelected] = useState(FIRST_TAB);
  const press = (key: TabKey) => {
    early.tab = key;
    setSelected(key);
  };
  // Home may take the place of this bar between the finger's coming down and its leaving.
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
