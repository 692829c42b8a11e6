import { Text, View } from 'react-native';
import { Page } from '@/common/controls';
import { AttachmentList } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { HtmlDocument, WIDE_PICTURES } from '@/common/web';
import { attachmentOf } from '../parts/attachments';
import { look } from '../parts/look';

export function InfoShareDetail({ params }: ScreenProps<'InfoShareDetail'>) {
  const { Info_Title, Creater = '', CreatedDate = '', Info_Content = '', Info_Annexs } = params?.data ?? {};
  const files = Array.isArray(Info_Annexs) ? Info_Annexs.map(({ Key, Value }) => attachmentOf(Key, Value)) : [];
  return (
    <Page scroll bare white>
      <View style={look.reading}>
        <Text style={look.heading}>{Info_Title}</Text>
        <Text style={look.quiet}>{`发布人：${Creater}   发布时间：${CreatedDate}`}</Text>
        <View style={look.rule} />
        {files.length > 0 && <AttachmentList files={files} noLeftPadding />}
        <HtmlDocument html={Info_Content} css={WIDE_PICTURES} />
      </View>
    </Page>
  );
}
