/*
 * Handles applications that pass from one examiner to the next. Each application carries a trail
 * whose entries record who has to act or has acted, and its last entry names the current examiner.
 * Submitting opens the trail and hands it on; each decision completes the waiting entry and either
 * adds another or closes the application. Notifications follow these steps, and `shown` converts
 * stored rows into what the client receives.
 */
import type { Application, TransferEntry } from '@/core/store/ex';
import type { Wire } from '@/core/types';
import { applications, type Filed, type Handling, pendingOf } from '../data/applications';
import { messages, notify } from '../data/messages';
import { type User, users } from '../data/people';
import { addressOf, fail, newId, now, type Operations, ok, page } from '../kit';

/**
 * Indexed by ApplyType, which starts at 1. The names are part of the text that is searched.
 */
const TYPES = ['', '请假申请', '借款申请', '其他申请'];
/**
 * Rows store paths, and full addresses are formed only for a response.
 */
const filesOf = (paths: string[]) => paths.map(addressOf).map((FilePath) => ({ FilePath, OldFilePath: FilePath }));
const pathsOf = (files: Wire[] = []) => files.map(({ FilePath }) => FilePath);

/**
 * Names and icons are looked up in `users` at each call, since the trail holds only ids.
 * `applicant`, `trail` and `files` are taken out and returned as ApplyUser, TransferList and
 * Files.
 */
function shown({ applicant, trail, files, ...filed }: Filed): Application {
  const entryOf = ({ files: own, ...handling }: Handling): TransferEntry => ({
    ...handling,
    ApplyID: filed.ApplyID,
    OperationUserRealName: users.get(handling.OperationUserID)?.realname,
    OperationUserIcon: users.get(handling.OperationUserID)?.icon,
    TFiles: filesOf(own),
  });
  const TransferList = trail.map(entryOf);
  const user = users.get(applicant);
  return {
    ...filed,
    ApplyUser: { uid: applicant, realname: user?.realname ?? '', icon: user?.icon },
    ExamineUser: { realname: TransferList.at(-1)?.OperationUserRealName ?? '' },
    Files: filesOf(files),
    TransferList,
  };
}

/**
 * An absent or zero filter matches everything. The search word is looked for in the type's name
 * and all values of the form, joined by spaces, so it can match a reason as well as an amount.
 */
function listed(rows: Filed[], body: Wire) {
  const wordsOf = ({ ApplyType, Leave, Loan, Other }: Filed) => [
    TYPES[ApplyType],
    ...Object.values(Leave ?? Loan ?? Other ?? {}),
  ];
  const found = rows.filter(
    (row) =>
      (!body.ApplyType || row.ApplyType === body.ApplyType) &&
      (!body.ApplyStatus || row.ApplyStatus === body.ApplyStatus) &&
      wordsOf(row)
        .join(' ')
        .includes(body.Searchword ?? ''),
  );
  return page(found.map(shown), body);
}

/**
 * Status 1 marks the submission and 2 an entry waiting for its examiner; higher values are
 * decisions.
 */
const entry = (OperationUserID: string, Status: number): Handling => ({
  TransferID: newId(),
  OperationUserID,
  Status,
  OperationDate: now(),
  files: [],
});

/**
 * Adds the waiting entry and tells its examiner. The application must already be saved, because
 * the message refers to its ApplyID.
 */
function handTo(filed: Filed, uid: string) {
  filed.trail.push(entry(uid, 2));
  notify([uid], 6, filed.ApplyID);
}

const isColleague = (uid: string, me: User) => users.get(uid)?.organization_id === me.organization_id;

export const operations: Operations = {
  'EX/SaveEX': ({ ApplyType, ExLeave, ExLoan, ExOther, EXFiles, OperationUserID }, me) => {
    if (!isColleague(OperationUserID, me)) return fail('审批人不存在');
    if (OperationUserID === me.uid) return fail('审批人不能是申请人自己');
    // The last part of ApplyNo counts all applications, not those of the day: with eleven rows
    // stored, the next one ends in 0012.
    const filed = applications.save({
      ApplyNo: `${now().slice(0, 10).replaceAll('-', '')}${String(applications.rows.length + 1).padStart(4, '0')}`,
      ApplyType,
      ApplyStatus: 1,
      CreatedDate: now(),
      applicant: me.uid,
      Leave: ExLeave,
      Loan: ExLoan,
      Other: ExOther,
      files: pathsOf(EXFiles),
      trail: [entry(me.uid, 1)],
    });
    handTo(filed, OperationUserID);
    return ok({ data: shown(filed) });
  },
  'EX/SaveTransfer': ({ ApplyID, TransferID, Status, OperationInfo, TransferFiles, OperationUserID }, me) => {
    const filed = applications.get(ApplyID);
    const pending = filed && pendingOf(filed, me);
    // Comparing TransferID rejects a decision made on an outdated page, for example when the same
    // examiner has since been given the application again.
    if (!filed || !pending || pending.TransferID !== TransferID) return fail('该申请已被处理');
    // Status 3 and 4 pass the application on and need a next examiner. Any other value closes it,
    // 5 with ApplyStatus 2 and the rest with 3. These checks come before the first change, so a
    // refused request leaves the trail untouched.
    const goesOn = Status === 3 || Status === 4;
    if (goesOn && !isColleague(OperationUserID, me)) return fail('审批人不存在');
    if (goesOn && OperationUserID === me.uid) return fail('不能转给自己');
    // Changes the entry inside the trail itself, so it no longer counts as waiting.
    Object.assign(pending, { Status, OperationInfo, OperationDate: now(), files: pathsOf(TransferFiles) });
    const about = (type: number) => messages.rows.filter((one) => one.type === type && one.SourceID === ApplyID);
    // Has to happen before the new notifications are sent, or they would be removed together with
    // the old ones.
    messages.remove([...about(5), ...about(6)].map(({ id }) => id));
    if (goesOn) handTo(filed, OperationUserID);
    else filed.ApplyStatus = Status === 5 ? 2 : 3;
    if (filed.applicant !== me.uid) notify([filed.applicant], 5, ApplyID);
    return ok();
  },
  'EX/SearchApplyById': ({ applyId }, me) => {
    const filed = applications.get(applyId);
    // The applicant takes part too, through the first entry of the trail. Outsiders get the same
    // answer as for an unknown id.
    const takesPart = filed?.trail.some(({ OperationUserID }) => OperationUserID === me.uid);
    return filed && takesPart ? ok({ data_info: shown(filed) }) : fail('申请不存在');
  },
  'EX/SearchMyApplyList': (body, me) =>
    listed(
      applications.rows.filter(({ applicant }) => applicant === me.uid),
      body,
    ),
  'EX/SearchMyExamineApplyList': (body, me) => {
    // Above 2 leaves out the person's own submission (1) and entries still waiting (2).
    const isHandled = ({ trail }: Filed) => trail.some((one) => one.OperationUserID === me.uid && one.Status > 2);
    return listed(
      applications.rows.filter((row) => (body.SearchType === 1 ? pendingOf(row, me) : isHandled(row))),
      body,
    );
  },
};
