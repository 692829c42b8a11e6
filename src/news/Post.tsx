import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AuthorLine, MARGIN } from '@/common/articles';
import { FootButton } from '@/common/comments';
import { Tap } from '@/common/controls';
import { confirm, send, toastShort } from '@/common/dialog';
import { FINISHED, useSingleFlight } from '@/common/hooks';
import { ImageGrid } from '@/common/media';
import { QKColors, space, tone } from '@/common/theme';
import { infoDelete, infoOperationPraise } from '@/core/actions/news';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import type { Information } from './records';

export const useIsAuthor = (post?: Information) =>
  useSelector((state: RootState) => !!post?.infoAuthorId && sameValue(state.user.id, post.infoAuthorId));

interface Props {
  post: Information;
  /** Only the author can like and comment. */
  authorOnly?: boolean;
  onChange: (changes: Partial<Information>) => void;
  onComment: () => void;
  onDeleted: () => void;
  /** Called when a response was lost: the change may have been saved. */
  onUnsure: () => void;
}

/** A post of the user circle with its author, content and actions. */
export function Post({ post, authorOnly, onChange, onComment, onDeleted, onUnsure }: Props) {
  const { id, covers = [], likeCount = 0, isPraised } = post;
  const isAuthor = useIsAuthor(post);

  const [praise] = useSingleFlight(async () => {
    const { ok, message, unanswered } = await call(infoOperationPraise({ informationId: id, isPositive: !isPraised }));
    if (ok) onChange({ isPraised: !isPraised, likeCount: Math.max(0, likeCount + (isPraised ? -1 : 1)) });
    else toastShort(message);
    if (unanswered) onUnsure();
  });
  const [remove] = useSingleFlight(async () => {
    const question = { title: QKI18n.get('DeleteConfirmTitle'), message: '确定删除此信息吗？', destructive: true };
    if (!(await confirm(question))) return;
    const { ok, unanswered } = await send(infoDelete({ id }));
    if (unanswered) onUnsure();
    if (!ok) return;
    onDeleted();
    return FINISHED;
  });

  const hasActions = isAuthor || !authorOnly;
  return (
    <View style={[styles.post, !hasActions && styles.closed]}>
      <AuthorLine name={post.infoAuthor} picture={post.infoAuthorIcon} date={post.publishDate} size={40} />
      {!!post.content && (
        <Text style={styles.content} selectable>
          {post.content}
        </Text>
      )}
      {covers.length > 0 && <ImageGrid dataList={covers} />}
      {hasActions && (
        <View style={styles.actions}>
          {isAuthor && (
            <Tap style={styles.remove} onPress={remove}>
              <Text style={styles.removeText}>删除</Text>
            </Tap>
          )}
          <Text style={styles.praises}>{likeCount}人觉得很赞</Text>
          <FootButton
            picture={isPraised ? 'icons.love_active' : 'icons.love_normal'}
            label={isPraised ? '取消赞' : '赞'}
            onPress={praise}
          />
          <FootButton picture="icons.comment_g" label="评论" onPress={onComment} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  post: { gap: 10, paddingHorizontal: MARGIN, paddingTop: space.l },
  closed: { paddingBottom: space.m },
  content: { fontSize: 16, lineHeight: 25, color: QKColors.default_color },
  actions: { flexDirection: 'row', alignItems: 'center', marginTop: -space.s, marginRight: -space.s },
  remove: { height: 44, justifyContent: 'center', paddingRight: space.l },
  removeText: { fontSize: 13, color: tone.brand },
  praises: { flex: 1, fontSize: 13, color: tone.placeholder },
});
