/*
 * Runs approval flows from filing to completion, return or withdrawal. A flow holds signatures,
 * each tying one user to one step, with `IsAgree` 0 while waiting, 1 when approved and -1 when
 * sent back. Filing creates the signatures of the chosen step; each approval may add signatures
 * for more people, and the flow is complete once nobody is left waiting. The lists, the trail and
 * the right to edit are all derived from these signatures, seen from the user who asks.
 */
import type { FlowSign } from '@/approvals/flows/types';
import type { Wire } from '@/core/types';
import { applications, pendingOf } from '../data/applications';
import { departments } from '../data/departments';
import { flowKinds, flowTypeNames } from '../data/flowKinds';
import { awaits, flows, kindOf, type Signature, type Started } from '../data/flows';
import { homeCounts } from '../data/home';
import { type User, users } from '../data/people';
import { bare, fail, idsOf, newId, now, type Operations, ok, page } from '../kit';

// Runs when the module is loaded and supplies the count that the home screen asks for as
// `homeCounts.approvals`. It adds the flows that await the user to the pending applications.
homeCounts.approvals = (me) =>
  flows.rows.filter((flow) => awaits(flow, me)).length +
  applications.rows.filter((filed) => pendingOf(filed, me)).length;

const WORDS: Record<number, string> = { 1: '已审批', 0: '待审批', [-1]: '已退回' };
/**
 * The highest step that has signatures: steps 1, 1 and 2 give 2. An empty list would give
 * -Infinity, which is one reason why a flow can't be filed without approvers.
 */
const reached = ({ signatures }: Started) => Math.max(...signatures.map(({ ApproveId }) => ApproveId));

/** The signatures so far, then the remaining steps. `IsSigner` marks the current one: the user's own, if pending. */
function trailOf(flow: Started, me: User): FlowSign[] {
  // Without a pending signature of the user's own, the first one that isn't approved is marked,
  // whether it waits or was sent back.
  const turn = awaits(flow, me) ?? flow.signatures.find(({ IsAgree }) => IsAgree !== 1);
  return kindOf(flow.FlowId).steps.flatMap((step): FlowSign[] => {
    // Steps not reached yet have no signatures, so each appears as a single waiting entry. With
    // three steps and signatures up to step 2, step 3 is such an entry. A completed flow may have
    // skipped later steps, and these are left out.
    if (step.ApproveId > reached(flow)) return flow.ApprovalStatus === '已完成' ? [] : [{ ...step, IsAgree: 0 }];
    // Puts decided signatures (1 or -1) before waiting ones (0) within a step. Since `filter`
    // returns a new array, sorting leaves the stored order alone.
    return flow.signatures
      .filter(({ ApproveId }) => ApproveId === step.ApproveId)
      .sort((a, b) => Math.abs(b.IsAgree) - Math.abs(a.IsAgree))
      .map(({ pictures = [], ...signature }) => ({
        ...step,
        ...signature,
        IsSigner: signature.FlowSingID === turn?.FlowSingID,
        ApproveStatus: WORDS[signature.IsAgree],
        Approver: users.get(signature.FlowSignUserId)?.realname,
        Attachment: pictures.map((Value) => ({ Value })),
      }));
  });
}

function shown(flow: Started, me: User) {
  // The raw signatures stay out of the response; `listSignObj` carries them in the form prepared
  // by `trailOf`.
  const { signatures: _, ...own } = flow;
  const { FlowName, FlowColumnContent } = kindOf(flow.FlowId);
  const applicant = users.get(flow.UserId);
  return {
    ...own,
    FlowName,
    FlowColumnContent,
    applicant: applicant?.realname,
    icon: applicant?.icon,
    DepartmentName: departments.get(applicant?.department_id)?.DepartmentName,
    CompanyInfo: applicant?.details.CompanyInfo,
    listSignObj: trailOf(flow, me),
  };
}

/**
 * A missing or zero `FlowType` matches every type, and an empty keyword matches every flow.
 */
const found = ({ FlowType, KeyWords = '' }: Wire) =>
  flows.rows.filter((flow) => {
    const { FlowTypeId, FlowName } = kindOf(flow.FlowId);
    // Only a form stored as a JSON array has values to search. For other forms the keyword is
    // compared with the flow name and the applicant's name alone.
    const values = flow.FlowJson.startsWith('[') ? JSON.parse(flow.FlowJson).map(({ value }: Wire) => value) : [];
    const words = [FlowName, users.get(flow.UserId)?.realname, ...values].join(' ');
    return (!FlowType || FlowTypeId === Number(FlowType)) && words.includes(KeyWords);
  });

