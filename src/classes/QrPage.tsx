import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Page, QKButton } from '@/common/controls';
import { Toast, toastShort, toastSuccess } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { askPermission } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { QrCard } from '@/common/school';
import { QKColors, space, tone } from '@/common/theme';
import { GetOrgQR } from '@/core/actions/other';
import { androidDownloadPic } from '@/core/downloads';
import { call } from '@/core/operation';

interface Props {
  title: string;
  /** The URL of the QR code's picture; empty while it is loading. */
  picture: string;
  text: string;
  /** Shows a message when there is no picture yet, instead of trying to save it. */
  mustHavePicture?: boolean;
  onBack: () => void;
}

const saved = (address: string) =>
  new Promise<boolean>((resolve) => androidDownloadPic(address, ({ is_success }) => resolve(is_success)));

/** A QR code with a button that saves it to the album. */
function QrPage({ title, picture, text, mustHavePicture, onBack }: Props) {
  const insets = useSafeAreaInsets();
  const [save, saving] = useSingleFlight(async () => {
    if (mustHavePicture && picture.length <= 5) return toastShort('未获取到二维码，请返回重试');
    if (!(await askPermission('storage'))) return;
    if (await saved(picture)) toastSuccess('已保存到系统相册');
    else Toast.fail('保存失败！');
  });
  return (
    <Page
      foot={
        <>
          <QKButton caption="返回上一页" look="outlined" onPress={onBack} />
          <QKButton caption="下载二维码" loading={saving} onPress={save} />
        </>
      }
    >
      <View style={[styles.middle, { marginTop: insets.top }]}>
        <QrCard title={title} picture={picture}>
          <Text style={styles.hint}>扫描二维码加入</Text>
          <Text style={styles.text}>{text}</Text>
        </QrCard>
      </View>
    </Page>
  );
}

/** The sign-up code of a campus or kindergarten. */
export function StudentJoinUs({ navigation, params }: ScreenProps<'studentJoinUs'>) {
  const { schoolID } = params;
  const [code, setCode] = useState({ imagePath: '', orgName: '' });
  useEffect(() => {
    call(GetOrgQR(schoolID)).then(({ ok, message, data }) =>
      ok ? setCode({ imagePath: '', orgName: '', ...data?.data }) : toastShort(message),
    );
  }, [schoolID]);
  return (
    <QrPage
      title="扫码快速报名"
      picture={code.imagePath}
      text={code.orgName}
      mustHavePicture
      onBack={() => navigation.goBack()}
    />
  );
}

/** The QR code that parents scan to add their child to a class. */
export const StudentJoinClass = ({ navigation, params }: ScreenProps<'studentJoinClass'>) => (
  <QrPage
    title="扫码快速进入班级"
    picture={params.qr_code ?? ''}
    text={params.qr_leteral}
    onBack={() => navigation.goBack()}
  />
);

const styles = StyleSheet.create({
  middle: { flex: 1, justifyContent: 'center', padding: space.xl },
  hint: { marginTop: space.l, fontSize: 14, color: tone.placeholder },
  text: { marginTop: space.m, fontSize: 16, lineHeight: 24, color: QKColors.default_color, textAlign: 'center' },
});
