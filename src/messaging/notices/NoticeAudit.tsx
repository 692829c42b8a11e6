import { useRef } from 'react';
import { Text, View } from 'react-native';
import { Page, QKButton } from '@/common/controls';
import { useSave } from '@/common/hooks';
import { NotLoaded } from '@/common/list';
import { AttachmentList } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { my_UpdateNoticeStatus } from '@/core/actions/notice';
import { QKI18n } from '@/core/text';
import { look } from '../parts/look';
import { audited, refreshWaiting, type Verdict } from './audit';
import { NoticeContentView, useNotice } from './NoticeView';
import { attachmentOfNotice, PASSED, REFUSED } from './notice';
import { CreatorLine, PersonAndDate } from './PersonAndDate';

export function NoticeAudit({ navigation, params: { noticeID } }: ScreenProps<'myNoticeAudit'>) {
  const loaded = useNotice(noticeID);
  const { notice } = loaded;
  const verdict = useRef<Verdict>(PASSED);
  const { submit, saving } = useSave({
    save: () => my_UpdateNoticeStatus({ noticeID, status: verdict.current }),
    saved: () => {
      audited(noticeID, verdict.current);
      refreshWaiting();
      navigation.goBack();
    },
    // Also after a refusal: somebody else may have decided.
    refused: () => {
      loaded.reload();
      refreshWaiting();
    },
    unsure: refreshWaiting,
  });
  const decide = (status: Verdict) => {
    verdict.current = status;
    submit();
  };

  if (!notice)
    return (
      <Page white>
        <NotLoaded failed={loaded.failed} onRetry={loaded.reload} />
      </Page>
    );
  const buttons = (
    <>
      <QKButton caption={QKI18n.get('Pass')} disable={saving} onPress={() => decide(PASSED)} />
      <QKButton caption={QKI18n.get('NoPass')} look="outlined" disable={saving} onPress={() => decide(REFUSED)} />
    </>
  );
  return (
    <Page scroll bare white foot={buttons}>
      <View style={look.reading}>
        <Text style={look.heading}>{notice.Title}</Text>
        <Text style={look.beside}>{`${QKI18n.get('Recipient')}：${notice.ReceiveParamText ?? ''}`}</Text>
        <View style={look.rule} />
        <NoticeContentView notice={notice} />
        {notice.NoticeFileList?.map(attachmentOfNotice).map((file) => (
          <View key={file.fullUrl}>
            <AttachmentList files={[file]} hideLable />
            <Text style={look.quiet}>{file.FileName}</Text>
          </View>
        ))}
        <View style={look.rule} />
        <CreatorLine notice={notice} />
        {Number(notice.Status) > 2 && (
          <PersonAndDate keys={['auditor', 'auditdate']} name={notice.PublishRealName} date={notice.PublishDate} />
        )}
      </View>
    </Page>
  );
}
