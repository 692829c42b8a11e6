import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Card, CountBadge, Page, Tap } from '@/common/controls';
import { useNavigation } from '@/common/navigation';
import { useColleagues } from '@/common/people';
import { Picture, type PictureName, QKColors, radius, space } from '@/common/theme';
import type { RootState } from '@/core/store';

interface TileProps {
  title: string;
  icon: PictureName;
  route: 'Launchindex' | 'MyapplyTabbar' | 'LeaveCreate' | 'ApproveCreate' | 'OtherCreate';
  count?: number;
}

function Tile({ title, icon, route, count }: TileProps) {
  const navigation = useNavigation();
  return (
    <Tap row aria-label={title} style={styles.tile} onPress={() => navigation.navigate(route)}>
      <View>
        <Picture name={icon} size={44} />
        <CountBadge count={count} style={styles.badge} />
      </View>
      <Text style={styles.title}>{title}</Text>
    </Tap>
  );
}

/** Links to the user's applications, to those that wait for the user's decision, and to the three forms. */
export function ClassicApprovalHome() {
  const unread = useSelector((state: RootState) => state.other.unread_stat);
  // Loaded in advance, so that the forms have their approvers immediately.
  useColleagues();
  return (
    <Page scroll>
      <Card>
        <View style={styles.row}>
          <Tile title="我发起的" icon="icons.check_initiator" route="Launchindex" count={unread?.[5]} />
          <View style={styles.rule} />
          <Tile title="我审批的" icon="icons.check_me" route="MyapplyTabbar" count={unread?.[6]} />
        </View>
      </Card>
      <Card title="审批项">
        <View style={styles.row}>
          <Tile title="请假" icon="icons.check_ask_for_leave" route="LeaveCreate" />
          <Tile title="借款" icon="icons.check_borrow_money" route="ApproveCreate" />
          <Tile title="其他" icon="icons.check_other" route="OtherCreate" />
        </View>
      </Card>
    </Page>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  rule: { width: StyleSheet.hairlineWidth, marginVertical: space.s, backgroundColor: QKColors.splitlineColor },
  tile: { flex: 1, alignItems: 'center', gap: space.s, paddingVertical: space.s, borderRadius: radius.m },
  badge: { position: 'absolute', top: -4, left: 34 },
  title: { fontSize: 15, color: QKColors.default_color },
});
