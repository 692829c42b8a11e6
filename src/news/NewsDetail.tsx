import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommentRow } from '@/common/comments';
import { Page } from '@/common/controls';
import { QKLoading, Toast } from '@/common/dialog';
import { FailedFooter, LoadFailure, LoadingFooter, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, space } from '@/common/theme';
import { type InfoEvaluation, zixun_InfoEvaluationList } from '@/core/actions/news';
import { Post, useIsAuthor } from './Post';
import { PAGE_SIZE } from './records';
import { useInformation } from './useInformation';
import { usePostInput } from './usePostInput';

const rowOf = ({ RealName, name, icon, Content, CreatedDate }: InfoEvaluation) => ({
  name: RealName,
  letterOf: name,
  picture: icon,
  content: Content,
  date: CreatedDate,
});

/** A post with its first comments. Everybody can like it and comment; only its author can reply. */
export function NewsDetail({ navigation, params: { id } }: ScreenProps<'NewsDetail'>) {
  const { item: zixunDetail, failure, reload, change } = useInformation(id);
  const comments = usePagedList<InfoEvaluation>({
    load: () =>
      zixun_InfoEvaluationList({ pageIndex: 1, pageSize: PAGE_SIZE, keyword: '', status: -1, informationID: id }),
    readOnly: true,
  });
  const { write, input } = usePostInput({ onSaved: comments.reload, onUnsure: comments.reload });
  const isAuthor = useIsAuthor(zixunDetail);
  const answer = (comment: InfoEvaluation) =>
    isAuthor ? write(id, comment) : Toast.info('必须是资讯作者本人才可回复');

  if (!zixunDetail) {
    const retry = () => Promise.all([reload(), comments.reload()]);
    return (
      <Page white>{failure ? <LoadFailure message={failure} onRetry={retry} /> : <QKLoading loading_type={0} />}</Page>
    );
  }
  return (
    <Page white scroll bare>
      <Post
        post={zixunDetail}
        onChange={change}
        onComment={() => write(id)}
        onDeleted={() => navigation.goBack()}
        onUnsure={reload}
      />
      <View style={styles.comments}>
        {comments.rows.map((comment) => (
          <Fragment key={comment.InfoEvaluationID}>
            <CommentRow {...rowOf(comment)} onPress={() => answer(comment)} />
            {comment.child?.map((reply, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: replies have no ids of their own
              <CommentRow key={index} {...rowOf(reply)} answers={comment.RealName ?? ''} />
            ))}
          </Fragment>
        ))}
        {comments.state === 'loading' && <LoadingFooter />}
        {comments.state === 'failed' && <FailedFooter text="评论加载失败，点击重新加载" onPress={comments.retry} />}
      </View>
      {input}
    </Page>
  );
}

const styles = StyleSheet.create({
  comments: { paddingBottom: space.xl, borderTopWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor },
});
