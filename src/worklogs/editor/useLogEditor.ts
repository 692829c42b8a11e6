import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { actionSheet, holdScreen, toastShort, toastSuccess } from '@/common/dialog';
import { useForm } from '@/common/form';
import { useSingleFlight } from '@/common/hooks';
import { dr_SaveUserLog, draftDelete, logInfoById } from '@/core/actions/worklogs';
import { call, run } from '@/core/operation';
import { soon } from '@/core/recordSaver';
import { type Outcome, readReply } from '@/core/reply';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { guid, sameValue } from '@/core/utils/values';
import { DRAFT, isSubmitted, SUBMITTED, type WholeLog } from '../records';
import type { HeadquartersParams } from '../routes';
import { blankForm, checkForm, continued, type LogForm, saveBody, storedVersion, versionOfLog } from './logForm';
import { useAutomaticDraft } from './useAutomaticDraft';
import { useInitialValues } from './useInitialValues';
import { useLocalDraft } from './useLocalDraft';

/**
 * The state of the editor. What the user writes is saved in three ways:
 *
 * - "提交" and "保存草稿" save it like any other form, and close the editor.
 * - `useAutomaticDraft` saves a draft on the server when the app goes to the background. Repeating that is safe, because
 *   the server has one log for each id. So it doesn't apply to a new log at headquarters, which has no id yet.
 * - `useLocalDraft` stores a copy on the device while the user is writing, in case the app is killed.
 *
 * Whatever another device does to the same log meanwhile, both texts are kept: see `askForLog`.
 */
export function useLogEditor(params: HeadquartersParams, atHeadquarters: boolean) {
  const { UserLogID, viewCallback, onDelete, isWriteUp } = params;
  const organization_id = useSelector((state: RootState) => state.user.userInfo?.organization_id);
  const stored = useSelector(({ dr }: RootState) =>
    UserLogID ? dr.draft_list.find((draft) => sameValue(draft.UserLogID, UserLogID)) : dr.curr_draft,
  );
  const [copy] = useState(() => (stored?.UserLogID ? (stored as LogForm) : undefined));

  const hasNoId = (log: LogForm) => atHeadquarters && log.isCreate;
  const isOnServer = (log: LogForm) => !log.isCreate || log.sent === 'draft';
  /** The log's local draft is kept on the device for the next visit. */
  const keepsInput = (log: LogForm) => !atHeadquarters && !isOnServer(log);

  const status = useRef<1 | 2>(SUBMITTED);
  const form = useForm<LogForm>({
    start: () => {
      const blank = { ...blankForm, organization_id, isWriteUp, LogType: Number(params.LogType) || 1 };
      if (!UserLogID) return { ...blank, UserLogID: guid() };
      const texts = { LogContent: params.LogContent ?? '', PlanLogContent: params.PlanLogContent ?? '' };
      return { ...blank, ...texts, UserLogID, isCreate: false };
    },
    keepsInput,
    // At headquarters the log would be saved a second time, because it is sent without an id.
    mayBeSavedAlready: atHeadquarters && !UserLogID && copy?.sent === 'unanswered',
    check: () => {
      if (!isRead) toastShort('日志还在加载，请稍后再试');
      return isRead;
    },
    missing: checkForm,
    save: async () => {
      const submission = await askForLog(status.current);
      if (submission?.ok) status.current = SUBMITTED;
      return submission ?? post(status.current);
    },
    saved: (_reply, log) => {
      toastSuccess(status.current === DRAFT ? '草稿已保存' : '提交成功');
      viewCallback?.(saveBody(log, status.current, atHeadquarters), 'Manage');
      local.end();
    },
    unsure: () => viewCallback?.({ is_changed: true }),
  });
  /** Stored before a response arrives, so that it is known even if the app is killed meanwhile. */
  const mark = (changes: Partial<LogForm>, put = form.fill) => {
    put(changes);
    local.changed();
    local.store();
  };
  /** The log has this version on the server if the next request arrives. */
  const expectOnServer = (more?: Partial<LogForm>) => {
    const log = form.current();
    const known = [...(log.known ?? []), versionOfLog(log)];
    // Changes count until they are saved, even if the user takes them back: the server may have them.
    mark({ known, ...more }, form.changed ? form.set : form.fill);
  };

  async function post(wanted: 1 | 2): Promise<Outcome> {
    const log = form.current();
    // Saving a draft with an id can be repeated safely.
    const isOpen = wanted === DRAFT && !hasNoId(log);
    expectOnServer(isOpen ? {} : { sent: 'unanswered' });
    const reply = await call(dr_SaveUserLog(saveBody(log, wanted, atHeadquarters)));
    if (!isOpen && !reply.ok && !reply.unanswered) mark({ sent: log.sent });
    return { ...reply, repeatable: !hasNoId(log) };
  }

  /**
   * Before a log is saved that the server has, or may have: asks for it, since another device may have changed, submitted
   * or deleted it, and continues accordingly. Returns undefined if the log can be saved now, else its outcome.
   */
  async function askForLog(wanted: 1 | 2): Promise<Outcome | undefined> {
    const log = form.current();
    const isUnclear = log.sent === 'unanswered';
    if (hasNoId(log) || !(isUnclear || isOnServer(log))) return undefined;
    const reply = await soon(call(logInfoById(log.UserLogID ?? '')));
    // Only a draft could do harm: it might replace the submitted log.
    if (!reply?.ok) return isUnclear && wanted === DRAFT ? { ...readReply(undefined), unanswered: false } : undefined;
    const found: WholeLog | undefined = reply.data?.data_info;
    const now = form.current();
    const next = continued(found && automatic.isUnread(now) ? { ...now, known: [storedVersion(found)] } : now, found);
    if (next === 'submitted') return reply;
    if (next.UserLogID) run(draftDelete(form.current()));
    mark(next);
    // The receivers would get much of the text twice, so the user decides.
    if (next.UserLogID && found && isSubmitted(found) && wanted === SUBMITTED)
      return { ...reply, ok: false, message: '这篇日志已经提交过，再次提交会新增一篇日志' };
  }

  const saveAs = (wanted: 1 | 2) => {
    status.current = wanted;
    form.submit();
  };
  const end = () => {
    local.end();
    form.close();
  };

  const { reading, isRead } = useInitialValues({
    form,
    UserLogID,
    copy,
    atHeadquarters,
    onChanged: () => mark({}),
  });
  // A copy that couldn't be offered yet is kept as well.
  const local = useLocalDraft(form.current, keepsInput(form.values) || !isRead);
  const change = (changes: Partial<LogForm>) => {
    if (!isRead) return;
    local.changed();
    form.set(changes);
  };
  const isUpload = useRef(false);
  const automatic = useAutomaticDraft({
    form,
    bodyOf: async () => {
      const log = form.current();
      const hasNews = form.changed || !isOnServer(log);
      if (form.saving || isUpload.current || !isRead || !hasNews || !log.LogContent || checkForm(log)) return;
      if ((await askForLog(DRAFT)) || hasNoId(form.current())) return;
      expectOnServer();
      return saveBody(form.current(), DRAFT, atHeadquarters);
    },
    onSaved: (body) => {
      viewCallback?.(body, 'Manage');
      local.changed();
    },
    close: end,
  });

  const discard = async () => {
    // A pending save would restore the draft after it was deleted.
    await holdScreen(automatic.settled(), '删除中');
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
