import { Platform } from 'react-native';
import type { PictureName } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { Overlay, showOverlay } from './Overlay';
import { AlertPanel } from './panels';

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
  /** Called without an answer for "马上设置", and with "exit" or "cancel" for the buttons of type 6. */
  callback: (answer?: 'exit' | 'cancel') => void;
  hideDialog: () => void;
}

const isIOS = Platform.OS === 'ios';
const formOf = (type: number): Partial<Form> =>
  type === REFUSED ? refusal : ((isIOS ? onIOS : elsewhere)[type] ?? {});

/** Explains that a permission is missing, and offers to open the settings. It is open as long as it is mounted. */
export function PermissionDialog(props: Props) {
  const { title, message } = formOf(props.type);
  return (
    <Overlay level="dialog" from="center" onClose={props.hideDialog} label={title ?? message}>
      <PermissionPanel {...props} />
    </Overlay>
  );
}

/** Opens the same dialog from code outside of a component. */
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
  const [no, yes] = type === REFUSED ? ['不同意并退出', '我再想想'] : [QKI18n.get('Cancel'), '马上设置'];
  const answer = (pressed: number) => {
    if (type === REFUSED) callback(pressed ? 'cancel' : 'exit');
    else if (pressed) callback();
    else hideDialog();
  };
  return <AlertPanel {...formOf(type)} buttons={[{ text: no, style: 'cancel' }, { text: yes }]} onAnswer={answer} />;
}
