import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { actionSheet, toastShort, toastSuccess } from '@/common/dialog';
import { useForm } from '@/common/form';
import { useSingleFlight } from '@/common/hooks';
import { dr_SaveUserLog } from '@/core/actions/worklogs';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { randomUUID } from '@/platform/uuid';
import { DRAFT, SUBMITTED } from '../records';
import type { HeadquartersParams } from '../routes';
import { blankForm, checkForm, type LogForm, saveBody } from './logForm';
import { useAutomaticDraft } from './useAutomaticDraft';
import { useInitialValues } from './useInitialValues';
import { useLocalDraft } from './useLocalDraft';

/**
 * The state of the editor. What the user writes is saved in three ways:
 *
 * - "提交" and "保存草稿" save it like any other form, and close the editor.
 * - `useAutomaticDraft` saves a draft on the server when the app goes to the background. Repeating that is safe, because
 *   the server has one log for each id. So it doesn't apply to a new log at headquarters, which has no id yet. Nor does it
 *   after a submission without a response: it could turn the submitted log into a draft.
 * - `useLocalDraft` stores a copy on the device while the user is writing, in case the app is killed.
 */
export function useLogEditor(params: HeadquartersParams, atHeadquarters: boolean) {
  const { UserLogID, viewCallback, onDelete, isWriteUp } = params;
  const organization_id = useSelector((state: RootState) => state.user.userInfo?.organization_id);
  const current = useSelector((state: RootState) => state.dr.curr_draft);
  const [restored] = useState(() => (!UserLogID && current?.UserLogID ? (current as LogForm) : undefined));

  const hasNoId = (log: LogForm) => atHeadquarters && log.isCreate;
  const isOnServer = (log: LogForm) => !log.isCreate || log.sent === 'draft';
  /** The log's local draft is kept on the device for the next visit. */
  const keepsInput = (log: LogForm) => !atHeadquarters && !isOnServer(log);

  const status = useRef<1 | 2>(SUBMITTED);
  const form = useForm<LogForm>({
    start: () => {
      const blank = { ...blankForm, organization_id, isWriteUp, LogType: Number(params.LogType) || 1 };
      if (!UserLogID) return { ...blank, UserLogID: randomUUID() };
      const texts = { LogContent: params.LogContent ?? '', PlanLogContent: params.PlanLogContent ?? '' };
      return { ...blank, ...texts, UserLogID, isCreate: false };
    },
    keepsInput,
    // At headquarters the log would be saved a second time, because it is sent without an id.
    mayBeSavedAlready: atHeadquarters && restored?.sent === 'unanswered',
    check: () => {
      if (!isRead) toastShort('日志还没有加载完成');
      return isRead;
    },
    missing: checkForm,
    save: (log) => {
      const request = call(dr_SaveUserLog(saveBody(log, status.current, atHeadquarters)));
      // Saving a draft with an id can be repeated safely, so a lost response is treated as an ordinary failure.
      if (status.current === DRAFT && !hasNoId(log)) return request.then((reply) => ({ ...reply, unanswered: false }));
      // Marked before the response, so that it is known even if the app is killed meanwhile.
      mark('unanswered');
      return request.then((reply) => {
        if (!reply.ok && !reply.unanswered) mark(log.sent);
        return reply;
      });
    },
    saved: (_reply, log) => {
      toastSuccess(status.current === DRAFT ? '已保存到草稿' : '提交成功');
      viewCallback?.(saveBody(log, status.current, atHeadquarters), 'Manage');
      local.end();
    },
    unsure: () => viewCallback?.({ is_changed: true }),
  });
  const local = useLocalDraft(form.current, keepsInput(form.values));
  const mark = (sent: LogForm['sent']) => {
    form.fill({ sent });
    local.changed();
    local.store();
  };
  const saveAs = (wanted: 1 | 2) => {
    status.current = wanted;
    form.submit();
  };
  const end = () => {
    local.end();
    form.close();
  };

  const { reading, isRead } = useInitialValues({ form, UserLogID, restored, atHeadquarters, onChanged: local.changed });
  const change = (changes: Partial<LogForm>) => {
    if (!isRead) return;
    local.changed();
    form.set(changes);
  };
  const isUpload = useRef(false);
  const automatic = useAutomaticDraft({
    form,
    bodyOf: (log) => {
      const mustWait = hasNoId(log) || log.sent === 'unanswered' || form.saving || isUpload.current || !isRead;
      const hasNews = form.changed || !isOnServer(log);
      if (!mustWait && hasNews && log.LogContent && !checkForm(log)) return saveBody(log, DRAFT, atHeadquarters);
    },
    onSaved: (body) => {
      viewCallback?.(body, 'Manage');
      local.changed();
    },
    close: end,
  });

  const discard = async () => {
    // A pending save would restore the draft after it was deleted.
    await automatic.settled();
    const done = () => {
      viewCallback?.({ is_changed: true });
      end();
    };
    if (isOnServer(form.current())) onDelete?.(form.current(), done);
    else done();
  };
  const [leave] = useSingleFlight(async () => {
    if (form.saving) return;
    if (!form.changed) return form.close();
    const options = ['删除草稿', ...(form.values.LogContent ? ['保存草稿'] : []), QKI18n.get('Cancel')];
    const chosen = options[await actionSheet({ options, destructiveButtonIndex: 0 })];
    if (chosen === '删除草稿') await discard();
    if (chosen === '保存草稿') saveAs(DRAFT);
  });

  return {
    form,
    change,
    reading,
    isRead,
    onBusy: (busy: boolean) => {
      isUpload.current = busy;
    },
    submit: () => saveAs(SUBMITTED),
    leave,
  };
}
