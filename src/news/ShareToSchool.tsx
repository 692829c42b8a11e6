import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Avatar, Page, Tap } from '@/common/controls';
import { alert, confirm, send, toastShort } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { FINISHED, useLatest, useSingleFlight } from '@/common/hooks';
import { EmptyView } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, radius, space, tone } from '@/common/theme';
import { zixun_SchoolChannelList, zixun_schoolChannelsave } from '@/core/actions/news';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { RoleContext } from '@/core/store/user';
import type { NewsChannel } from '@/core/store/zixun';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';

const tell = (message: string) => void alert(QKI18n.get('Tip'), message, [{ text: QKI18n.get('BtnKnow') }]);

/** Shares an item of headquarters: the user selects one of their schools, then a channel of it. */
export function ShareToSchool({ navigation, params: { infoID, callback } }: ScreenProps<'shareto_school'>) {
  const contexts: RoleContext[] | undefined = useSelector((state: RootState) => state.user.userInfo?.role_contexts);
  const schools = (contexts ?? []).filter((context) => !sameValue(context.orgType, 1));
  const [channels, setChannels] = useState<NewsChannel[]>();
  const [asked, setAsked] = useState<string>();
  const latest = useLatest();

  const chooseSchool = async ({ orgID, orgPAS }: RoleContext) => {
    if (!orgPAS) return tell(QKI18n.get('ChooseOrgContextFailTip'));
    if (asked === orgID) return;
    setAsked(orgID);
    const reply = await latest(call(zixun_SchoolChannelList({ orgID })));
    if (!reply) return;
    setAsked(undefined);
    if (!reply.ok) toastShort(reply.message);
    else if (reply.rows.length === 0) tell('抱歉，此盟校下未创建频道，请先在此盟校下创建频道');
    else setChannels(reply.rows);
  };

  const [chooseChannel] = useSingleFlight(async ({ InfoChannelID, InfoChannelName }: NewsChannel) => {
    const message = `确定分享至频道"${InfoChannelName}"中吗？点击确定即可分享成功!`;
    if (!(await confirm({ title: '分享确认', message }))) return;
    const { ok } = await send(zixun_schoolChannelsave({ infoID, channelID: InfoChannelID }), { done: 'PostSuccess' });
    if (ok) callback?.();
    navigation.goBack();
    return FINISHED;
  });

  return (
    <Page
      scroll
      bar={<ScreenBar right={channels && <BarButton title="上一步" onPress={() => setChannels(undefined)} />} />}
    >
      <Text style={styles.heading} role="heading">
        {channels ? '选择资讯频道' : '选择盟校平台分享'}
      </Text>
      <View style={styles.divider} />
      <View style={styles.card}>
        {channels?.map((channel, index) => (
          <Tap
            row
            key={channel.InfoChannelID}
            style={[styles.row, index > 0 && styles.line]}
            onPress={() => chooseChannel(channel)}
          >
            <Text style={[styles.name, styles.centred]}>{channel.InfoChannelName}</Text>
          </Tap>
        )) ??
          schools.map((school, index) => (
            <Tap
              row
              key={school.orgID}
              style={[styles.row, index > 0 && styles.line]}
              onPress={() => chooseSchool(school)}
            >
              <Avatar name={school.orgName} size={36} color={tone.person} />
              <Text style={styles.name}>{school.orgName}</Text>
              {asked === school.orgID && <ActivityIndicator color={tone.brand} />}
            </Tap>
          ))}
        {schools.length === 0 && <EmptyView first_title="暂无可分享的盟校" inList />}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: space.l, marginLeft: space.xs, fontSize: 24, fontWeight: '300', color: QKColors.default_color },
  divider: { width: 115, height: 2, marginLeft: space.xs, marginBottom: space.s, backgroundColor: tone.gold },
  card: { overflow: 'hidden', borderRadius: radius.l, backgroundColor: QKColors.whiteBackground },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor },
  name: { flex: 1, fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  centred: { textAlign: 'center' },
});
