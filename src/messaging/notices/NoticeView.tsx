import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Page } from '@/common/controls';
import { useLoaded } from '@/common/hooks';
import { NotLoaded } from '@/common/list';
import { AttachmentList } from '@/common/media';
import { NamesLine } from '@/common/people';
import { HtmlDocument, WIDE_PICTURES } from '@/common/web';
import { notice_ByID } from '@/core/actions/notice';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { split } from '@/core/utils/values';
import { look } from '../parts/look';
import { attachmentOfNotice, type Notice } from './notice';

export function useNotice(noticeID: string) {
  const { reply, loading, failed, reload } = useLoaded((id) => call(notice_ByID(id)), noticeID);
  const notice: Notice | undefined = failed ? undefined : reply?.data?.data;
  return { notice, loading, failed: !loading && !notice, reload };
}

export const NoticeContentView = ({ notice }: { notice: Notice }) => (
  <HtmlDocument html={notice.Content ?? ''} css={WIDE_PICTURES} />
);

interface Props {
  loaded: ReturnType<typeof useNotice>;
  /** Further lines below the recipients. */
  children?: ReactNode;
}

/** A notice, as shown to its recipients and its sender. */
export function NoticeView({ loaded, children }: Props) {
  const { notice } = loaded;
  if (!notice)
    return (
      <Page white>
        <NotLoaded failed={loaded.failed} onRetry={loaded.reload} />
      </Page>
    );
  const files = (notice.NoticeFileList ?? []).map(attachmentOfNotice);
  return (
    <Page scroll bare white>
      <View style={look.reading}>
        <Text style={look.heading}>{notice.Title}</Text>
        <NamesLine label={`${QKI18n.get('Recipient')}：`} names={split(notice.ReceiveParamText)} />
        {children}
        {files.length > 0 && <AttachmentList files={files} noLeftPadding />}
        <View style={look.rule} />
        <NoticeContentView notice={notice} />
      </View>
    </Page>
  );
}
