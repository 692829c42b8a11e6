/*
 * Lays out a page whose content and comments scroll together, with an input bar below them. The
 * list, the total, the likes and the write action come from `comments`; the component itself keeps
 * only the measured height of the content and whether the page is upright. Scrolling near the end
 * asks the list for more, and the footer shows how that load stands and offers a retry if it
 * failed.
 */
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Picture, type PictureName, QKColors, space, tone } from '@/common/theme';
import type { InfoEvaluation } from '@/core/actions/news';
import { QKI18n } from '@/core/text';
import { CommentInputBar, CountBadge, Tap } from '../controls';
import { FailedFooter, LoadedFooter, LoadingFooter, useEndNear } from '../list';
import { CommentList } from './CommentList';
import { CommentRow } from './CommentRow';
import type { Comments } from './useComments';

interface Props {
  comments: Comments;
  /** What is commented on. It scrolls with the comments. */
  children: ReactNode;
  /** Wraps the scrolling part, for example to put a player above it. */
  under?: (page: ReactNode) => ReactNode;
  /** Further `FootButton`s. */
  buttons?: ReactNode;
}

/**
 * Dates are compared as text, which matches their order in time because they run from year to
 * second in fixed widths. If a is later than b, the result is 0 - 1 = -1 and a comes first. A
 * missing date counts as '' and sorts last; equal dates give 0 and keep their order.
 */
const newestFirst = ({ CreatedDate: a = '' }: InfoEvaluation, { CreatedDate: b = '' }: InfoEvaluation) =>
  Number(a < b) - Number(a > b);

/** An article or a video with its comments below and a bar to write one. Fills the screen under its top bar. */
export function CommentedPage({ comments, children, under = (page) => page, buttons }: Props) {
  const { list, total, liked } = comments;
  const scroll = useRef<ScrollView>(null);
  const itemHeight = useRef(0);
  const nearEnd = useEndNear(list.more, 0.5);
  /** The bar is hidden in landscape, where the video needs the room. */
  const [commentStatus, setCommentStatus] = useState(true);
  // The content's wrapper is the first child of the scroll view, so its height is also the offset
  // at which the comments begin.
  const gotoscroll = () => scroll.current?.scrollTo({ y: itemHeight.current });

  // An empty list gets no footer: the last line gives false, and `CommentList` shows its own text
  // instead.
  const footer = () => {
    if (list.state === 'loading' || list.next === 'loading') return <LoadingFooter />;
    if (list.state === 'failed' || list.next === 'failed') {
      return <FailedFooter text="评论加载失败，点击重新加载" onPress={list.retry} />;
    }
    return list.state === 'end' && <LoadedFooter text={QKI18n.get('Has_loaded')} />;
  };

  // The rows are copied before sorting because `sort` works in place and would reorder the list's
  // own array.
  const page = (
    <ScrollView ref={scroll} style={styles.fill} {...nearEnd}>
      <View
        onLayout={({ nativeEvent }) => {
          itemHeight.current = nativeEvent.layout.height;
        }}
      >
        {children}
      </View>
      <CommentList total={total} empty={list.state === 'empty' && '暂时没有人发表评论'}>
        {[...list.rows].sort(newestFirst).map((comment) => (
          <CommentRow
            key={comment.InfoEvaluationID}
            name={comment.RealName}
            letterOf={comment.name}
            picture={comment.icon}
            content={comment.Content}
            date={comment.CreatedDate}
            corner={
              <Like
                count={Number(comment.LikeCount) || 0}
                isMine={liked.includes(comment.InfoEvaluationID)}
                onPress={() => comments.onlikeEvaluation(comment.InfoEvaluationID)}
              />
            }
          />
        ))}
        {footer()}
      </CommentList>
    </ScrollView>
  );

  // The outer view is measured, bar included, so hiding the bar can't change the result and make
  // it flicker. A layout of 800 by 400 hides the bar; a square one keeps it.
  return (
    <View
      style={styles.fill}
      onLayout={({ nativeEvent: { layout } }) => setCommentStatus(layout.width <= layout.height)}
    >
      <View style={styles.fill}>{under(page)}</View>
      <CommentInputBar isHideInput={!commentStatus} onCommentCallback={comments.write}>
        <FootButton picture="icons.comment_g" label="查看评论" count={total} onPress={gotoscroll} />
        {buttons}
      </CommentInputBar>
    </View>
  );
}

/**
 * The icon is filled as soon as anybody has liked the comment, while the coloured, bold text marks
 * the user's own like. With a count of 3 and `isMine` false, the icon is filled and the 3 stays
 * grey.
 */
const Like = ({ count, isMine, onPress }: { count: number; isMine: boolean; onPress: () => void }) => (
  <Tap aria-label={isMine ? '取消赞' : '赞'} hitSlop={12} style={styles.like} onPress={onPress}>
    <Picture name={isMine || count > 0 ? 'icons.commend_active' : 'icons.commend_normal'} size={16} />
    <Text style={[styles.likeText, isMine && styles.mine]}>{count > 0 ? count : '赞'}</Text>
  </Tap>
);

interface FootButtonProps {
  picture: PictureName;
  label: string;
  count?: number;
  onPress: () => void;
}

/** An icon button in the bar beside "写评论…". */
export const FootButton = ({ picture, label, count, onPress }: FootButtonProps) => (
  <Tap aria-label={label} style={styles.button} onPress={onPress}>
    <Picture name={picture} size={24} />
    <CountBadge count={count} style={styles.badge} />
  </Tap>
);

const styles = StyleSheet.create({
  fill: { flex: 1, backgroundColor: QKColors.whiteBackground },
  like: { flexDirection: 'row', alignItems: 'center', gap: space.xs, paddingLeft: space.s, height: 22 },
  likeText: { minWidth: 14, fontSize: 13, color: tone.placeholder },
  mine: { color: tone.brand, fontWeight: '600' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  badge: { position: 'absolute', top: 3, left: 23 },
});
