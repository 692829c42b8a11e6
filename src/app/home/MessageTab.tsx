/*
 * Shows shortcuts and a list of rows with titles or counts, each leading to its own screen. On
 * mount, it requests the home message and the menus. It doesn't read the replies itself: the new
 * values arrive through the store, whose selectors render the tab again. The message is also
 * refreshed whenever the app returns to the foreground while the tab is mounted, and by `Home`
 * when the tab is tapped while it is shown.
 */
import { type ReactNode, useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Tap } from '@/common/controls';
import type { Navigation } from '@/common/navigation';
import { Picture, type PictureName, QKColors, radius, space, tone } from '@/common/theme';
import { getUserMenus } from '@/core/actions/user';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { MenuItem } from '@/core/store/menu';
import { refreshHomeMessage } from '@/core/unread';
import { onForeground } from '@/platform/appState';
import { TabTitle } from './TabTitle';

/** Whether the user has this menu of headquarters, even if it is hidden on phones. */
const mayTalkToSchools = (menus: MenuItem[]) =>
  menus.some(({ key, child }) => key === 'OfficeManage' && child?.some((one) => one.key === 'Schema_SchoolCommRecord'));

/** A text such as "您有 3 封未读邮件", with the number in red; `none` for 0. */
function counted(count: number | string | undefined, before: string, after: string, none = '暂无'): ReactNode {
  // `Number` turns undefined into NaN and both '' and '0' into 0, so all of them give `none`, as
  // does text that isn't a number. 3 and '3' both pass and are shown as they came.
  if (!Number(count)) return none;
  // A fragment, since the parts end up inside the `Text` of `Row`: there they flow as one sentence
  // and inherit its style, and only the number has its own.
  return (
    <>
      {before}
      <Text style={styles.count}>{count}</Text>
      {after}
    </>
  );
}

/** An overview of messages and tasks for headquarters staff. */
export function MessageTab({ navigation }: { navigation: Navigation<'Home'> }) {
  // Must be an object from the start, as its fields are read without a check. A field that is
  // missing or empty shows as 暂无, or as the longer text in the row of memos.
  const message = useSelector((state: RootState) => state.notice.homeMessage);
  // Selects a boolean instead of the menus, so newly loaded menus render the tab again only if the
  // answer changes.
  const canTalk = useSelector((state: RootState) => mayTalkToSchools(state.menu.items));
  useEffect(() => {
    refreshHomeMessage();
    // `canTalk` depends on the menus, so a permission that was just granted shows up here without
    // a visit to the workbench.
    call(getUserMenus());
    // What `onForeground` returns ends the subscription when the tab unmounts. `Home` unmounts it
    // whenever another tab is selected, so without this, each visit would leave one more listener
    // behind.
    return onForeground(refreshHomeMessage);
  }, []);

  // The first two rows hold titles of any length and are cut after one line, while the counted
  // sentences may wrap to a second. 日程提醒 opens the same screen as the shortcut 日程安排, but with
  // `hideCalendar`.
  return (
    <View style={styles.page}>
      <TabTitle title="消息" />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.shortcuts}>
          <Shortcut icon="message.calendar" title="日程安排" onPress={() => navigation.navigate('MyCalendar')} />
          {canTalk && (
            <Shortcut
              icon="message.talk"
              title="盟校沟通"
              onPress={() => navigation.navigate('org_communication_records')}
            />
          )}
        </View>
        <View style={styles.card}>
          <Row cut icon="message.notice" title="总部通知" onPress={() => navigation.navigate('my_notice')}>
            {message.messageTitle || '暂无'}
          </Row>
          <Row cut icon="message.share" title="信息共享" onPress={() => navigation.navigate('InfoShare')}>
            {message.infoTitle || '暂无'}
          </Row>
          <Row icon="message.mail" title="未读邮件" onPress={() => navigation.navigate('emailIndex')}>
            {counted(message.emailCount, '您有', '封未读邮件')}
          </Row>
          <Row icon="message.approval" title="我的审批" onPress={() => navigation.navigate('MyapplyHome')}>
            {counted(message.exCount, '您有', '个待审批流程')}
          </Row>
          <Row
            icon="message.schedule"
            title="日程提醒"
            onPress={() => navigation.navigate('MyCalendar', { hideCalendar: true })}
          >
            {counted(message.calendarCount, '您今日有', '个日程安排')}
          </Row>
          <Row icon="message.memo" title="我的便签" onPress={() => navigation.navigate('my_memo')}>
            {counted(message.memoCount, '您近3日有', '个共享便签', '您近3日内没有共享便签')}
          </Row>
        </View>
      </ScrollView>
    </View>
  );
}

interface EntryProps {
  icon: PictureName;
  title: string;
  onPress: () => void;
}

const Shortcut = ({ icon, title, onPress }: EntryProps) => (
  <Tap row style={styles.shortcut} onPress={onPress}>
    <Picture name={icon} />
    <Text style={styles.shortcutText}>{title}</Text>
  </Tap>
);

interface RowProps extends EntryProps {
  /** Cuts a long text after one line. */
  cut?: boolean;
  /**
   * Placed inside a `Text`, so pass strings or nested `Text`, as `counted` does.
   */
  children: ReactNode;
}

/**
 * The line limit is on the outer `Text`, which holds title and value together. A long value
 * therefore loses its end, while the title before it stays readable.
 */
const Row = ({ icon, title, cut, onPress, children }: RowProps) => (
  <Tap row style={styles.row} onPress={onPress}>
    <Picture name={icon} />
    <Text style={styles.text} numberOfLines={cut ? 1 : 2}>
      {title}：<Text style={styles.value}>{children}</Text>
    </Text>
    <Picture name="icons.extra" size={14} style={styles.arrow} />
  </Tap>
);

/**
 * `row` has a fixed height of 60, which has room for the two lines of 20 that `text` may take; a
 * third line would need a higher row. Each `shortcut` has `flex: 1`, so two share the width
 * equally, and a single one fills it when `canTalk` is false.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { padding: space.m, gap: space.m },
  shortcuts: { flexDirection: 'row', gap: space.m },
  shortcut: {
    flex: 1,
    height: 72,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  shortcutText: { fontSize: 15, fontWeight: '500', color: QKColors.default_color },
  card: { borderRadius: radius.m, backgroundColor: QKColors.whiteBackground, overflow: 'hidden' },
  row: { height: 60, paddingHorizontal: space.m, flexDirection: 'row', alignItems: 'center', gap: space.m },
  text: { flex: 1, fontSize: 14, lineHeight: 20, color: QKColors.default_color },
  value: { color: QKColors.default },
  count: { fontWeight: '600', color: tone.danger },
  arrow: { tintColor: tone.placeholder },
});
