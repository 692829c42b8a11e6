/*
 * Runs the work logs: writing, submitting, recalling, reading, commenting on and counting them.
 * Status drives the flow, since a submitted log is visible to colleagues but locked, and its
 * author must recall it before changing or deleting it. Messages follow the log: submitting and
 * commenting create them, while recalling, reading and deleting a comment remove them. Lists go
 * through `search`, which returns `row` objects, and a single log is returned by `whole`.
 */
import { basename } from 'node:path';
import type { Wire } from '@/core/types';
import { weekdayOf } from '../data/classes';
import { departments } from '../data/departments';
import { messages, notify } from '../data/messages';
import { HEADQUARTERS } from '../data/organisations';
import { staffOf, type User, users } from '../data/people';
import { type LogComment, leaderOf, logComments, type WorkLog, workLogs } from '../data/worklogs';
import { addressOf, fail, idsOf, matching, now, type Operations, ok, page, refuse } from '../kit';
import { groupsOf } from './pickers';

const [WITHDRAWN, SUBMITTED] = [0, 1];
const [LOG_MESSAGE, COMMENT_MESSAGE] = [3, 4];
const HOUR = 3_600_000;

/**
 * The cast assumes that the author still exists; `row` and `whole` read its fields without a
 * check.
 */
const authorOf = (log: WorkLog) => users.get(log.UserID) as User;
const dateOf = (log: WorkLog) => log.LogDate.slice(0, 10);
/**
 * Only group ids are stored, so the members are looked up in the author's organisation each time
 * and later changes to a group take effect.
 */
const groupsIn = (log: WorkLog) =>
  groupsOf(authorOf(log).organization_id).filter((group) => log.groups.includes(group.UserGroupID));
/**
 * The set removes people named twice: receivers a and b plus a group of b and c give a, b and c.
 */
const addressed = (log: WorkLog) => [
  ...new Set([...log.receivers, ...groupsIn(log).flatMap((group) => group.userInfos.map(({ UserID }) => UserID))]),
];
const logsBy = (user: User) => workLogs.rows.filter((log) => log.UserID === user.uid);
/**
 * Copies first, as `sort` would otherwise reorder the array passed in.
 */
const latestFirst = (logs: WorkLog[]) => [...logs].sort((a, b) => b.LogDate.localeCompare(a.LogDate));
const person = (user?: User) => ({ uid: user?.uid, name: user?.realname, realname: user?.realname, icon: user?.icon });

function row(log: WorkLog, me: User) {
  // Takes the lists out of the reply, so a row does not reveal receivers or readers. Authors count
  // as having read their own logs.
  const { files, receivers, groups, readers, ...own } = log;
  const { realname, icon } = authorOf(log);
  return {
    ...own,
    id: log.UserLogID,
    LogDateStr: dateOf(log),
    LogDateWeek: weekdayOf(dateOf(log)),
    LogTime: log.LogDate.slice(11, 16),
    SubmitTime: log.SubmitTime.slice(11, 16),
    name: realname,
    icon,
    isReaded: log.UserID === me.uid || readers.includes(me.uid),
  };
}

function whole(log: WorkLog, me: User) {
  const author = authorOf(log);
  return {
    ...row(log, me),
    userInfo: person(author),
    RealName: author.realname,
    PositionName: author.position,
    OrganizationType: author.organization_id === HEADQUARTERS ? 1 : 2,
    ReceiveUserList: log.receivers.map((UserID) => ({ UserID, RealName: users.get(UserID)?.realname })),
    ReceiveGroup: groupsIn(log).map(({ UserGroupID, UserGroupName }) => ({ UserGroupID, UserGroupName })),
    FileList: log.files.map((FilePath) => ({
      biz_id: FilePath,
      attachment_info: { FilePath, FileName: basename(FilePath) },
      image_url: addressOf(FilePath),
      thumb_url: addressOf(FilePath),
    })),
  };
}

function search(logs: WorkLog[], body: Wire, me: User) {
  const people = idsOf(body.UserIDs);
  // The content is matched on the stored logs, but the keyword only after `row`, because the
  // author's name is added there. People count only for `DRType` 3 and dates only for `DRDateType`
  // 4, with both end days included.
  const found = matching(latestFirst(logs), body.LogContent, 'LogContent', 'PlanLogContent')
    .filter((log) => !body.logType || log.LogType === Number(body.logType))
    .filter((log) => body.DRType !== 3 || people.includes(log.UserID))
    .filter(
      (log) => body.DRDateType !== 4 || (dateOf(log) >= body.SubmitBeginDate && dateOf(log) <= body.SubmitEndDate),
    )
    .map((log) => row(log, me));
  return page(matching(found, body.Keyword, 'name'), body);
}

