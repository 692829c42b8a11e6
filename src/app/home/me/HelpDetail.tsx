/*
 * Shows one question with its answer. The question arrives whole in the navigation parameters, so
 * nothing is loaded here. The header button shares it, and Answer picks one of three views by
 * content and infoType: an empty view, a video player or an article drawn from HTML.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Page } from '@/common/controls';
import { BarButton } from '@/common/header';
import { EmptyView } from '@/common/list';
import { MediaPlayer, showPictures } from '@/common/media';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { share } from '@/common/share';
import { publicStyle, QKColors, space } from '@/common/theme';
import { RichContentView } from '@/common/web';
import { sameValue } from '@/core/utils/values';
import { type HelpItem, shareInfo } from './help';

/** A question of the help centre with its answer. */
export function HelpDetail({ navigation, params: { dataModal: question } }: ScreenProps<'help_detail'>) {
  // The field may hold a number or a string, hence sameValue instead of a strict comparison.
  const isZB = sameValue(question.OrganizationType, 1);
  const onShare = () => share(shareInfo(question), { infoID: question.id, isZB, navigation });
  useHeader({ headerRight: () => <BarButton title="分享" onPress={onShare} /> });
  return (
    <Page white>
      <Answer question={question} />
    </Page>
  );
}

function Answer({ question: { id, title, content, infoType } }: { question: HelpItem }) {
  // This has to come first: content is optional, and both views below need a non-empty string.
  if (!content) return <EmptyView />;
  const heading = (
    <Text style={styles.title} selectable role="heading">
      {title}
    </Text>
  );
  if (!sameValue(infoType, 1)) {
    // The key ties the player to its question. With another id, React mounts a new player instead
    // of handing the old one a different URL.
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
  content: { padding: space.l },
  title: { fontSize: 20, lineHeight: 28, fontWeight: '600', color: QKColors.default_color },
});
