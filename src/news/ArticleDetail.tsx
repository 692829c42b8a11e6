/*
 * Shows a news item as an article, a video or an audio recording, with comments, tags, collecting
 * and sharing. The record from the route is displayed until `useInformation` supplies its own, and
 * after that everything reads from `zixunDetail`. An article puts its HTML inside the page under a
 * normal header bar, while the other two place a media player around or above the page. Comments
 * and the collect button feed back into the same record through `reload` and `change`.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Article, AuthorLine, Summary } from '@/common/articles';
import { CommentedPage, FootButton, useComments } from '@/common/comments';
import { Page } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { LightStatusBar, ScreenBar } from '@/common/header';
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

/**
 * Kept outside the component, so each render hands `useComments` the same object.
 */
const commentOperations = {
  list: zixun_InfoEvaluationList,
  save: zixun_SaveInfoEvaluation,
  like: zixun_LikeEvaluation,
};

/**
 * The `||` operators also replace empty strings: an article without text, or a recording without a
 * description, gets the fixed sentence, and a missing cover gets the default picture. Article text
 * is cut to its first 80 characters.
 */
const shareInfoOf = (item: Information): ShareInfo => ({
  title: item.title ?? '',
  description: (isArticle(item) ? item.wxcontent?.slice(0, 80) : item.describe) || '澄屿教育资讯分享详情',
  imageUrl: item.covers?.[0]?.coverPath || env.sharePicture,
  webpageUrl: `share_information?id=${item.id}`,
});

/** A news article, a video or an audio recording, with its comments. */
export function ArticleDetail({ navigation, params: { detail, isHideTag } }: ScreenProps<'zixun_detail'>) {
  const informationID = detail.id;
  const statusBar = useSafeAreaInsets().top;
  // This request only counts the reader, so a failure is ignored.
  useEffect(() => void call(zixun_SaveInfoReadRecord({ informationID })), [informationID]);
  // `reload` comes from the next statement, so it has to be wrapped in an arrow function. Passed
  // directly, it would be read before its declaration and throw.
  const comments = useComments(informationID, commentOperations, () => reload());
  const { item: zixunDetail = detail, reload, change } = useInformation(informationID, detail);
  /** A new key remounts the players, so that they stop when a tag opens another screen. */
  const [key_new, setKey] = useState(0);

  const isCollected = sameValue(zixunDetail.isCollect, 1);
  const [onCollect] = useSingleFlight(async () => {
    // The request says only which item is meant, not whether to collect or release it, so the new
    // state has to be worked out here from the old one.
    const { ok, message, unanswered } = await call(zixun_OperationCollect({ informationID }));
    // The local record is flipped without loading it again: `isCollect` 1 becomes 0, anything else
    // becomes 1.
    if (ok) return change({ isCollect: isCollected ? 0 : 1 });
    toastShort(message);
    // The server toggles the state, so after a lost response it is loaded before the next tap.
    if (unanswered) await reload();
  });
  const configShare = () =>
    share(shareInfoOf(zixunDetail), {
      infoID: informationID,
      isZB: feedOf(zixunDetail),
      isTeacherZone: sameValue(zixunDetail.InformationType, 2),
      navigation,
    });
  const gotoListByTag = (tagName: string) => {
    // The first tap on a tag takes the key from 0 to 1. From then on `isStopPlay` is true for as
    // long as this screen exists, also after the user comes back.
    setKey(key_new + 1);
    navigation.navigate('zixun_list_by_tag', { tagName, isZB: feedOf(zixunDetail) });
  };

  // Builds the layout for items that aren't articles. The video player takes the page as its
  // child, whereas the audio player stands above it and shows the first cover. These items have no
  // `ScreenBar`, so a strip as high as the top inset fills the space behind the status bar.
  const underPlayer = (page: ReactNode) => {
    // For a video or a recording `content` holds the address of the media; for an article the same
    // field holds HTML.
    const player = { url: zixunDetail.content ?? '', title: zixunDetail.title, isStopPlay: key_new > 0 };
    return (
      <>
        <LightStatusBar />
        <View style={[styles.statusBar, { height: statusBar }]} />
        {isVideo(zixunDetail) ? (
          <MediaPlayer key={key_new} {...player} infoType={2} isShowPlayandFullScreen>
            {page}
          </MediaPlayer>
        ) : (
          <>
            <MediaPlayer
              key={key_new}
              {...player}
              infoType={3}
              videoCover={zixunDetail.covers?.[0]?.coverPath}
              isShowPlayandFullScreen={false}
            />
            {page}
          </>
        )}
      </>
    );
  };

  // The tags serve as React keys below, so duplicates must go: `['a', 'b', 'a']` becomes `['a',
  // 'b']`. A record without `tagNames` gives an empty list, because a `Set` can be made from
  // undefined.
  const tags = isHideTag ? [] : [...new Set(zixunDetail.tagNames)];
  // Whether the item is an article decides three things together: the header bar, the player
  // layout, and whether the body is rich text or a summary. They have to agree, or the page would
  // end up with two tops or none.
  return (
    <Page white bar={isArticle(zixunDetail) && <ScreenBar />}>
      <CommentedPage
        comments={comments}
        under={isArticle(zixunDetail) ? undefined : underPlayer}
        buttons={
          <>
            <FootButton
              picture={isCollected ? 'icons.attention_2' : 'icons.attention_1'}
              label={isCollected ? '取消收藏' : '收藏'}
              onPress={onCollect}
            />
            <FootButton picture="icons.ico_share" label="分享" onPress={configShare} />
          </>
        }
      >
        <Article title={zixunDetail.title}>
          <AuthorLine
            name={zixunDetail.infoAuthor}
            picture={zixunDetail.infoAuthorIcon}
            date={zixunDetail.publishDate}
          />
          {isArticle(zixunDetail) ? (
            <RichContentView key={key_new} html={zixunDetail.content} callback={showPictures} />
          ) : (
            <Summary text={zixunDetail.describe} />
          )}
          {tags.length > 0 && (
            <View style={styles.tags}>
              {tags.map((tag) => (
                <TagChip key={tag} label={tag} onPress={() => gotoListByTag(tag)} />
              ))}
            </View>
          )}
          <Text style={styles.reads}>浏览 {zixunDetail.readCount ?? 0}</Text>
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
