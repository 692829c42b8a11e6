import { toast, toastSuccess } from '@/common/dialog';
import { type UploadProgress, uploadBatch } from '@/common/media';
import { getTeacherTeachRecords } from '@/core/actions/teach';
import { rememberLogin } from '@/core/config';
import { call, run } from '@/core/operation';
import type { StudentTeachRecord, TeachRecordDetail } from '@/core/store/teachRecords';
import type { PickedFile } from '@/platform/picker';
import { attachmentAdded, shareAttachments } from '../operations';
import { refreshOverview } from '../stored';

const PAUSE_MS = 1000;

/** Uploads run one after the other and continue after their screen has closed, so the queue is global. */
let line: Promise<unknown> = Promise.resolve();
let isOwnLine = () => true;

/** Runs `work` after everything in the queue, unless the user has logged out by then. */
function inLine(work: (isOver: () => boolean) => Promise<void>) {
  const isSameLogin = rememberLogin();
  // Requests of an earlier login never settle, so the queue starts anew.
  if (!isOwnLine()) line = Promise.resolve();
  isOwnLine = isSameLogin;
  const turn = line.then(() => (isSameLogin() ? work(() => !isSameLogin()) : undefined));
  line = turn.catch((error) => console.error(error));
  return turn;
}

/** Reloads the list of coming lessons in the store. The list also loads when it opens, so a failure is ignored. */
export const refreshLessons = () => void call(getTeacherTeachRecords(false));

/** Adds files to the student's comment, in order. Failures are reported after all files were tried. */
export const doUploadV2 = (student: StudentTeachRecord, files: PickedFile[], show: (now?: UploadProgress) => void) =>
  inLine(async (isOver) => {
    let announced = '';
    const target = {
      path: 'xuetang/UploadTeachRecordDetailContent',
      fields: { bizType: '1', teachRecordID: student.teach_record_id },
      numbered: true,
      terse: true,
      pause: PAUSE_MS,
    };
    const refusals = await uploadBatch<{ attachment_info: TeachRecordDetail }>(files, target, {
      isOver,
      onProgress: (progress) => {
        if (progress.count !== announced) toast(`${progress.count}上传中...`);
        announced = progress.count;
        show({ ...progress, count: `上传${Math.floor(progress.percent)}%` });
      },
      onUploaded: ({ attachment_info }) => {
        run((dispatch) => dispatch(attachmentAdded(student, attachment_info)));
        refreshLessons();
      },
    });
    show(undefined);
    if (isOver()) return;
    if (!refusals) return toastSuccess('上传成功');
    toast(refusals);
    // A file whose response was lost may have been saved.
    refreshOverview(student.teach_schedule_id);
  });

/** Waits for the pending uploads, so that the other students get those files too. */
export const shareWith = (student: StudentTeachRecord, others: string[]) =>
  inLine(async (isOver) => {
    const { ok, message } = await call(shareAttachments(student.teach_record_id, others));
    if (isOver()) return;
    if (!ok) return toast(`图片和视频未能同步给其他学生：${message}`);
    refreshOverview(student.teach_schedule_id);
    refreshLessons();
  });
