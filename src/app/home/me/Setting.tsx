/*
 * Shows the settings as groups of rows, most of which lead to another page. The phone number and
 * the position of the video switch are read from the store, and no state is kept here. Closing an
 * account only shows a message, while logging out goes through leave, which asks first and then
 * starts the logout and the removal of the push tags.
 */
import { ScrollView, StyleSheet, Switch, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { ArrowRow, QKButton } from '@/common/controls';
import { confirm, toast } from '@/common/dialog';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, radius, space, tone } from '@/common/theme';
import { logout, setPIP } from '@/core/actions/user';
import { env } from '@/core/config';
import { pipSupport } from '@/core/media';
import { run } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { push } from '@/platform/push';
import { PHONE } from './ChangeUserName';
import { RowGroup } from './RowGroup';

async function leave() {
  // Declining ends here, before anything has changed.
  if (!(await confirm({ title: QKI18n.get('Tip'), message: QKI18n.get('logout_tip') }))) return;
  // Not awaited, so the push tags are cleaned without waiting for the outcome of the logout.
  run(logout());
  // The catch keeps a failure from becoming an unhandled rejection. It is only logged; the user
  // sees no message.
  push.cleanTags().catch((error) => console.warn('The push tags of this device stay', error));
}

/**
 * Sends no request: the user is told to phone support to have the account closed.
 */
const closeAccount = () => toast(`注销账号请拨打电话：${env.supportPhone}，我们会尽快处理，最迟15个工作日内处理完成`);

export function Setting({ navigation }: ScreenProps<'setting'>) {
  // The profile can be missing from the store. The fallback keeps phone a string for both the row
  // and the form that opens with it.
  const phone = useSelector((state: RootState) => state.user.userInfo?.phone_full ?? '');
  // The switch is controlled by this value: a tap runs setPIP, and the switch stays in its new
  // position only if the store changes. Its row is drawn only if pipSupport.isPIP is set.
  const pip = useSelector((state: RootState) => state.user.pip);
  // The function is called detached from QKI18n here, so get must not rely on this.
  const text = QKI18n.get;
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <RowGroup>
        <ArrowRow
          text={text('手机号')}
          value={phone}
          onPress={() =>
            navigation.navigate('ChangeUserName', {
              title: text('手机号'),
              type: PHONE,
              text: phone,
              placeholder: text('请输入手机号'),
              tip: text('请输入手机号'),
            })
          }
        />
        <ArrowRow text={text('修改登录密码')} onPress={() => navigation.navigate('ChangeUserPwd')} />
      </RowGroup>
      <RowGroup>
        <ArrowRow text={text('关于我们')} onPress={() => navigation.navigate('aboutUs')} />
      </RowGroup>
      {pipSupport.isPIP && (
        <RowGroup>
          <ArrowRow text={text('视频小窗播放')}>
            <Switch
              aria-label={text('视频小窗播放')}
              value={pip}
              onValueChange={(on) => run(setPIP(on))}
              trackColor={{ true: tone.brand, false: QKColors.disableButton }}
              thumbColor={QKColors.whiteBackground}
            />
          </ArrowRow>
        </RowGroup>
      )}
      <RowGroup>
        <ArrowRow text={text('隐私政策')} onPress={() => navigation.navigate('Privacy')} />
        <ArrowRow text={text('服务协议')} onPress={() => navigation.navigate('Service')} />
      </RowGroup>
      <RowGroup>
        <ArrowRow text={text('注销账号')} arrow={false} onPress={closeAccount} />
      </RowGroup>
      <QKButton caption={text('logout')} onPress={leave} style={styles.logout} text_style={styles.logoutText} />
      <Text style={styles.filing}>{env.icpNumber}</Text>
    </ScrollView>
  );
}

/**
 * flexGrow stretches short content to the height of the screen, which gives the automatic top
 * margin of filing room to push that line to the bottom. With taller content that margin shrinks
 * to nothing, and paddingTop keeps the distance.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { flexGrow: 1, paddingVertical: space.m },
  logout: { height: 50, marginHorizontal: space.m, borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  logoutText: { color: tone.danger },
  filing: { marginTop: 'auto', paddingTop: space.xl, fontSize: 12, color: tone.placeholder, textAlign: 'center' },
});
