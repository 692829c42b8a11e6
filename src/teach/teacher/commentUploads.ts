import { failureOf, toast, toastSuccess } from '@/common/dialog';
import { uploadBatch } from '@/common/media';
import { getTeacherTeachRecords } from '@/core/actions/teach';
import { call, run } from '@/core/operation';
import type { StudentTeachRecord, TeachRecordDetail } from '@/core/store/teachRecords';
import type { PickedFile } from '@/platform/picker';
import { attachmentAdded, shareAttachments } from '../operations';
import { refreshOverview } from '../stored';
import { inLine } from './commentQueue';

const PAUSE_MS = 1000;

/** Reloads the list of coming lessons in the store. The list also loads when it opens, so a failure is ignored. */
export const refreshLessons = () => void call(getTeacherTeachRecords(false));

/**
 * Adds files to the student's comment, in order. `files` may still be being scaled down: `count` is known before.
 * Failures are reported after all files were tried.
 */
export const doUploadV2 = (student: StudentTeachRecord, count: number, files: Promise<PickedFile[]>) =>
  inLine({ for: [student.teach_record_id], waiting: count }, async ({ isOver, show }) => {
    const picked = await files;
    if (picked.length === 0 || isOver()) return;
    let [started, announced] = [0, ''];
    const target = {
      path: 'xuetang/UploadTeachRecordDetailContent',
      fields: { bizType: '1', teachRecordID: student.teach_record_id },
      numbered: true,
      terse: true,
      pause: PAUSE_MS,
    };
    const refusals = await uploadBatch<{ attachment_info: TeachRecordDetail }>(picked, target, {
      isOver,
      onProgress: (progress) => {
        if (progress.count !== announced) {
          toast(`${progress.count}上传中...`);
          started += 1;
        }
        announced = progress.count;
        show({
          waiting: picked.length - started,
          progress: { ...progress, count: `上传${Math.floor(progress.percent)}%` },
        });
      },
      onUploaded: ({ attachment_info }) => {
        run((dispatch) => dispatch(attachmentAdded(student, attachment_info)));
        show({ progress: undefined });
        refreshLessons();
      },
    });
    if (isOver()) return;
    if (!refusals) return toastSuccess('上传成功');
    toast(refusals);
    // A file whose response was lost may have been saved.
    await refreshOverview(student.teach_schedule_id);
  });

/** Waits for the pending uploads, so that the other students get those files too. */
export const shareWith = (student: StudentTeachRecord, others: string[]) =>
  inLine({ for: others, waiting: 0, isCopy: true }, async ({ isOver }) => {
    const reply = await call(shareAttachments(student.teach_record_id, others));
    if (isOver()) return;
    if (!reply.ok) toast(`图片和视频同步给其他学生失败：${failureOf(reply)}`);
    // After a lost response, the other students may have them.
    if (!reply.ok && !reply.unanswered) return;
    refreshLessons();
    await refreshOverview(student.teach_schedule_id);
  });
