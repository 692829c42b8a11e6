import { Pressable, StyleSheet } from 'react-native';
import { Avatar } from '@/common/controls';
import { Toast, toastShort, toastSuccess } from '@/common/dialog';
import { FieldFrame } from '@/common/form/FieldFrame';
import { pickPhoto } from '@/common/media';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { uploadPhotoImage } from '@/core/actions/user';
import { run } from '@/core/operation';
import { readReply } from '@/core/reply';
import { QKI18n } from '@/core/text';

/** A profile picture has two addresses: `icon` to show it, `Photo` to save it. */
export interface Portrait {
  icon?: string;
  Photo?: string;
}

const PORTRAIT = 2;

/** Lets the user choose a picture from the album, and uploads it. Resolves to undefined if cancelled or failed. */
async function choosePortrait(): Promise<Portrait | undefined> {
  const [picked] = await pickPhoto({
    source: 'album',
    crop: { width: 640, height: 640 },
    base64: true,
    cancelled: '用户取消',
  });
  if (!picked?.base64) return;
  Toast.loading('上传中...');
  const reply = await run(uploadPhotoImage(picked.base64, PORTRAIT)).catch((refusal) => refusal);
  const { ok, message } = readReply(reply, '上传出错');
  if (!ok || !reply.image_url) {
    toastShort(ok ? '上传出错' : message);
    return;
  }
  toastSuccess('上传成功');
  return { icon: reply.image_url, Photo: reply.image_biz_url };
}

interface FieldProps {
  values: Portrait;
  set: (portrait: Portrait) => void;
  /** Replaces the default way to choose and upload the picture. */
  choose?: () => Promise<Portrait | undefined>;
}

/** The profile picture in a person's form. A tap replaces it. */
export function PortraitField({ values: { icon }, set, choose = choosePortrait }: FieldProps) {
  const change = async () => {
    const portrait = await choose();
    if (portrait) set(portrait);
  };
  return (
    <FieldFrame title="头像">
      <Pressable
        role="button"
        aria-label={QKI18n.get(icon ? '更换头像' : '添加头像')}
        style={({ pressed }) => [styles.photo, pressed && styles.pressed]}
        onPress={() => void change()}
      >
        {icon ? <Avatar picture={icon} size={PHOTO} /> : <Picture name="icons.add" size={28} style={styles.add} />}
      </Pressable>
    </FieldFrame>
  );
}

const PHOTO = 92;

const styles = StyleSheet.create({
  photo: {
    width: PHOTO,
    height: PHOTO,
    marginVertical: space.s,
    borderRadius: PHOTO / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: QKColors.bodybj,
  },
  pressed: { opacity: 0.6 },
  add: { tintColor: tone.placeholder },
});
