/*
 * Puts the workbench together: it reads the user, the menus and the unread counts from the store,
 * adds what useWorkbenchLoads has fetched, and lets workbenchBlocks turn all this into blocks for
 * the grid. The shortcuts above the grid are built here and given to both the bar and the header.
 * The opacity from useCollapsingHeader changes during scrolling and renders this component again,
 * which is why the blocks and their tap handler are memoised.
 */
import { useCallback, useMemo } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { toast } from '@/common/dialog';
import type { Navigation } from '@/common/navigation';
import { QKColors, space, tone } from '@/common/theme';
import type { RootState } from '@/core/store';
import type { UserInfo } from '@/core/store/user';
import { isHeadquartersStaff } from '@/core/utils/people';
import { sameValue } from '@/core/utils/values';
import { type Tile, workbenchBlocks } from './blocks';
import { MenuBlocks, MenuGap } from './MenuBlocks';
import { getMenuIcon } from './menuRegistry';
import { QuickBar, type QuickEntry, SmallQuickBar } from './QuickBar';
import { useCollapsingHeader } from './useCollapsingHeader';
import { useWorkbenchLoads } from './useWorkbenchLoads';

interface Props {
  navigation: Navigation<'Home'>;
  /** The result of the latest request for the menus. Undefined while it is pending. */
  menuReply?: { ok: boolean; message: string };
  /**
   * Called by the retry button of MenuGap, which only appears when menuReply has failed and the
   * grid can't be shown.
   */
  onRetryMenus: () => void;
  /** How often that request succeeded after a failure: everything else may have failed, too, and is loaded again. */
  recoveries: number;
}

/** Teachers, principals and consultants. Other school staff are not included. */
const isSchoolStaff = (userInfo: UserInfo | null) => [4, 5, 7].includes(Number(userInfo?.user_type));

/**
 * Takes the organization's name from the role context whose ID matches the user's own
 * organization. What is missing becomes an empty text, since these values are put into the URL of
 * a charity page.
 */
const donorOf = (userInfo: UserInfo | null) => ({
  realName: userInfo?.realname ?? '',
  phone: userInfo?.phone_full ?? '',
  organization:
    userInfo?.role_contexts?.find((context) => sameValue(context.orgID, userInfo.organization_id))?.orgName ?? '',
});

