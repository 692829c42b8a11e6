import { useRef, useState } from 'react';
import { CommentInputBar, type CommentInputHandle } from '@/common/controls';
import { send, toastShort } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { type InfoEvaluation, zixun_ReplyInfoEvaluation, zixun_SaveInfoEvaluation } from '@/core/actions/news';

export interface Written {
  InformationID: string;
  /** The id of the new comment, or of the comment that was replied to. */
  criticId: string;
  Content: string;
  isReply: boolean;
}

interface Options {
  onSaved: (written: Written) => void;
  /** Called when the response to a save was lost: it may have been saved. */
  onUnsure: () => void;
}

/** One text input for all comments and replies of a screen. Render `input`; `write` opens it for a post or comment. */
export function usePostInput({ onSaved, onUnsure }: Options) {
  const bar = useRef<CommentInputHandle>(null);
  const [{ curr_id, curr_eva_id, tips }, setTarget] = useState({ curr_id: '', curr_eva_id: '', tips: '' });

  const [onSendEva] = useSingleFlight(async (Content: string, done: () => void) => {
    if (!curr_id) return toastShort('请重试，找不到对应资讯');
    const { ok, data, unanswered } = await send(
      curr_eva_id
        ? zixun_ReplyInfoEvaluation({ InformationID: curr_id, InfoEvaluationFID: curr_eva_id, Content })
        : zixun_SaveInfoEvaluation({ InformationID: curr_id, Content }),
    );
    if (unanswered) onUnsure();
    if (!ok) return;
    done();
    onSaved({ InformationID: curr_id, criticId: data?.criticId ?? curr_eva_id, Content, isReply: !!curr_eva_id });
  });

  return {
    write(postId: string, comment?: InfoEvaluation) {
      setTarget({
        curr_id: postId,
        curr_eva_id: comment?.InfoEvaluationID ?? '',
        tips: comment ? `回复${comment.RealName ?? ''}:` : '写评论...',
      });
      bar.current?.showInputComment();
    },
    input: <CommentInputBar ref={bar} isHideInput tips={tips} onCommentCallback={onSendEva} />,
  };
}
