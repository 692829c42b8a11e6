/*
 * Shows the account, the current role and a list of links to the user's own screens. Everything
 * displayed is read from the store: the profile decides on the name, the role line and the rows on
 * offer, and the unread counts feed one badge. Most presses navigate at once. The finance row
 * first has to get a URL from the server, and holds the screen until the reply is there.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ArrowRow, Avatar, CountBadge, Tap } from '@/common/controls';
import { holdScreen } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import type { Navigation } from '@/common/navigation';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { call, operation } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { isHeadquartersStaff } from '@/core/utils/people';
import { sameValue } from '@/core/utils/values';
import { TabTitle } from './TabTitle';
import { currentRole, roleName } from './tabs';

/** The `message` of the reply is the URL of the finance page, with a code that logs in there. */
const getCode = operation({ path: '/user/getCode' });

/** The personal tab. */
export function MeTab({ navigation }: { navigation: Navigation<'Home'> }) {
  const user = useSelector((state: RootState) => state.user);
  // Goes to the badge of the row 评论我的. Selecting this one entry means that a change of the other
  // counts alone doesn't render the tab again. `unread_stat` itself must exist, as it is indexed
  // without a check.
  const comments = useSelector((state: RootState) => state.other.unread_stat[4]);
  const { userInfo, my_loginname } = user;
  // Swaps two rows: headquarters staff get 业财通 but no 帮助中心, and everyone else the reverse.
  const isHeadquarters = isHeadquartersStaff(userInfo);
  // `||` instead of `??`, so that an empty `realname` also falls back to `chinese_name`. Before
  // there is a profile, the name is ''.
  const name = userInfo?.realname || userInfo?.chinese_name || '';
  const role = currentRole(user);

  const [openFinance] = useSingleFlight(async () => {
    // The URL carries a login code, so each run asks for a new one, and this component keeps no
    // copy of it.
    const { ok, message } = await holdScreen(call(getCode()), 'Loading');
    // A failed reply may have a `message` too, but then it is no URL. That is why `ok` is checked
    // as well, and an empty message opens nothing.
    if (ok && message) navigation.navigate('XftPage', { url: message });
  });

  // The role line starts with a picture for `orgType` 1, and otherwise with the first character of
  // the role's name: 教师 gives 教, and an empty name an empty box. The link 切换平台 needs more than two
  // role contexts: it is missing with 2 and shown with 3. A profile without that list counts as 0.
  return (
    <View style={styles.page}>
      <TabTitle title="我的" />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <Tap style={styles.account} onPress={() => navigation.navigate('myInformation')}>
            <View style={styles.who}>
              <Text style={styles.name} numberOfLines={2}>
                {name}
              </Text>
              <Text style={styles.quiet} numberOfLines={1}>
                账号：{my_loginname}
              </Text>
            </View>
            <Avatar name={name} picture={userInfo?.icon} size={70} />
          </Tap>
          <View style={styles.organisation}>
            {sameValue(role?.orgType, 1) ? (
              <Picture name="icons.varno" size={24} />
            ) : (
              <Text style={styles.initial}>{roleName(role).slice(0, 1)}</Text>
            )}
            <Text style={styles.role} numberOfLines={2}>
              {roleName(role)}
            </Text>
            {(userInfo?.role_contexts?.length ?? 0) > 2 && (
              <Tap style={styles.change} onPress={() => navigation.navigate('changeUser')}>
                <Text style={styles.link}>切换平台</Text>
                <Picture name="icons.extra" size={12} style={styles.linkArrow} />
              </Tap>
            )}
          </View>
        </View>
        <View style={styles.card}>
          {isHeadquarters && <ArrowRow style={styles.row} icon="icons.activity" text="业财通" onPress={openFinance} />}
          <ArrowRow
            style={styles.row}
            icon="icons.comment"
            text="我的评论"
            onPress={() => navigation.navigate('my_evaluationlist')}
          />
          <ArrowRow
            style={styles.row}
            icon="icons.me_comment_log"
            text="评论我的"
            onPress={() => navigation.navigate('commentMyList')}
          >
            <CountBadge count={comments} />
          </ArrowRow>
          <ArrowRow
            style={styles.row}
            icon="chat.sessions"
            text={QKI18n.get('Message_session')}
            onPress={() => navigation.navigate('SessionList')}
          />
          {!isHeadquarters && (
            <ArrowRow
              style={styles.row}
              icon="icons.information"
              text="帮助中心"
              onPress={() => navigation.navigate('help_home')}
            />
          )}
          <ArrowRow
            style={styles.row}
            icon="icons.setting"
            text="设置"
            onPress={() => navigation.navigate('setting')}
          />
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * `initial` is 24 wide and 24 high, like the picture it replaces, so the role's name starts at the
 * same place in both cases. `role` takes the remaining width and so pushes the link to the right
 * edge. `organisation` has only a minimum height, since the name may need two lines. `card` clips
 * its content, or the rows would cover its round corners.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { padding: space.m, gap: space.m },
  card: { borderRadius: radius.m, backgroundColor: QKColors.whiteBackground, overflow: 'hidden' },
  account: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.l },
  who: { flex: 1, gap: 6 },
  name: { fontSize: 20, fontWeight: '600', color: QKColors.default_color },
  quiet: { fontSize: 13, color: tone.placeholder },
  organisation: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    marginHorizontal: space.l,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: QKColors.splitlineColor,
  },
  initial: {
    width: 24,
    lineHeight: 24,
    fontSize: 13,
    textAlign: 'center',
    borderRadius: radius.s,
    overflow: 'hidden',
    color: QKColors.default,
    backgroundColor: tone.pressed,
  },
  role: { flex: 1, fontSize: 14, color: QKColors.default_color },
  change: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
  link: { fontSize: 14, color: tone.brand },
  linkArrow: { tintColor: tone.brand },
  row: { height: 56 },
});