const signs = (flow: Started, me: User) => flow.signatures.some(({ FlowSignUserId }) => FlowSignUserId === me.uid);
/**
 * The applicant may change or delete a flow while every signature is still 0. One approval or
 * return ends this, but a return to the first step through `Process/ReturnFlowSign` sets its
 * signatures to 0 and opens the flow for editing again.
 */
const mayEdit = (flow: Started, me: User) => flow.UserId === me.uid && flow.signatures.every(({ IsAgree }) => !IsAgree);
const waiting = (ApproveId: number, uids: string[]): Signature[] =>
  uids.map((FlowSignUserId) => ({ FlowSingID: newId(), ApproveId, FlowSignUserId, IsAgree: 0 }));
/**
 * The default covers requests that send no attachments.
 */
const picturesOf = (files: Wire[] = []) => files.map(({ RelativeUrl }) => RelativeUrl);

export const operations: Operations = {
  'Flow/GetFlowTypeAll': () =>
    Object.entries(flowTypeNames).map(([id, FlowTypeName]) => ({
      FlowTypeId: Number(id),
      FlowTypeName,
      Flowlist: flowKinds
        .filter(({ FlowTypeId }) => FlowTypeId === Number(id))
        .map(({ FlowId, FlowName, items }) => ({ FlowId, FlowName, FlowJsonColumn: JSON.stringify({ items }) })),
    })),
  'Flow/GetUserFlowInit': (body, me) => {
    // The request sends a position in this list: 2 selects 已完成, while 0 or a missing status
    // selects everything.
    const wanted = ['', '审批中', '已完成', '已退回'][body.approvalStatus];
    const mine = found(body).filter((flow) => flow.UserId === me.uid && (!wanted || flow.ApprovalStatus === wanted));
    return page(
      mine.map((flow) => shown(flow, me)),
      body,
    );
  },
  'Flow/GetUserApproveInit': (body, me) => {
    const wanted = ['', '待审批', '已审批', '已退回'][body.approvalStatus];
    const rows = found(body)
      .filter((flow) => signs(flow, me))
      .map((flow) => {
        const flowInfo = shown(flow, me);
        // The status is the user's own view, not that of the flow. Someone who has approved step 1
        // sees 已审批 while step 2 is still waiting. The filter on status therefore has to come after
        // this step.
        const ApproveStatus = awaits(flow, me) ? '待审批' : flow.ApprovalStatus === '已退回' ? '已退回' : '已审批';
        return { flowInfo, ApproveStatus, ApplyDate: flow.ApplyDate, icon: flowInfo.icon };
      });
    return page(
      rows.filter(({ ApproveStatus }) => !wanted || ApproveStatus === wanted),
      body,
    );
  },
  'SSO/UserDepartMentList': (_body, { details, loginname }) => {
    // The stored value wins, even when it is an empty string; the fallback by login applies only
    // when the field is missing.
    const AdminsCompanyInfo =
      details.AdminsCompanyInfo ?? (loginname === 'admin' ? '澄屿（临沂）教育咨询有限公司' : '');
    return { IsOnlyComp: AdminsCompanyInfo ? 0 : 1, AdminsCompanyInfo, CompanyInfo: details.CompanyInfo };
  },
  'user/GetEmlpoyerPosition': ({ userid }) => bare({ result: true, message: users.get(userid)?.position ?? '' }),
  'Flow/GetApprolInfo': ({ flowId }) => {
    const steps = kindOf(flowId)?.steps;
    return steps ? { Approve: steps[0], firstContrUser: [], data_list: steps } : fail('流程不存在');
  },
  'Flow/GetUsersByControllID': ({ ApproveID, flowInitID }, me) => {
    const step = flowKinds.flatMap(({ steps }) => steps).find(({ ControlId }) => ControlId === ApproveID);
    if (!step) return fail('审批步骤不存在');
    // Before filing there is no flow yet, so the asking user is the applicant. The applicant is
    // taken off the list of approvers and so isn't offered their own request.
    const applicant = flows.get(flowInitID)?.UserId ?? me.uid;
    return { Approve: step, data_list: step.ValueIDs?.filter((uid) => uid !== applicant).map((value) => ({ value })) };
  },
  'Flow/InitFlow': ({ entity, signList: [first], OldInitiatedId }, me) => {
    // Only the first entry of `signList` is used. People for later steps are chosen by the
    // approvers, through `newSign`.
    const step = kindOf(entity.FlowId)?.steps.find(({ ControlId }) => ControlId === first.ControllId);
    if (!step || idsOf(first.UserIds).length === 0) return fail('请选择审批人');
    if (OldInitiatedId) {
      const old = flows.get(OldInitiatedId);
      // A returned flow can be filed again once, by its applicant. The old flow is removed below,
      // so a second attempt finds nothing and is refused here.
      if (old?.UserId !== me.uid || old.ApprovalStatus !== '已退回') return fail('该流程已经重新发起');
      flows.remove(OldInitiatedId);
    }
    flows.save({
      FlowId: entity.FlowId,
      FlowJson: entity.FlowJson,
      UserId: me.uid,
      ApplyDate: now(),
      IsUrgent: Number(entity.isUrgent ?? 0),
      ApprovalStatus: '审批中',
      signatures: waiting(step.ApproveId, idsOf(first.UserIds)),
    });
    return ok();
  },
  'Flow/UpdateInitFlow': ({ entity }, me) => {
    const flow = flows.get(entity.InitFlowID);
    if (!flow || !mayEdit(flow, me)) return fail('已有人审批，不能再修改');
    // The signatures aren't touched, so the same people keep waiting for the changed form.
    Object.assign(flow, { FlowJson: entity.FlowJson, IsUrgent: Number(entity.isUrgent ?? 0) });
    return ok();
  },
  'Flow/DeleteInitFlow': ({ initFlowId }, me) => {
    const flow = flows.get(initFlowId);
    if (!flow || !mayEdit(flow, me)) return fail('已有人审批，不能删除');
    flows.remove(initFlowId);
    return ok();
  },
  'Flow/GetInitFlowInfo': ({ initFlowId }, me) => {
    const flow = flows.get(initFlowId);
    // Only the applicant and people with a signature in the flow may open it.
    if (!flow || !(flow.UserId === me.uid || signs(flow, me))) return fail('流程不存在或已被删除');
    const postionName = users.get(flow.UserId)?.position;
    return { listSignObj: trailOf(flow, me), postionName, BeEdit: mayEdit(flow, me), FlowJson: flow.FlowJson };
  },
  'Process/ApproveInitFlow': ({ signId, state, signContent, newSign, Attachment }, me) => {
    // Matches only a signature that currently awaits this user, so a second tap on the same one
    // finds nothing. The test of `signId` matters: without it a missing id would equal the missing
    // signature of any flow that doesn't await the user.
    const flow = flows.rows.find((one) => signId && awaits(one, me)?.FlowSingID === signId);
    const mine = flow && awaits(flow, me);
    if (!flow || !mine) return fail('该流程已被处理');
    const added = waiting(newSign?.ApproveId, newSign?.userIds ?? []);
    const isThere = (one: Signature) =>
      flow.signatures.some((old) => old.ApproveId === one.ApproveId && old.FlowSignUserId === one.FlowSignUserId);
    // Nobody may have two signatures in the same step, but the same person can sign in different
    // steps.
    if (added.some(isThere)) return fail('所选人员已在本步骤中');
    // Worked out before the new signatures are added, so it covers only the people who were
    // already waiting. The completion test below has to look at `added` separately.
    const othersWait = flow.signatures.some((one) => one !== mine && one.IsAgree === 0);
    // An approval that would leave nobody waiting must carry `newSign`. If it is there but names
    // no users, the flow is completed; if it is absent, the client is sent back to the list.
    if (state === 1 && !newSign && !othersWait) return fail('流程已有变化，请回到列表页重新审批');
    const ApproveDate = now().slice(0, 16);
    Object.assign(mine, { IsAgree: state, SignContent: signContent, ApproveDate, pictures: picturesOf(Attachment) });
    flow.signatures.push(...added);
    // One return marks the whole flow as returned, even if others are still waiting.
    if (state === -1) flow.ApprovalStatus = '已退回';
    else if (!othersWait && added.length === 0) flow.ApprovalStatus = '已完成';
    return ok();
  },
  'Process/ReturnFlowSign': ({ InitFlowID, ControllId, SignContent, Attachment }, me) => {
    const flow = flows.get(InitFlowID);
    if (!flow || !awaits(flow, me)) return fail('该流程已被处理');
    // An unknown control gives step 0. If no signatures exist for the step, the request is refused
    // two lines below.
    const step = kindOf(flow.FlowId).steps.find(({ ControlId }) => ControlId === ControllId)?.ApproveId ?? 0;
    const again = flow.signatures.filter(({ ApproveId }) => ApproveId === step);
    // Going back is possible only to a step before the furthest one reached.
    if (again.length === 0 || step >= reached(flow)) return fail('不能退回到该步骤');
    // Signatures of later steps are dropped, those of earlier steps stay. With signatures in steps
    // 1, 2 and 3, a return to 2 keeps the approval of 1, makes 2 wait again and removes 3.
    // `ApprovalStatus` isn't changed.
    flow.signatures = flow.signatures.filter(({ ApproveId }) => ApproveId <= step);
    const why = { SignContent: `${me.realname}退回：${SignContent}`, pictures: picturesOf(Attachment) };
    for (const signature of again) Object.assign(signature, { IsAgree: 0, ApproveDate: undefined, ...why });
    return ok();
  },
};
