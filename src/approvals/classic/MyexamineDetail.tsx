import { StyleSheet, Text } from 'react-native';
import { Tap } from '@/common/controls';
import type { ScreenProps } from '@/common/navigation';
import { Picture, QKColors } from '@/common/theme';
import { refreshUnread } from '@/core/unread';
import { ApplicationPage, useApplication } from './ApplicationPage';

const decisions = [
  ['拒绝', 'icons.check_decline', 'RefuseCreate'],
  ['退回', 'icons.check_send_back', 'ReturnCreate'],
  ['同意', 'icons.check_agree', 'AgreeCreate'],
  ['转审', 'icons.check_deliver_of', 'TransferCreate'],
] as const;

/** An application that waits for the user's decision, with the four possible decisions. */
export function MyexamineDetail({ navigation, params }: ScreenProps<'MyexamineDetail'>) {
  const opened = useApplication(params);
  const dataModel = opened.application;
  const handedOn = {
    go_back_key: navigation.state.key,
    onTouchCallBack: params.onTouchCallBack,
    reduceMsgUnRead: () => void refreshUnread(),
    reload: opened.retry,
  };
  const buttons =
    dataModel &&
    decisions.map(([title, icon, route]) => (
      <Tap key={route} style={styles.decision} onPress={() => navigation.navigate(route, { ...handedOn, dataModel })}>
        <Picture name={icon} size={26} />
        <Text style={styles.title}>{title}</Text>
      </Tap>
    ));
  return <ApplicationPage {...opened} foot={buttons} />;
}

const styles = StyleSheet.create({
  decision: { flex: 1, alignItems: 'center', gap: 2 },
  title: { fontSize: 13, lineHeight: 18, color: QKColors.default_color },
});
