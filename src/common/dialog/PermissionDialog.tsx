import { Platform, Pressable, StyleSheet, Text, View } from 'react-native';
import { Picture, type PictureName, QKColors, QKFontSizes, QKWHs, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { Overlay, showOverlay } from './Overlay';

interface Form {
  title?: string;
  message: string;
  picture?: PictureName;
}

const noAlbum: Form = { title: '相册权限未打开', message: '去“设置”允许澄屿教育访问相册' };

const onIOS: Record<number, Form> = {
  0: { title: '通知权限未打开', message: '去“设置”允许澄屿教育访问通知', picture: 'art.notifications' },
  1: { title: '相机权限未打开', message: '去“设置”允许澄屿教育访问相机', picture: 'art.camera' },
  2: { title: '麦克风权限未打开', message: '去“设置”允许澄屿教育访问麦克风', picture: 'art.microphone' },
  4: noAlbum,
  5: noAlbum,
};

const elsewhere: Record<number, Form> = {
  0: {
    title: '通知权限未打开',
    message: '您好,您的通知权限未打开,请前往手机“设置”允许澄屿教育访问通知.',
  },
  1: {
    title: '相机权限未打开',
    message: '您好,该权限将用于上传、扫描功能发布信息. 请前往手机“设置”允许澄屿教育访问相机及读写手机存储权限.',
  },
  2: {
    title: '麦克风权限未打开',
    message: '您好,您的麦克风权限未打开,请前往手机“设置”允许澄屿教育访问麦克风.',
  },
  4: {
    title: '写存储权限未打开',
    message: '您好,您的读写存储权限未打开,请前往手机“设置”允许澄屿教育访问读写存储.',
  },
  5: {
    title: '读存储权限未打开',
    message: '您好,该权限将用于上传功能发布信息,请前往手机“设置”允许澄屿教育访问相册及读写手机存储权限.',
  },
};

const refusal: Form = { message: '若您不同意协议，则无法继续使用' };
const REFUSED = 6;

interface Props {
  /** 0 notifications, 1 camera, 2 microphone, 4 writing and 5 reading the storage, 6 the agreement was refused. */
  type: number;
  /** "马上设置" gives nothing; the two buttons of form 6 give "exit" and "cancel". */
  callback: (answer?: 'exit' | 'cancel') => void;
  hideDialog: () => void;
}

const isIOS = Platform.OS === 'ios';
const formOf = (type: number): Partial<Form> =>
  type === REFUSED ? refusal : ((isIOS ? onIOS : elsewhere)[type] ?? {});

/** Says that a permission is missing and offers the settings. It is open as long as it is drawn. */
export function PermissionDialog(props: Props) {
  const { title, message } = formOf(props.type);
  return (
    <Overlay level="dialog" from="center" onClose={props.hideDialog} label={title ?? message}>
      <PermissionPanel {...props} />
    </Overlay>
  );
}

/** The same from code outside of a component. */
export function explainPermission(type: number, openSettings: () => void) {
  showOverlay(
    (close) => (
      <PermissionPanel
        type={type}
        hideDialog={close}
        callback={() => {
          openSettings();
          close();
        }}
      />
    ),
    { level: 'dialog', from: 'center' },
  );
}

function PermissionPanel({ type, callback, hideDialog }: Props) {
  const form = formOf(type);
  const button = (text: string, color: string, onPress: () => void) => (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && { backgroundColor: tone.pressed }]}
    >
      <Text style={[styles.buttonText, { color }, type === REFUSED && styles.smaller]}>{QKI18n.get(text)}</Text>
    </Pressable>
  );
  return (
    <>
      <View style={styles.dialog}>
        {form.picture && <Picture name={form.picture} style={styles.picture} />}
        {!!form.title && <Text style={styles.title}>{QKI18n.get(form.title)}</Text>}
        {!!form.message && (
          <Text style={[styles.message, type === REFUSED && styles.alone]}>{QKI18n.get(form.message)}</Text>
        )}
        <View style={styles.buttons}>
          {type === REFUSED ? (
            <>
              {button('不同意并退出', tone.placeholder, () => callback('exit'))}
              <View style={styles.between} />
              {button('我再想想', tone.brand, () => callback('cancel'))}
            </>
          ) : (
            button('马上设置', tone.brand, () => callback())
          )}
        </View>
      </View>
      {isIOS && (
        <Pressable role="button" aria-label={QKI18n.get('关闭')} onPress={hideDialog} style={styles.close}>
          <Picture name="icons.close" size={22} style={{ tintColor: QKColors.lightText }} />
        </Pressable>
      )}
    </>
  );
}

const rx = QKWHs.scale_rx;

const styles = StyleSheet.create({
  dialog: {
    width: 270 * rx,
    alignSelf: 'center',
    alignItems: 'center',
    overflow: 'hidden',
    borderRadius: 12 * rx,
    backgroundColor: 'rgba(255,255,255,0.96)',
  },
  picture: { width: 195 * rx, height: 205 * rx, marginTop: 40 * rx },
  title: { fontSize: 17 * rx, color: '#030303', marginTop: 20 * rx, marginBottom: 22 * rx },
  message: {
    marginHorizontal: 16 * rx,
    marginBottom: 34 * rx,
    fontSize: QKFontSizes.normal,
    lineHeight: Math.round(18 * rx),
    color: '#030303',
    textAlign: 'center',
  },
  alone: { margin: 30, marginBottom: 30 },
  buttons: { flexDirection: 'row', alignSelf: 'stretch', borderTopWidth: 1, borderTopColor: QKColors.listborder },
  button: { flex: 1, height: Math.max(44, 43 * rx), alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: QKFontSizes.listheader },
  smaller: { fontSize: 15 },
  between: { width: 1, backgroundColor: QKColors.listborder },
  close: {
    width: 44,
    height: 44,
    marginTop: 16 * rx,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 1.5,
    borderColor: QKColors.lightText,
  },
});
