import { actionSheet, failureOf, Toast, toastSuccess } from '@/common/dialog';
import { pickPhoto } from '@/common/media';
import { auth, uploadPhoto } from '@/core/actions/user';
import { call, run } from '@/core/operation';
import { soon } from '@/core/recordSaver';
import { readReply } from '@/core/reply';
import { QKI18n } from '@/core/text';
import { type PickOptions, pick } from '@/platform/picker';

const OWN_PICTURE = 2;
const photo = { crop: { width: 640, height: 640 }, base64: true };

async function choose(source: PickOptions['source']) {
  // The album needs no permission, since the app only gets what the user chooses.
  const [picked] = await (source === 'camera' ? pickPhoto({ ...photo, source }) : pick({ ...photo, source }));
  return picked?.base64;
}

/** Lets the user take or choose a new profile picture, and uploads it. */
export async function changeOwnPicture() {
  const chosen = await actionSheet({
    title: '上传头像',
    message: '需要授权摄像头或相册，才能进行照片上传，如禁止将无法上传头像',
    options: ['take_photo', 'Select_local_photo', 'Cancel'].map((key) => QKI18n.get(key)),
  });
  const source = (['camera', 'album'] as const)[chosen];
  if (!source) return;
  const failed = '上传出错';
  const picture = await choose(source).catch((error) => {
    console.warn('No photo', error);
    Toast.info(error instanceof Error ? error.message : failed);
  });
  if (!picture) return;
  Toast.loading('上传中...');
  const reply = await run(uploadPhoto(picture, OWN_PICTURE)).catch((refusal) => refusal);
  const outcome = readReply(reply, failed);
  // If it was stored all the same, the profile has the new picture.
  if (outcome.unanswered) await soon(call(auth()));
  // Without a URL, nothing was stored.
  if (outcome.ok && reply.image_url) toastSuccess('上传成功');
  else Toast.info(outcome.ok ? failed : failureOf(outcome));
}