/** Loads the submitted logs of those colleagues for whom `covers` returns true. */
const query = (covers: (author: User, me: User) => boolean) => (body: Wire, me: User) => {
  // Only staff of the user's own organisation are considered, before `covers` narrows them
  // further.
  const authors = staffOf(me.organization_id).filter((author) => covers(author, me));
  return search(
    authors.flatMap(logsBy).filter((log) => log.Status === SUBMITTED),
    body,
    me,
  );
};

const comment = (each: LogComment) => ({ ...each, userInfo: person(users.get(each.UserID)) });
/**
 * Somebody else's log looks the same as a missing one, so callers need no separate owner check.
 */
const ownLog = (id: unknown, me: User) => logsBy(me).find((log) => log.UserLogID === id);
/**
 * Without `uid` the message disappears for all its receivers, with it only for that one.
 */
const forget = (type: number, source: string, uid?: string) =>
  messages.remove(
    messages.rows
      .filter((each) => each.type === type && each.SourceID === source && (!uid || each.uid === uid))
      .map(({ id }) => id),
  );

export const operations: Operations = {
  'Table/SearchUserLogList0303': (body, me) => {
    if (!body.IsSelf) return query(() => true)(body, me);
    // Personal and group receivers both count, but only once the log is submitted.
    const received = (log: WorkLog) => log.Status === SUBMITTED && addressed(log).includes(me.uid);
    // `DRType` 1 lists the user's own logs, including those not submitted.
    return search(body.DRType === 1 ? logsBy(me) : workLogs.rows.filter(received), body, me);
  },
  'DR/QueryDrBySchool': query(() => true),
  'DR/QueryDrByCourseGroup': query((author) => author.enable_teaching),
  'DR/QueryDrByDepartment': query((author, me) => author.department_id === me.department_id),
  'dr/HasUserLog': ({ userLogDate }, me) =>
    logsBy(me).some((log) => log.Status === SUBMITTED && log.LogType === 1 && dateOf(log) === userLogDate)
      ? ok({ message: '已提交日志' })
      : refuse('还没有提交日志'),
  'DR/GetUserLogReceive': (_body, me) => {
    const last = latestFirst(logsBy(me)).find((log) => log.Status === SUBMITTED);
    // Proposes the receivers of the last submitted log, or the leader if there is none. Ids
    // without a user, including a missing leader, drop out through the empty array.
    const proposed = (last?.receivers ?? [leaderOf(me)?.uid]).flatMap((uid) => users.get(uid) ?? []);
    const idlist = proposed.map(({ uid }) => uid).join();
    const namelist = proposed.map(({ realname }) => realname).join();
    return ok({ data: { idlist, namelist, receiveLastGroup: last ? whole(last, me).ReceiveGroup : [] } });
  },
  'DR/LogById': ({ logId }, me) => {
    const log = workLogs.get(logId);
    const colleague = log && authorOf(log).organization_id === me.organization_id;
    // Colleagues can open submitted logs only, while authors can also open their own unsubmitted
    // ones.
    const isOpen = colleague && (log.Status === SUBMITTED || log.UserID === me.uid);
    // A log that may not be seen still gets a successful reply, with `data_info` undefined.
    return ok({ data_info: isOpen ? whole(log, me) : undefined });
  },
  'DR/SaveUserLog': ({ UserLog, DRFiles = [], UserLogReceive, UserGroupReceive }, me) => {
    // Separated from the stored fields: its presence marks the log as a repair and supplies
    // `LogDate`, which is otherwise the current time.
    const { LogDateshot, ...sent } = UserLog;
    const stored = workLogs.get(sent.UserLogID);
    if (stored && stored.UserID !== me.uid) return refuse('只能修改自己的日志');
    // Receivers have already been told about a submitted log, so it has to be recalled before it
    // can change.
    if (stored?.Status === SUBMITTED) return refuse('日志已提交，请撤回后再修改');
    if (!UserLogReceive && !UserGroupReceive) return refuse('请选择接收人');
    // `SubmitTime` is set only on submission, as the recall limit is measured from it. `readers`
    // starts empty again, so a log submitted anew is unread for everybody else.
    const log = workLogs.save({
      ...sent,
      UserID: me.uid,
      IsRepair: !!LogDateshot,
      LogDate: LogDateshot ?? now(),
      SubmitTime: sent.Status === SUBMITTED ? now() : '',
      files: DRFiles.map((file: Wire) => file.FilePath),
      receivers: idsOf(UserLogReceive),
      groups: idsOf(UserGroupReceive),
      readers: [],
    });
    // Authors may belong to a group they send to, and they need no message about their own log.
    const others = addressed(log).filter((uid) => uid !== me.uid);
    if (log.Status === SUBMITTED) notify(others, LOG_MESSAGE, log.UserLogID);
  },
  'DR/DeleteUserLog': ({ userLogID }, me) => {
    const log = ownLog(userLogID, me);
    if (!log) return fail('日志不存在');
    if (log.Status === SUBMITTED) return fail('已提交的日志不能删除');
    workLogs.remove(userLogID);
  },
  'DR/RecallUserLog': ({ userLogID }, me) => {
    const log = ownLog(userLogID, me);
    if (log?.Status !== SUBMITTED) return fail('日志不存在或已撤回');
    // Measured from submission, not from `LogDate`: 59 minutes later is still allowed, 61 is not.
    if (Date.now() - new Date(log.SubmitTime).getTime() > HOUR) return fail('发送已超过1小时，不能撤回');
    // From here on the log can be edited or deleted again, and the next line takes the message
    // back from all receivers.
    log.Status = WITHDRAWN;
    forget(LOG_MESSAGE, userLogID);
  },
  'TeacherGroup/UpdateRead': ({ UserLogId }, me) => {
    // Reading twice adds the user twice, which does not matter to the `includes` test in `row`.
    workLogs.get(UserLogId)?.readers.push(me.uid);
    forget(LOG_MESSAGE, UserLogId, me.uid);
  },

  'DR/GetUserLogEvaluation': ({ userLogID }) =>
    page(logComments.rows.filter((each) => each.UserLogID === userLogID).map(comment)),
  'DR/SaveUserLogEvaluation': ({ UserLogID, Content }, me) => {
    const log = workLogs.get(UserLogID);
    if (log?.Status !== SUBMITTED) return refuse('日志已撤回');
    // The comment's id becomes the source of the message, so `forget` can find it when the comment
    // is deleted.
    const { id } = logComments.save({ UserLogID, Content, UserID: me.uid, CreatedDate: now() });
    if (log.UserID !== me.uid) notify([log.UserID], COMMENT_MESSAGE, id);
  },
  'DR/DeleteUserLogEvaluation': ({ id }, me) => {
    // A comment that does not exist is refused here too, since undefined never equals the user's
    // id.
    if (logComments.get(id)?.UserID !== me.uid) return fail('只能删除自己的评论');
    logComments.remove(id);
    forget(COMMENT_MESSAGE, id);
  },
  'DR/MyLogEvaluateList': (body, me) => {
    const rows = logComments.rows.flatMap((each) => {
      // Keeps other people's comments on the user's own logs; the false or undefined result of the
      // rest is skipped below.
      const log = each.UserID !== me.uid && ownLog(each.UserLogID, me);
      if (!log) return [];
      return { ...comment(each), LogType: log.LogType, LogContent: log.LogContent, PlanLogContent: log.PlanLogContent };
    });
    return page(rows, body);
  },

  'DR/GetDepartMentStatisticsList': ({ GroupIds, Regions, BeginTime, EndTime, DrLogType }) => {
    // Both filters apply together, and an absent one lets all groups through.
    const groups = groupsOf(HEADQUARTERS)
      .filter((group) => !GroupIds || idsOf(GroupIds).includes(group.UserGroupID))
      .filter((group) => !Regions || idsOf(Regions).includes(String(group.Region)));
    const members = groups.flatMap((group) => group.userInfos.map(({ UserID }) => UserID));
    // For a day the client sends the next day as the end; for a week or a month the last day.
    const last = DrLogType === '1' ? BeginTime : EndTime;
    // For a daily log `last` equals `BeginTime`, so a request from the 3rd to the 4th counts only
    // logs of the 3rd.
    const counts = (log: WorkLog) =>
      log.Status === SUBMITTED && log.LogType === Number(DrLogType) && dateOf(log) >= BeginTime && dateOf(log) <= last;
    // Without a filter all headquarters staff are counted. With one, only members of the remaining
    // groups are, so a filter that matches no group yields nobody.
    const people = staffOf(HEADQUARTERS)
      .filter(({ uid }) => !(GroupIds || Regions) || members.includes(uid))
      .map((user) => {
        const log = logsBy(user).find(counts);
        return {
          userName: user.realname,
          department: departments.get(user.department_id)?.DepartmentName,
          infoAuthorIcon: user.icon,
          drId: log?.UserLogID,
          drDate: log?.LogDate.slice(5, 16),
        };
      });
    // People without a matching log have no `drId`, which splits the list into senders and
    // non-senders.
    return ok({
      data_list: { sendUser: people.filter(({ drId }) => drId), noSendUser: people.filter(({ drId }) => !drId) },
    });
  },
};
