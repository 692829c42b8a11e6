import { useRef, useState } from 'react';
import { CommentInputBar, type CommentInputHandle } from '@/common/controls';
import { send, toastShort } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { type InfoEvaluation, zixun_ReplyInfoEvaluation, zixun_SaveInfoEvaluation } from '@/core/actions/news';

export interface Written {
  InformationID: string;
  /** The id of the new comment, or of the one under which the reply stands. */
  criticId: string;
  Content: string;
  isReply: boolean;
}

interface Options {
  onSaved: (written: Written) => void;
  /** The save got no answer: it may have been done. */
  onUnsure: () => void;
}

/** One input for all comments and replies of a screen. Draw `input`; `write` opens it for a post or one of its comments. */
export function usePostInput({ onSaved, onUnsure }: Options) {
  const bar = useRef<CommentInputHandle>(null);
  const [target, setTarget] = useState<{ InformationID?: string; answers?: InfoEvaluation }>({});
  const { InformationID, answers } = target;

  const [save] = useSingleFlight(async (Content: string, done: () => void) => {
    if (!InformationID) return toastShort('请重试，找不到对应资讯');
    const { ok, data, unanswered } = await send(
      answers
        ? zixun_ReplyInfoEvaluation({ InformationID, InfoEvaluationFID: answers.InfoEvaluationID, Content })
        : zixun_SaveInfoEvaluation({ InformationID, Content }),
    );
    if (unanswered) onUnsure();
    if (!ok) return;
    done();
    onSaved({ InformationID, criticId: data?.criticId ?? answers?.InfoEvaluationID, Content, isReply: !!answers });
  });

  return {
    write(postId: string, comment?: InfoEvaluation) {
      setTarget({ InformationID: postId, answers: comment });
      bar.current?.showInputComment();
    },
    input: (
      <CommentInputBar
        ref={bar}
        isHideInput
        tips={answers ? `回复${answers.RealName ?? ''}:` : '写评论...'}
        onCommentCallback={save}
      />
    ),
  };
}
