import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Overlay } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { EmptyView } from '@/common/list';
import { MediaPlayer, showPictures } from '@/common/media';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { AppShare } from '@/common/share';
import { publicStyle, QKColors, space, tone } from '@/common/theme';
import { RichContentView } from '@/common/web';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { type HelpItem, shareInfo } from './help';

/** The answer to one question. */
export function HelpDetail({ navigation, params: { dataModal: question } }: ScreenProps<'help_detail'>) {
  const user = useSelector((state: RootState) => state.user.userInfo);
  const [sharing, setSharing] = useState(false);
  useHeader({
    headerRight: () => (
      <BarButton title={QKI18n.get('分享')} onPress={() => setSharing(true)}>
        <Text style={styles.share}>{QKI18n.get('分享')}</Text>
      </BarButton>
    ),
  });
  const close = () => setSharing(false);
  return (
    <View style={styles.page}>
      <Answer question={question} />
      {sharing && user && (
        <Overlay onClose={close} label={QKI18n.get('分享')}>
          <AppShare
            share_info={shareInfo(question)}
            infoID={question.id}
            isZB={sameValue(question.OrganizationType, 1) ? 1 : 0}
            userInfo={user}
            navigation={navigation}
            cancel={close}
          />
        </Overlay>
      )}
    </View>
  );
}

function Answer({ question: { id, title, content, infoType } }: { question: HelpItem }) {
  if (!content) return <EmptyView />;
  const heading = (
    <Text style={styles.title} selectable role="heading">
      {title}
    </Text>
  );
  if (!sameValue(infoType, 1)) {
    return (
      <MediaPlayer key={id} url={content} isShowPlayandFullScreen isReturnBackIco={false}>
        <View style={styles.content}>{heading}</View>
      </MediaPlayer>
    );
  }
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {heading}
      <View style={publicStyle.separator} />
      <RichContentView html={content} callback={(picture) => showPictures(picture)} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  share: { fontSize: 15, color: tone.link },
  content: { padding: space.l },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '500', color: QKColors.darkText },
});
