import { useEffect, useRef, useState } from 'react';
import { failureOf, send, toast, toastShort } from '@/common/dialog';
import { FilteredList, useFilteredList } from '@/common/filter';
import { BarButton, CountTabBar } from '@/common/header';
import { useSingleFlight } from '@/common/hooks';
import { type ScreenProps, useNavigation } from '@/common/navigation';
import { departmentDicFullQuery } from '@/core/actions/dictionary';
import { notice_SchoolUserList } from '@/core/actions/notice';
import { rememberLogin } from '@/core/config';
import { call } from '@/core/operation';
import { refreshHomeMessage, refreshUnreadMail } from '@/core/unread';
import { look } from '../parts/look';
import { MailListItem } from './MailListItem';
import { type Box, DRAFTS, INBOX, type Mail, type MailParams, OUTBOX } from './mail';
import { deleteMail, type MailSearch, mailList, markMailRead, PAGE_SIZE, recallMail } from './operations';

const boxes: { box: Box; label: string }[] = [
  { box: INBOX, label: '收件箱' },
  { box: OUTBOX, label: '发件箱' },
  { box: DRAFTS, label: '草稿箱' },
];

const READ_AFTER_MS = 1000;

function refreshCounts() {
  refreshUnreadMail();
  refreshHomeMessage();
}

export function EmailIndex(_: ScreenProps<'emailIndex'>) {
  const [{ box, choices }, setShown] = useState<{ box: Box; choices: number }>({ box: INBOX, choices: 0 });
  // Loads the people for the mail form's picker.
  useEffect(() => {
    call(departmentDicFullQuery()).then(({ ok, message }) => ok || toastShort(message));
    call(notice_SchoolUserList());
  }, []);
  // A new key for each mailbox, so that an action never applies to a row of another mailbox.
  return (
    <Mailbox
      key={choices}
      box={box}
      first={choices === 0 ? { startDate: '', endDate: '', title: '' } : {}}
      onChoose={(chosen) => setShown({ box: chosen, choices: choices + 1 })}
    />
  );
}

function Mailbox({ box, first, onChoose }: { box: Box; first: MailSearch; onChoose: (box: Box) => void }) {
  const navigation = useNavigation();
  /** The pending save of a draft. The list waits for it, because it would otherwise load the old version. */
  const saving = useRef<Promise<unknown>>(undefined);
  const list = useFilteredList<Mail, MailSearch>({
    first,
    load: async (search, page) => {
      await saving.current;
      return call(mailList(box, page, search));
    },
    pageSize: PAGE_SIZE,
    keyOf: (mail) => mail.ID,
    readOnly: box !== DRAFTS,
  });
  const reload: MailParams['reload'] = (draft) => {
    saving.current = draft;
    void list.reload();
  };
  const opener = { isEdit: box === DRAFTS, tab: box, reload };

  const open = (mail: Mail) => {
    navigation.navigate(box === DRAFTS ? 'EmailEdit' : 'EmailView', { ...opener, op: 'Edit', row: { item: mail } });
    if (box !== INBOX) return;
    const isSameLogin = rememberLogin();
    setTimeout(async () => {
      if (!isSameLogin()) return;
      list.change((rows) => rows.map((row) => (row.ID === mail.ID ? { ...row, IsRead: true } : row)));
      await call(markMailRead(mail.ID));
      refreshCounts();
    }, READ_AFTER_MS);
  };
  const remove = async (mail: Mail, place: number) => {
    const others = (rows: Mail[]) => rows.filter(({ ID }) => ID !== mail.ID);
    const deletion = call(deleteMail(mail.ID, box), '出错');
    list.change(others, deletion);
    const reply = await deletion;
    if (reply.ok) return box === INBOX && !mail.IsRead && refreshCounts();
    toast(failureOf(reply));
    list.change((rows) => [...others(rows).slice(0, place), mail, ...others(rows).slice(place)]);
    if (reply.unanswered) list.reload();
  };
  const [recall] = useSingleFlight(async (mail: Mail) => {
    await send(recallMail(mail.ID), { done: '撤回成功', failed: '出错' });
    // Also after a failure: the mail may have been read meanwhile, and the row then offers to delete it instead.
    await list.reload();
  });

  return (
    <FilteredList
      list={list}
      title="邮箱"
      right={
        <BarButton
          title="写邮件"
          icon="icons.add"
          onPress={() => navigation.navigate('EmailEdit', { ...opener, op: 'Create', row: null })}
        />
      }
      top={
        <CountTabBar tabbarItems={boxes} currIndex={box - 1} onChangeIndex={(index) => onChoose(boxes[index].box)} />
      }
      filter={{
        is_filter_name: '邮件主题',
        is_time: '时间段',
        is_dr_sender: box === INBOX ? '发件人' : '收件人',
        is_staff: true,
      }}
      searchOf={({ BeginDate = null, EndDate = null, FilterName, drSender }) => ({
        startDate: BeginDate,
        endDate: EndDate,
        title: FilterName || undefined,
        receive: drSender || undefined,
        sendUser: drSender || undefined,
      })}
      contentContainerStyle={look.cards}
    >
      {(mail, index) => (
        <MailListItem
          mail={mail}
          box={box}
          onOpen={() => open(mail)}
          onDelete={() => remove(mail, index)}
          onRecall={() => recall(mail)}
        />
      )}
    </FilteredList>
  );
}
