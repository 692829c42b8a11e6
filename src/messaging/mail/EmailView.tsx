import { useState } from 'react';
import { Text, View } from 'react-native';
import { Page, Tap } from '@/common/controls';
import { BarMenu, ScreenBar } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import { HtmlDocument } from '@/common/web';
import { look } from '../parts/look';
import { AttachmentLines } from './AttachmentLines';
import { answerTo } from './answers';
import { attachmentsOf } from './letter';
import { type AnswerKind, type Mail, namesOf, timeOf } from './mail';

const answers: [AnswerKind, string][] = [
  ['reply', '回复'],
  ['replyAll', '回复全部'],
  ['transfer', '转发'],
];

/** Shows a mail of the inbox or the outbox. It loads nothing: the mail is passed as a parameter. */
export function EmailView({ navigation, params }: ScreenProps<'EmailView'>) {
  const mail = params.row?.item ?? { ID: '' };
  const files = attachmentsOf(mail);
  const items = answers.map(([action, title]) => ({
    title,
    onPress: () =>
      navigation.navigate('EmailEdit', {
        ...params,
        row: { item: answerTo(mail, action) },
        action,
        recipient: { id: mail.SendUser ?? '', value: mail.senderUser ?? '' },
      }),
  }));
  return (
    <Page scroll bare white bar={<ScreenBar title="查看邮件" right={<BarMenu items={items} />} />}>
      <View style={look.reading}>
        <MailHeader {...mail} RecipientNames={namesOf(mail.receiverUser)} CCNames={namesOf(mail.ccListUser)} />
        {files.length > 0 && (
          <View>
            <Text style={look.beside}>附件</Text>
            <AttachmentLines files={files} />
          </View>
        )}
        <View style={look.rule} />
        {mail.BoxContent ? <HtmlDocument html={mail.BoxContent} /> : <Text style={look.hint}>请输入邮件内容...</Text>}
      </View>
    </Page>
  );
}

interface HeaderProps extends Pick<Mail, 'BoxTitle' | 'senderUser' | 'sendTime' | 'sendShortTime'> {
  RecipientNames: string;
  CCNames: string;
}

function MailHeader({ BoxTitle, senderUser, RecipientNames, CCNames, ...sent }: HeaderProps) {
  const [open, setOpen] = useState(false);
  const line = (label: string, value = '') => <Text style={look.beside} numberOfLines={2}>{`${label}: ${value}`}</Text>;
  return (
    <>
      <Text selectable style={look.heading}>
        {BoxTitle}
      </Text>
      <View style={look.line}>
        <View style={look.fills}>{line('发件人', senderUser)}</View>
        <Tap aria-expanded={open} hitSlop={12} onPress={() => setOpen(!open)}>
          <Text style={look.action}>{open ? '隐藏' : '显示'}</Text>
        </Tap>
      </View>
      {open && line('收件人', RecipientNames)}
      {open && !!CCNames && line('抄送人', CCNames)}
      {open && line('时间', timeOf(sent))}
    </>
  );
}
