/*
 * Serves a feed that holds two kinds of entries in one table: items without an InformationType,
 * which are reached through channels, and posts of type 1, which are listed without them.
 * Favourites and likes are lists of uids on the item, and itemRow turns them into flags for the
 * user who asks. A channel shows its own items and those passed on to it; standsIn decides this
 * both for lists and before an item is passed on. A like or a new comment sends the author a
 * message, a reply does not.
 */
import type { Wire } from '@/core/types';
import { addComment, comments, commentsOn, likeComment, listComments, refusedText } from '../data/comments';
import { channels, type FeedItem, feed, passedOn } from '../data/feed';
import { messages, newsMessage } from '../data/messages';
import { HEADQUARTERS } from '../data/organisations';
import { type User, users } from '../data/people';
import { matching, newId, now, type Operations, ok, page, refuse } from '../kit';

/**
 * Arrives in the place of a channel key. itemsOf has to test for it, because other keys below 1
 * mean all channels.
 */
const FAVOURITES = -1;
const gone = () => refuse('此资讯已删除了');

/**
 * The comments are counted on each call, so no stored number has to be kept in step. The lists of
 * uids are left out of the row.
 */
const itemRow = ({ collectedBy, praisedBy, ...item }: FeedItem, me: User) => ({
  ...item,
  evaluationCount: commentsOn(item.id).length,
  isCollect: Number(collectedBy.includes(me.uid)),
  isPraised: praisedBy.includes(me.uid),
});

/**
 * Requests spell the flag in two ways, and isZB counts first if both are there. Number lets the
 * text '1' pass as well.
 */
const feedOwner = (body: Wire, me: User) => (Number(body.isZB ?? body.isZb) === 1 ? HEADQUARTERS : me.organization_id);
const channelsOf = (orgID: string) => channels.filter((channel) => channel.orgID === orgID);

/**
 * Both comparisons are strict, so callers have to pass the channel as a number.
 */
const standsIn = (item: FeedItem, channelID: number) =>
  item.channel === channelID || passedOn.rows.some((row) => row.infoID === item.id && row.channelID === channelID);

/** Keys below 1 mean all channels, except for the favourites. */
function itemsOf(orgID: string, channelID: number, me: User) {
  // Items are filtered rather than collected channel by channel, so one that stands in two wanted
  // channels appears once. Favourites ignore the organisation.
  const wanted = channelID > 0 ? [channelID] : channelsOf(orgID).map((channel) => channel.InfoChannelID);
  return feed.rows
    .filter((item) => !item.InformationType)
    .filter((item) =>
      channelID === FAVOURITES ? item.collectedBy.includes(me.uid) : wanted.some((key) => standsIn(item, key)),
    )
    .sort((a, b) => b.publishDate.localeCompare(a.publishDate));
}

/**
 * Returns a new list and removes the id before adding it, so it cannot occur twice: ['a', 'b']
 * with 'a' switched on gives ['b', 'a'].
 */
const toggled = (ids: string[], id: string, on: boolean) => [
  ...ids.filter((other) => other !== id),
  ...(on ? [id] : []),
];

/**
 * Authors get no message about their own likes and comments. Title is the text of a comment and is
 * missing for a like.
 */
function tellAuthor(item: FeedItem, me: User, Title?: string) {
  if (item.infoAuthorId !== me.uid) messages.save({ ...newsMessage(item, me, now(), Title), id: newId() });
}

