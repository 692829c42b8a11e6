import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { actionSheet, toastShort, toastSuccess } from '@/common/dialog';
import { useLoaded, useSave, useSingleFlight, useUnsaved } from '@/common/hooks';
import { dr_GetUserLogReceive, dr_SaveUserLog, logInfoById, type UserLogSave } from '@/core/actions/worklogs';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { onBackground, onForeground } from '@/platform/appState';
import { randomUUID } from '@/platform/uuid';
import { DRAFT, SUBMITTED } from '../records';
import type { HeadquartersParams } from '../routes';
import {
  blankForm,
  checkForm,
  formFromRecord,
  hasReceivers,
  type LogForm,
  proposedReceivers,
  saveBody,
} from './logForm';
import { useDraftedForm } from './useDraftedForm';

/** Calls `save` when the app leaves the foreground and when it comes back, except for a visit to camera or album. */
function useForegroundChanges(isUpload: { current: boolean }, save: () => void) {
  const turned = useEffectEvent(save);
  useEffect(() => {
    let picking = false;
    const stops = [
      onBackground(() => {
        picking = isUpload.current;
        if (!picking) turned();
      }),
      onForeground(() => !picking && !isUpload.current && turned()),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [isUpload]);
}

/** Everything that the editor does with its form: filling, saving, leaving. */
export function useLogEditor(params: HeadquartersParams, atHeadquarters: boolean) {
  const { UserLogID, viewCallback, onDelete, isWriteUp } = params;
  const organization_id = useSelector((state: RootState) => state.user.userInfo?.organization_id);
  const current = useSelector((state: RootState) => state.dr.curr_draft);
  /** A member school's new log waits for the next visit. At headquarters only an app that was ended leaves one. */
  const waits = !atHeadquarters && !UserLogID;
  const [restored] = useState(!UserLogID && current?.UserLogID ? (current as LogForm) : undefined);

  const [form, draft] = useDraftedForm((): LogForm => {
    const blank = { ...blankForm, organization_id, isWriteUp, LogType: Number(params.LogType) || 1 };
    if (restored) return { ...blank, ...restored, ischange: !waits };
    if (!UserLogID) return { ...blank, UserLogID: randomUUID() };
    const texts = { LogContent: params.LogContent ?? '', PlanLogContent: params.PlanLogContent ?? '' };
    return { ...blank, ...texts, UserLogID, isCreate: false };
  }, waits);
  const close = useUnsaved(!waits && !!form.ischange);

  const reading = useLoaded(() =>
    UserLogID
      ? call(logInfoById(UserLogID)).then((reply) => {
          if (reply.data?.data_info) draft.fill(formFromRecord(reply.data.data_info));
          return reply;
        })
      : undefined,
  );
  /** Saved before it was read, a log would lose its pictures and receivers. */
  const isRead = !UserLogID || !!reading.reply;
  useEffect(() => {
    if (UserLogID || (restored && hasReceivers(restored))) return;
    // Without a proposal the user chooses the receivers: a failure needs no word.
    call(dr_GetUserLogReceive()).then(({ data }) => data?.data && draft.fill(proposedReceivers(data.data)));
  }, [UserLogID, restored, draft]);

  const [problem, setProblem] = useState<string>();
  const wanted = useRef<1 | 2>(SUBMITTED);
  const sent = useRef<UserLogSave>(undefined);
  const wasUnsettled = useRef(false);
  const sender = useSave({
    // Sent again without an id, it would be stored a second time.
    mayStandAlready: atHeadquarters && restored?.isUnsettled,
    check: () => {
      const found = isRead ? checkForm(draft.current()) : '日志还没有加载完成';
      setProblem(found);
      if (found) toastShort(found);
      return !found;
    },
    save: () => {
      Keyboard.dismiss();
      wasUnsettled.current = !!draft.current().isUnsettled;
      draft.change({ isUnsettled: true });
      draft.store();
      sent.current = saveBody(draft.current(), wanted.current, atHeadquarters);
      return dr_SaveUserLog(sent.current);
    },
    refused: ({ unanswered }) => {
      draft.change({ isUnsettled: wasUnsettled.current || !!unanswered });
    },
    saved: () => {
      toastSuccess(sent.current?.UserLog.Status === DRAFT ? '已保存到草稿' : '提交成功');
      viewCallback?.(sent.current ?? {}, 'Manage');
      draft.drop();
      close();
    },
    unsure: () => viewCallback?.({ is_changed: true }),
  });
  const saveAs = (status: 1 | 2) => {
    wanted.current = status;
    sender.submit();
  };

  const isUpload = useRef(false);
  useForegroundChanges(isUpload, () => {
    draft.store();
    // An unsettled log may stand as submitted: saving by itself would double it, or make a draft of it.
    const { LogContent, isUnsettled } = draft.current();
    if (LogContent && isRead && !isUnsettled) saveAs(DRAFT);
  });

  const discard = () => {
    const done = () => {
      draft.drop();
      viewCallback?.({ is_changed: true });
      close();
    };
    if (draft.current().isCreate) done();
    else onDelete?.(draft.current(), done);
  };
  const [leave] = useSingleFlight(async () => {
    const { ischange, LogContent } = draft.current();
    if (!draft.isChanged() && !ischange) return close();
    const options = ['删除草稿', ...(LogContent ? ['保存草稿'] : []), QKI18n.get('Cancel')];
    const chosen = options[await actionSheet({ options, destructiveButtonIndex: 0 })];
    if (chosen === '删除草稿') discard();
    if (chosen === '保存草稿') saveAs(DRAFT);
  });

  return {
    form,
    change: draft.change,
    reading,
    isRead,
    /** What the last try to save found missing. */
    problem,
    saving: sender.saving,
    hold: sender.hold,
    onBusy: (busy: boolean) => {
      isUpload.current = busy;
    },
    submit: () => saveAs(SUBMITTED),
    leave,
  };
}
