/*
 * Takes in feedback, shows it to readers and manages the committee that is told about it. Saving
 * new feedback sends a message of type 7 to the committee members, and removing a member also
 * removes that person's messages of this type. Rows store only user ids, so names, icons and
 * departments are looked up when a row is shown.
 */
import type { Wire } from '@/core/types';
import { departments } from '../data/departments';
import { messages, notify } from '../data/messages';
import { userByLogin, users } from '../data/people';
import { addressOf, day, guid, idsOf, newId, now, type Operations, ok, page, refuse, table } from '../kit';

interface Feedback {
  id: string;
  /**
   * Position in `TYPES` counted from 1, so 2 stands for 总部管理建议.
   */
  type: number;
  content: string;
  from: string;
  at: string;
  files: string[];
}

const TYPES = ['研究院建议', '总部管理建议', '澄屿发展建议', '其他建议'];

const feedback = table<Feedback>('id', () => [
  {
    id: guid('feedback/1'),
    type: 1,
    content: '希望珠心算四级教材增加分层练习：\n同一页里既有基础题，也有挑战题，课堂上更容易照顾到每个孩子。',
    from: userByLogin('teacher').uid,
    at: day(-1, '16:20:00'),
    files: [],
  },
  {
    id: guid('feedback/2'),
    type: 2,
    content: '总部通知能否按岗位分类？校长、教师、库管员关注的内容不一样。',
    from: userByLogin('principal').uid,
    at: day(-4, '10:05:00'),
    files: [],
  },
]);

interface Committee {
  id: string;
  user_id: string;
  /** 1 manager, 0 member. */
  is_manager: number;
}

/**
 * The first two logins become managers, the other two plain members.
 */
const committee = table<Committee>('id', () =>
  ['admin', 'hq.gu', 'hq.xu', 'hq.song'].map((loginname, index) => ({
    id: guid(`committee/${loginname}`),
    user_id: userByLogin(loginname).uid,
    is_manager: index < 2 ? 1 : 0,
  })),
);

/**
 * Turns a stored row into the field names of the response. A sender who is no longer found gives
 * an empty name and icon, so the feedback itself stays readable.
 */
function shown(item: Feedback) {
  const sender = users.get(item.from);
  return {
    id: item.id,
    feedbackTypeName: TYPES[item.type - 1],
    feedbackContent: item.content,
    createdRealName: sender?.realname ?? '',
    createdUserIcon: sender?.icon ?? '',
    createdDateStr: item.at,
    attachmentList: item.files.map((path) => ({ thumb_fullUrl: addressOf(path), url: addressOf(path) })),
  };
}

function member(entry: Committee) {
  const user = users.get(entry.user_id);
  return {
    ...entry,
    createdRealName: user?.realname ?? '',
    createdUserIcon: user?.icon ?? '',
    department_name: departments.get(user?.department_id)?.DepartmentName ?? '',
    mobile: user?.phone_full ?? '',
  };
}

export const operations: Operations = {
  'Other/saveFeedback': ({ entity }: Wire, me) => {
    const id = entity.FeedbackID || newId();
    // A form is sent again with the same id when the first response was lost.
    const isNew = !feedback.get(id);
    // `isNew` has to be worked out before this call, because afterwards the id exists in either
    // case. A repeated form overwrites the row, including its time, but sends no second message.
    feedback.save({
      id,
      type: Number(entity.FeedbackType),
      content: entity.FeedbackContent,
      from: me.uid,
      at: now(),
      files: idsOf(entity.FeedbackAttachment),
    });
    // The set below makes sure that a user with two committee entries gets one message.
    const readers = committee.rows.map((entry) => entry.user_id);
    if (isNew) notify([...new Set(readers)], 7, id);
    return ok();
  },
  'Other/getFeedbackList': (body) => page(feedback.rows.map(shown), body),
  'Other/getFeedbackById': ({ id }) => {
    const item = feedback.get(id);
    return item ? ok({ data_info: shown(item) }) : refuse('该反馈已被删除');
  },
  'Other/checkIsCommittee': (_body, me) => ({
    is_committee: committee.rows.some((entry) => entry.user_id === me.uid),
  }),
  'Other/getCommitteeList': () => page(committee.rows.map(member)),
  'Other/saveCommittee': ({ entity }) => {
    // One request can add several users, who all get the same `IsManager` value.
    for (const user_id of idsOf(entity.userIds)) committee.save({ user_id, is_manager: Number(entity.IsManager) });
    return ok();
  },
  'Other/deleteCommittee': ({ committeeId }) => {
    // Read before the removal, since the user id is still needed to find the messages. With an
    // unknown id `gone` is undefined, and no message matches a missing user, so all are kept.
    const gone = committee.get(committeeId);
    committee.remove(committeeId);
    messages.rows = messages.rows.filter((message) => message.uid !== gone?.user_id || message.type !== 7);
    return ok();
  },
};