export const operations: Operations = {
  'Zixun/ChannelList': (body, me) => page(channelsOf(feedOwner(body, me))),
  'Zixun/InformationList': (body, me) => {
    if (body.InformationType === 1) {
      const posts = feed.rows.filter(
        (item) => item.InformationType === 1 && (!body.IsSelf || item.infoAuthorId === me.uid),
      );
      return page(
        posts.map((post) => ({ ...itemRow(post, me), evaluate_list: commentsOn(post.id).reverse() })),
        body,
      );
    }
    // Only the first channel of the request is used; without one the key is 0, which means all
    // channels.
    const items = itemsOf(feedOwner(body, me), Number(body.channelIds?.[0] ?? 0), me);
    const found = matching(items, body.Title, 'title').filter(
      (item) => !body.tagName || item.tagNames.includes(body.tagName),
    );
    return page(
      found.map((item) => itemRow(item, me)),
      body.pagingSearch ?? body,
    );
  },
  'Zixun/InfoAllChannelList': (body, me) => {
    const orgID = feedOwner(body, me);
    return page(
      [0, ...channelsOf(orgID).map((channel) => channel.InfoChannelID)].map((channelID) => {
        // The key 0 in front adds a list for all channels. At most 15 items are sent, but the
        // total counts them all: 40 items give 15 rows and a total of 40.
        const items = itemsOf(orgID, channelID, me);
        return {
          channelID,
          infoList: items.slice(0, 15).map((item) => itemRow(item, me)),
          data_list_total: items.length,
        };
      }),
    );
  },
  'Zixun/informationGetByID': ({ informationID }, me) => {
    const item = feed.get(informationID);
    return ok({ data: item ? itemRow(item, me) : {} });
  },
  'Zixun/SaveInfoReadRecord': ({ informationID }) => {
    const item = feed.get(informationID);
    if (item) item.readCount += 1;
  },
  'Zixun/OperationCollect': ({ informationID }, me) => {
    const item = feed.get(informationID);
    if (!item) return gone();
    // The request does not say which state it wants, so each call reverses the present one.
    item.collectedBy = toggled(item.collectedBy, me.uid, !item.collectedBy.includes(me.uid));
  },
  'Zixun/OperationPraise': ({ informationId, isPositive }, me) => {
    const item = feed.get(informationId);
    if (!item) return gone();
    // A repeated request ends here. Otherwise a second like would raise likeCount again and send
    // the author another message. The comparison is strict, so isPositive has to be a boolean.
    if (item.praisedBy.includes(me.uid) === isPositive) return;
    item.praisedBy = toggled(item.praisedBy, me.uid, isPositive);
    item.likeCount += isPositive ? 1 : -1;
    if (isPositive) tellAuthor(item, me);
  },
  'Zixun/PC_DeleteZixun': ({ id }, me) =>
    feed.get(id)?.infoAuthorId === me.uid ? feed.remove(id) : refuse('只能删除自己发布的信息'),

  'Zixun/InfoEvaluationList': listComments,
  'Zixun/LikeEvaluation': likeComment,
  'Zixun/SaveInfoEvaluation': ({ InformationID, Content }, me) => {
    const item = feed.get(InformationID);
    const refusal = item ? refusedText(Content) : gone();
    if (refusal || !item) return refusal;
    tellAuthor(item, me, Content);
    return ok({ criticId: addComment(me, { InformationID, Content }).InfoEvaluationID });
  },
  'Zixun/ReplyEvaluation': ({ InformationID, InfoEvaluationFID, Content }, me) => {
    if (!comments.get(InfoEvaluationFID)) return refuse('此评论已删除');
    // Kept as a function so that the comment is stored only if the text is accepted: the right
    // side of ?? is not run when there is a refusal.
    const reply = () => addComment(me, { InformationID, InfoEvaluationFID, Content });
    return refusedText(Content) ?? ok({ criticId: InfoEvaluationFID, replyId: reply().InfoEvaluationID });
  },
  'Zixun/MyInfoEvaluationList': (body, me) =>
    page(
      comments.rows
        .filter((comment) => comment.UserID === me.uid && feed.get(comment.InformationID))
        .sort((a, b) => b.CreatedDate.localeCompare(a.CreatedDate))
        .map((comment) => {
          // The cast holds because the filter above keeps only comments whose item still exists.
          const item = feed.get(comment.InformationID) as FeedItem;
          const { name, icon } = users.get(comment.UserID) as User;
          return { ...comment, userInfo: { name, icon }, information: itemRow(item, me) };
        }),
      body,
    ),

  'Zixun/schoolChannelList': ({ orgID }) => page(channelsOf(orgID)),
  'Zixun/schoolChannelsave': ({ infoID, channelID }) => {
    const item = feed.get(infoID);
    if (!item) return gone();
    // Covers the item's own channel as well as earlier passing on, so an item is not added twice
    // to the same channel.
    if (standsIn(item, Number(channelID))) return refuse('该频道中已有此资讯');
    passedOn.save({ infoID, channelID: Number(channelID) });
  },
};
