/*
 * Lists the member schools of the user and enters the one that is tapped. It serves both as an
 * ordinary screen with `navigation` and, with `popModal`, as a page in place of the navigator,
 * where a logout link is the other way out. Two ids play different parts: `currentOrgID` marks the
 * school in use, while the `organization_id` of the user decides whose unread messages are counted
 * and which row gets the dot.
 */
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Avatar, CountBadge } from '@/common/controls';
import { alert, Toast } from '@/common/dialog';
import type { ScreenProps } from '@/common/navigation';
import { publicStyle, QKColors, radius, space, tone } from '@/common/theme';
import { getSystemMsgStatByOrg } from '@/core/actions/other';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { RoleContext } from '@/core/store/user';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { enterOrganisation } from './enterOrganisation';
import { LogoutLink } from './NoOrganisation';
import { tell } from './tell';
import { isHeadquarters } from './topScreen';

interface Props extends Partial<ScreenProps<'changeUser'>> {
  /** Shown instead of the navigator, to a user who has to choose. */
  popModal?: boolean;
}

/** Lets the user switch to another of their member schools. */
export function ChangeUser({ popModal, navigation }: Props) {
  const userInfo = useSelector((state: RootState) => state.user.userInfo);
  const currentOrgID = useSelector((state: RootState) => state.user.currentOrgID);
  const [unread_total, setUnreadTotal] = useState(0);
  // Falls back to an empty string without user info; the request below is sent even then.
  const organisation = userInfo?.organization_id ?? '';

  useEffect(() => {
    // Asked on mount and again when the organisation changes. A failure shows its message and
    // leaves the previous count, so the list stays usable.
    call(getSystemMsgStatByOrg(organisation)).then(({ ok, message, data }) => {
      // A missing total counts as 0, and a total sent as text such as "3" becomes the number 3, as
      // the comparison for the dot expects.
      if (ok) setUnreadTotal(Number(data?.unread_total ?? 0));
      else tell(message);
    });
  }, [organisation]);

  // A school without `orgPAS` can't be entered: the user gets an alert, and neither the spinner
  // nor `enterOrganisation` is reached.
  const enter = (context: RoleContext) => {
    if (!context.orgPAS)
      return alert(QKI18n.get('Tip'), QKI18n.get('ChooseOrgContextFailTip'), [{ text: QKI18n.get('BtnKnow') }]);
    // Only the ordinary screen shows this; `AppContainer` renders the page without `navigation`.
    // It has to come before the call that starts the switch.
    if (navigation) Toast.loading(QKI18n.get('ChooseOrgContexting'), { seconds: 3, mask: false });
    enterOrganisation(context);
  };
  // The headquarters is left out because the card lists member schools only. Without role contexts
  // the list is empty, and just the heading of the card remains.
  const schools = (userInfo?.role_contexts ?? []).filter((context) => !isHeadquarters(context));
  return (
    <View style={styles.page}>
      <Text style={[styles.title, { marginTop: popModal ? 94 : 30 }]} role="heading">
        {QKI18n.get('ChooseOrgContextTip')}
      </Text>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
        <View style={styles.line} />
        <View style={styles.card}>
          <Text style={styles.heading}>盟校管理平台</Text>
          <View style={[publicStyle.splitLine, styles.under]} />
          {schools.map((school, index) => (
            <SchoolRow
              key={school.orgID}
              school={school}
              isFirst={index === 0}
              isCurrent={sameValue(school.orgID, currentOrgID)}
              hasNews={unread_total > 0 && sameValue(school.orgID, organisation)}
              onPress={() => enter(school)}
            />
          ))}
        </View>
        {popModal && <LogoutLink />}
      </ScrollView>
    </View>
  );
}

interface RowProps {
  school: RoleContext;
  isFirst: boolean;
  /**
   * Also disables the row, so the school in use can't be entered a second time.
   */
  isCurrent: boolean;
  /**
   * True for the row whose id matches the user's organisation, if anything is unread. With 3
   * unread messages for B, the rows A, B, C get false, true, false.
   */
  hasNews: boolean;
  onPress: () => void;
}

/**
 * The badge gets a fixed count of 1 with `dot`, so the row tells that there is news but not how
 * much. The name may take two lines and shrinks to leave room for the marker of the current
 * school.
 */
const SchoolRow = ({ school: { icon, orgName }, isFirst, isCurrent, hasNews, onPress }: RowProps) => (
  <Pressable
    role="button"
    aria-label={orgName}
    disabled={isCurrent}
    style={[styles.row, !isFirst && styles.divided]}
    onPress={onPress}
  >
    <View>
      <Avatar name={orgName} picture={icon} size={54} color={tone.person} />
      {hasNews && <CountBadge count={1} dot style={styles.news} />}
    </View>
    <Text style={styles.name} numberOfLines={2}>
      {orgName}
    </Text>
    {isCurrent && (
      <View style={styles.current}>
        <View style={styles.dot} />
        <Text style={styles.currentText}>{QKI18n.get('ChooseOrgContextUsing')}</Text>
      </View>
    )}
  </Pressable>
);

/**
 * `divided` draws its line above a row and is skipped for the first one, which already has the
 * split line of the heading over it. Three schools thus get two dividers.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  title: {
    paddingHorizontal: space.l,
    fontSize: 26,
    fontWeight: '300',
    textAlign: 'center',
    color: QKColors.darkText,
  },
  list: { paddingHorizontal: 13, paddingBottom: 29 },
  line: { width: 115, height: 1, marginVertical: space.xl, alignSelf: 'center', backgroundColor: tone.brand },
  card: {
    paddingHorizontal: space.l,
    paddingTop: space.l,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
    boxShadow: '0 2px 12px rgba(0,0,0,0.08)',
  },
  heading: { fontSize: 16, color: QKColors.default_color },
  under: { marginBottom: 0 },
  row: { minHeight: 86, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingVertical: space.m },
  divided: { borderTopWidth: 0.7, borderTopColor: QKColors.splitlineColor },
  news: { position: 'absolute', top: 2, right: 2 },
  name: { flex: 1, fontSize: 15, lineHeight: 22, color: QKColors.default_color },
  current: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: tone.brand },
  currentText: { fontSize: 13, color: tone.placeholder },
});
