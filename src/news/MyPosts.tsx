import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { MARGIN } from '@/common/articles';
import { Tap } from '@/common/controls';
import { PagedListView, usePagedList } from '@/common/list';
import { QKColors, radius, space, tone } from '@/common/theme';
import { type InfoEvaluation, zixun_InformationList } from '@/core/actions/news';
import type { RootState } from '@/core/store';
import { format } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';
import { Post } from './Post';
import { type Information, PAGE_SIZE } from './records';
import { usePostInput, type Written } from './usePostInput';

const ownPosts = { pageSize: PAGE_SIZE, isZb: 1, InformationType: 1, IsSelf: true, IsContainComment: true };

/** Adds what the user has just written to the comments of a post. */
function withWritten(comments: InfoEvaluation[], written: Written, UserID: string, name: string): InfoEvaluation[] {
  const { InformationID, criticId, Content } = written;
  const own = {
    InformationID,
    InfoEvaluationID: criticId,
    UserID,
    RealName: name,
    name,
    Content,
    LikeCount: 0,
    CreatedDate: format(new Date()),
  };
  if (!written.isReply) return [...comments, own];
  return comments.map((comment) =>
    sameValue(comment.InfoEvaluationID, criticId) ? { ...comment, child: [...(comment.child ?? []), own] } : comment,
  );
}

/** The user's own posts with their comments, which can be answered and deleted in the list. */
export function MyPosts() {
  const userId = useSelector((state: RootState) => state.user.id);
  const userName = useSelector((state: RootState) => state.user.name);
  const list = usePagedList<Information>({
    load: (pageIndex) => zixun_InformationList({ pageIndex, ...ownPosts }),
    keyOf: (post) => post.id,
    initial: useSelector((state: RootState) => state.zixun.self_list),
    readOnly: true,
  });
  const change = (id: string, changes: (post: Information) => Partial<Information>) =>
    list.change((posts) => posts.map((post) => (post.id === id ? { ...post, ...changes(post) } : post)));
  const { write, input } = usePostInput({
    onSaved: (written) =>
      change(written.InformationID, ({ evaluate_list = [] }) => ({
        evaluate_list: withWritten(evaluate_list, written, userId ?? '', userName ?? ''),
      })),
    onUnsure: list.reload,
  });
  const deleted = (id: string) => {
    list.change((posts) => posts.filter((post) => post.id !== id));
    list.reload();
  };

  return (
    <>
      <PagedListView list={list} wideRows>
        {(post) =>
          sameValue(post.InformationType, 1) ? (
            <View style={styles.card}>
              <Post
                authorOnly
                post={post}
                onChange={(changes) => change(post.id, () => changes)}
                onComment={() => write(post.id)}
                onDeleted={() => deleted(post.id)}
                onUnsure={list.reload}
              />
              <CommentLines comments={post.evaluate_list} onPress={(comment) => write(post.id, comment)} />
            </View>
          ) : null
        }
      </PagedListView>
      {input}
    </>
  );
}

const CommentLines = ({
  comments = [],
  onPress,
}: {
  comments?: InfoEvaluation[];
  onPress: (comment: InfoEvaluation) => void;
}) =>
  comments.length > 0 && (
    <View style={styles.lines}>
      {comments.map((comment) => (
        <Fragment key={comment.InfoEvaluationID}>
          <Tap row onPress={() => onPress(comment)}>
            <Text style={styles.line}>
              <Text style={styles.name}>{comment.RealName}</Text>: {comment.Content}
            </Text>
          </Tap>
          {comment.child?.map((reply, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: replies have no ids of their own
            <Text key={index} style={styles.line}>
              <Text style={styles.name}>{reply.RealName}</Text>回复<Text style={styles.name}>{comment.RealName}</Text>:{' '}
              {reply.Content}
            </Text>
          ))}
        </Fragment>
      ))}
    </View>
  );

const styles = StyleSheet.create({
  card: { marginBottom: space.s, backgroundColor: QKColors.whiteBackground },
  lines: {
    marginHorizontal: MARGIN,
    marginBottom: MARGIN,
    paddingVertical: space.xs,
    borderRadius: radius.m,
    backgroundColor: tone.field,
  },
  line: { paddingHorizontal: space.m, paddingVertical: 5, fontSize: 14, lineHeight: 21, color: QKColors.default_color },
  name: { fontWeight: '500', color: tone.brand },
});
