/*
 * Shows one study resource with its comments, starting from the `detail` in the route params and
 * switching to the complete record once `loadResource` delivers it. The id from `detail` drives
 * the read record, the load and the comments. From the record at hand, `plays` and `reads` choose
 * between a player, the article's HTML and a notice. `reload` is shared by the retry button and
 * the comments.
 */
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Article, AuthorLine, Summary } from '@/common/articles';
import { CommentedPage, useComments } from '@/common/comments';
import { Page } from '@/common/controls';
import { QKLoading } from '@/common/dialog';
import { ScreenBar } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { EmptyView, LoadFailure } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors } from '@/common/theme';
import {
  like_ts_info_evaluation,
  query_ts_info_evaluation_list,
  query_ts_information_by_id,
  save_ts_info_evaluation,
  save_ts_info_read_record,
} from '@/core/actions/study';
import { call } from '@/core/operation';
import { orientation } from '@/platform/orientation';
import { ARTICLE, authorised, isMedium, type StudyResource } from './records';
import { StudyContentView } from './StudyContentView';
import { ReadCount } from './StudyResourceList';
import { WebPageVideoPlayer } from './WebPageVideoPlayer';

/**
 * Defined outside the component, so each render hands `useComments` the same object.
 */
const commentOperations = {
  list: query_ts_info_evaluation_list,
  save: save_ts_info_evaluation,
  like: like_ts_info_evaluation,
};

/**
 * Loads the complete record as `data`. For a video or recording, loading the playback authorisation must succeed too.
 */
async function loadResource(informationID: string) {
  const reply = await call(query_ts_information_by_id({ informationID }));
  const resource: StudyResource | undefined = reply.data?.data;
  // With `InfoType` 2 the outcome is that of the authorisation request, and `authorised` keeps the
  // record in `data` even if that request fails. With `InfoType` 1, or after a failed first
  // request, the first reply is returned with the record unwrapped.
  return reply.ok && resource && isMedium(resource) ? authorised(resource) : { ...reply, data: resource };
}

/** An article, a video or a recording of the study resources, with its comments. */
export function TeacherStudyDetail({ params: { detail } }: ScreenProps<'TeacherStudyDetail'>) {
  const informationID = detail.id;
  // This request only counts the reader, so a failure is ignored.
  useEffect(() => void call(save_ts_info_read_record({ informationID })), [informationID]);
  const { reply, loading, failed, reload } = useLoaded(loadResource, informationID);
  // A reload also fetches a new authorisation for a video. The player is keyed by the video id, so
  // it keeps playing.
  const comments = useComments(informationID, commentOperations, reload);
  // The player may have rotated the screen.
  useEffect(() => () => void orientation.lockPortrait(), []);

  // Until a record has arrived, the fields come from `detail`, so the title and the summary can be
  // shown at once.
  const resource: StudyResource = reply?.data ?? detail;
  const { InfoType, contentFull, videoAuthInfo } = resource;
  const plays = isMedium(resource) && !!resource.mediaFullUrl && !!videoAuthInfo;
  // An article without HTML doesn't count as readable: it gets the summary and the notice from
  // `noBody`.
  const reads = Number(InfoType) === ARTICLE && !!contentFull;
  const underPlayer = (page: ReactNode) => (
    <>
      <WebPageVideoPlayer videoAuthInfo={videoAuthInfo} infoType={Number(InfoType)} />
      {page}
    </>
  );
  // Loading is checked first, so the empty view appears only when a load has ended without failure
  // and still left nothing to play or read.
  const noBody = () => {
    if (loading) return <QKLoading loading_type={0} />;
    return failed ? <LoadFailure onRetry={reload} /> : <EmptyView inList />;
  };

  return (
    <Page white bar={<ScreenBar title={detail.Title} />}>
      <CommentedPage comments={comments} under={plays ? underPlayer : reads ? undefined : noBody}>
        <Article title={resource.Title}>
          <AuthorLine name={resource.infoAuthor} picture={resource.infoAuthorIcon} date={resource.PublishDateStr}>
            <ReadCount resource={resource} />
          </AuthorLine>
          <View style={styles.divider} />
          {reads ? (
            <StudyContentView html={contentFull} videoList={resource.videoList} />
          ) : (
            <Summary text={resource.Describe} />
          )}
        </Article>
      </CommentedPage>
    </Page>
  );
}

const styles = StyleSheet.create({
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: QKColors.splitlineColor },
});