/** The tab from which all features are opened. */
export function Workbench({ navigation, menuReply, onRetryMenus, recoveries }: Props) {
  const { top } = useSafeAreaInsets();
  const user = useSelector((state: RootState) => state.user);
  const menus = useSelector((state: RootState) => state.menu.items);
  const other = useSelector((state: RootState) => state.other);
  const { userInfo } = user;
  const isHeadquarters = isHeadquartersStaff(userInfo);
  // Not the opposite of isHeadquarters: for a user type outside the list, both can be false.
  const isSchool = isSchoolStaff(userInfo);
  const { loaded, isReady } = useWorkbenchLoads(user, { headquarters: isHeadquarters, school: isSchool }, recoveries);
  const { opacity, scroll } = useCollapsingHeader();

  // Needs both values. As a boolean it doesn't rebuild the blocks when one token replaces another.
  const hasInventory = Boolean(user.jxcLoginToken && user.jxcUserType);
  // Taken out one by one, so that a change elsewhere in this part of the store, such as the unread
  // email, doesn't rebuild the blocks.
  const { is_committee, unread_stat, questionnaire } = other;
  // MenuBlocks is memoised and compares by reference, so the array must stay the same while only
  // the opacity changes. Until the permission is loaded, an empty object stands in, which means no
  // dashboards.
  const blocks = useMemo(
    () =>
      workbenchBlocks({
        ...loaded,
        permission: loaded.permission ?? {},
        menus,
        isHeadquarters,
        isSchool,
        isCommittee: Boolean(is_committee),
        unreadFeedback: unread_stat[7],
        hasInventory,
        link: questionnaire ?? {},
        donor: donorOf(userInfo),
      }),
    [loaded, menus, isHeadquarters, isSchool, is_committee, unread_stat, hasInventory, questionnaire, userInfo],
  );
  // The route wins over the reason: survey tiles have both as soon as there is a survey, and must
  // then open it.
  const open = useCallback(
    ({ opens, reason }: Tile) => (opens ? navigation.open(...opens) : toast(reason ?? '')),
    [navigation],
  );

  // Takes name, picture and route from the registry. The rest is spread last, so a name given
  // there replaces the registered one, as for Notice at headquarters.
  const quick = (key: string, more: Omit<QuickEntry, 'name' | 'icon' | 'open'> & { name?: string }): QuickEntry => {
    const { name, icon, routeName } = getMenuIcon({ key });
    return { name, icon, open: () => navigation.open(routeName ?? ''), ...more };
  };
  // The numbers come from different places by role: for EX_Manage, headquarters have a count of
  // their own, while others get the sum of two statistics, so 2 and 1 show 3. The email flag
  // becomes 0 or 1 and is drawn as a dot.
  const entries: QuickEntry[] = [
    quick('UserLog', { smallIcon: 'icons.nav_log_book', count: other.unread_list[3].length, isMark: true }),
    isHeadquarters
      ? quick('EmailIndex', { smallIcon: 'workbench.Nav_Email', count: Number(other.isHaveUnReadEmail), isMark: true })
      : quick('FileSystem_List', { smallIcon: 'icons.nav_data', count: 0 }),
    quick('EX_Manage', {
      smallIcon: 'workbench.nav_give_permission',
      count: isHeadquarters ? (other.unReadExCount ?? 0) : unread_stat[5] + unread_stat[6],
    }),
    quick('Notice', {
      smallIcon: 'icons.nav_inform',
      count: unread_stat[1] + unread_stat[2],
      ...(isHeadquarters && { name: '总部通知' }),
    }),
  ];

  const title = isHeadquarters ? '澄屿教育总部' : '澄屿学校管理系统';
  // Stored menus are enough, even if the new request is pending or failed. A successful reply
  // counts even with no menus, because blocks such as the one with the survey exist without them.
  const hasMenus = menus.length > 0 || menuReply?.ok;
  // The header fades in before the bar fades out: at an opacity of 0.75 the header icons have 0.25
  // and the bar is still drawn fully, at 0.6 they have 0.4 and the bar 0.6.
  return (
    <View style={styles.page}>
      <View style={[styles.header, { paddingTop: top }, opacity < 1 && styles.apart]}>
        {opacity === 1 ? (
          <Text role="heading" style={[styles.title, styles.centred]}>
            {title}
          </Text>
        ) : (
          <View style={[styles.compact, { opacity: 1 - opacity }]}>
            <Text role="heading" style={styles.title} numberOfLines={1}>
              {title}
            </Text>
            <SmallQuickBar entries={entries} />
          </View>
        )}
      </View>
      <ScrollView {...scroll} scrollEventThrottle={16} bounces={false} overScrollMode="never">
        <QuickBar entries={entries} opacity={opacity < 0.7 ? opacity : 1} />
        {hasMenus && isReady ? (
          <MenuBlocks blocks={blocks} onPress={open} />
        ) : (
          <MenuGap failure={menuReply?.ok === false ? menuReply.message : undefined} onRetry={onRetryMenus} />
        )}
        <View style={styles.footer}>
          <View style={styles.rule} />
          <Text style={styles.quiet}>我是有底线的</Text>
          <View style={styles.rule} />
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * The header has its hairline from the start, in the background colour, and apart only recolours
 * it, so its height never changes. The title's line height of 48 equals the height of the small
 * icons for the same reason.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  header: {
    backgroundColor: QKColors.whiteBackground,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: QKColors.whiteBackground,
  },
  apart: { borderBottomColor: QKColors.splitlineColor },
  title: { flexShrink: 1, lineHeight: 48, fontSize: 17, fontWeight: '600', color: QKColors.darkText },
  centred: { textAlign: 'center' },
  compact: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingLeft: space.l,
    paddingRight: space.s,
  },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.m,
    paddingVertical: space.xl,
  },
  rule: { width: 40, height: StyleSheet.hairlineWidth, backgroundColor: tone.placeholder },
  quiet: { fontSize: 12, color: tone.placeholder },
});
