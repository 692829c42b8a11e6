import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Article, AuthorLine, Summary } from '@/common/articles';
import { CommentedPage, FootButton, useComments } from '@/common/comments';
import { Page } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { ScreenBar } from '@/common/header';
import { useSingleFlight } from '@/common/hooks';
import { MediaPlayer, showPictures } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { type ShareInfo, share } from '@/common/share';
import { QKColors, space, tone } from '@/common/theme';
import { RichContentView } from '@/common/web';
import {
  zixun_InfoEvaluationList,
  zixun_LikeEvaluation,
  zixun_OperationCollect,
  zixun_SaveInfoEvaluation,
  zixun_SaveInfoReadRecord,
} from '@/core/actions/news';
import { env } from '@/core/config';
import { call } from '@/core/operation';
import { sameValue } from '@/core/utils/values';
import { feedOf, type Information, isArticle, isVideo } from './records';
import { TagChip } from './TagChip';
import { useInformation } from './useInformation';

const commentOperations = {
  list: zixun_InfoEvaluationList,
  save: zixun_SaveInfoEvaluation,
  like: zixun_LikeEvaluation,
};

const shareInfoOf = (item: Information): ShareInfo => ({
  title: item.title ?? '',
  description: (isArticle(item) ? item.wxcontent?.slice(0, 80) : item.describe) || '澄屿教育资讯分享详情',
  imageUrl: item.covers?.[0]?.coverPath || env.sharePicture,
  webpageUrl: `share_information?id=${item.id}`,
});

/** An article, a video or a sound of the feed, with its comments. */
export function ArticleDetail({ navigation, params: { detail, isHideTag } }: ScreenProps<'zixun_detail'>) {
  const informationID = detail.id;
  const statusBar = useSafeAreaInsets().top;
  // Only counts the reader: its failure is nothing that the reader could act on.
  useEffect(() => void call(zixun_SaveInfoReadRecord({ informationID })), [informationID]);
  const comments = useComments(informationID, commentOperations, () => reload());
  const { item = detail, reload, change } = useInformation(informationID, detail);
  /** How often a tag led away. Players are then made anew, and wait. */
  const [departures, setDepartures] = useState(0);

  const isCollected = sameValue(item.isCollect, 1);
  const [collect] = useSingleFlight(async () => {
    const { ok, message, unanswered } = await call(zixun_OperationCollect({ informationID }));
    if (ok) return change({ isCollect: isCollected ? 0 : 1 });
    toastShort(message);
    if (unanswered) reload();
  });
  const openShare = () =>
    share(shareInfoOf(item), {
      infoID: informationID,
      isZB: feedOf(item),
      isTeacherZone: sameValue(item.InformationType, 2),
      navigation,
    });
  const openTag = (tagName: string) => {
    setDepartures(departures + 1);
    navigation.navigate('zixun_list_by_tag', { tagName, isZB: feedOf(item) });
  };

  const underPlayer = (page: ReactNode) => {
    const player = { url: item.content ?? '', title: item.title, isStopPlay: departures > 0 };
    return (
      <>
        <View style={[styles.statusBar, { height: statusBar }]} />
        {isVideo(item) ? (
          <MediaPlayer key={departures} {...player} infoType={2} isShowPlayandFullScreen>
            {page}
          </MediaPlayer>
        ) : (
          <>
            <MediaPlayer
              key={departures}
              {...player}
              infoType={3}
              videoCover={item.covers?.[0]?.coverPath}
              isShowPlayandFullScreen={false}
            />
            {page}
          </>
        )}
      </>
    );
  };

  const tags = isHideTag ? [] : [...new Set(item.tagNames)];
  return (
    <Page white bar={isArticle(item) && <ScreenBar />}>
      <CommentedPage
        comments={comments}
        under={isArticle(item) ? undefined : underPlayer}
        buttons={
          <>
            <FootButton
              picture={isCollected ? 'icons.attention_2' : 'icons.attention_1'}
              label={isCollected ? '取消收藏' : '收藏'}
              onPress={collect}
            />
            <FootButton picture="icons.ico_share" label="分享" onPress={openShare} />
          </>
        }
      >
        <Article title={item.title}>
          <AuthorLine name={item.infoAuthor} picture={item.infoAuthorIcon} date={item.publishDate} />
          {isArticle(item) ? (
            <RichContentView key={departures} html={item.content} callback={showPictures} />
          ) : (
            <Summary text={item.describe} />
          )}
          {tags.length > 0 && (
            <View style={styles.tags}>
              {tags.map((tag) => (
                <TagChip key={tag} label={tag} onPress={() => openTag(tag)} />
              ))}
            </View>
          )}
          <Text style={styles.reads}>浏览 {item.readCount ?? 0}</Text>
        </Article>
      </CommentedPage>
    </Page>
  );
}

const styles = StyleSheet.create({
  statusBar: { backgroundColor: QKColors.darkText },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  reads: { fontSize: 13, color: tone.placeholder },
});
