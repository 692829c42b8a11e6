import { useState } from 'react';
import { useSelector } from 'react-redux';
import { holdScreen, Toast } from '@/common/dialog';
import { FieldGroup, FormField, FormPage, useForm } from '@/common/form';
import { useSingleFlight } from '@/common/hooks';
import type { Colleague } from '@/common/people';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { CreateFlowParams } from '../routes';
import { useStaffOptions } from '../useStaffOptions';
import { ApproverField, chosenApprovers } from './ApproverField';
import { FlowField } from './FlowField';
import { changesOf, firstProblem, flowJsonOf, valuesOf } from './formItems';
import { positionsOf, startFlow, stepCandidates, updateFlow } from './operations';
import { decidingFields, stepsAhead } from './restrictions';
import type { StepPeople } from './signing';
import type { FlowFormItem, FlowStep, FlowValues } from './types';

export interface OpenFlow {
  FlowId: string;
  items: FlowFormItem[];
  steps: FlowStep[];
  /** The `ApproveId` of the first step at which such a flow can start. */
  start: number;
}

/** The approval steps that a completed form will pass. */
interface Way {
  first: FlowStep;
  people: StepPeople;
  later: FlowStep[];
}

/** Finds the steps; returns a message if they can't be determined. */
async function findWay({ steps, start }: OpenFlow, values: FlowValues, applicantId: string): Promise<Way | string> {
  const positions = await call(positionsOf(applicantId));
  // Without the applicant's positions the flow could go to the wrong people.
  if (!positions.ok) return '获取申请人职位信息失败';
  const [first, ...later] = stepsAhead(steps, start, { values, positions: positions.message.split(',') });
  if (!first) return '获取流程审批人信息失败';
  const { ok, rows, message } = await call(stepCandidates({ ApproveID: first.ControlId }));
  if (!ok && Number(first.ControlType) <= 2) return message;
  return { first, later, people: { type: first.ControlType, candidates: rows, preset: first.ValueIDs, applicantId } };
}

interface Props {
  flow: OpenFlow;
  params: CreateFlowParams;
  onSent: () => void;
  onClose: () => void;
}

/** A flow's form in two steps: its fields, then the approvers of the first step that applies to them. */
export function FlowForm({ flow, params: { isEdit, initFlowID, IsUrgent, reload }, onSent, onClose }: Props) {
  const { FlowId, items } = flow;
  const deciding = decidingFields(flow.steps);
  const me = useSelector((state: RootState) => state.user.userInfo?.uid) ?? '';
  const staff = useStaffOptions();
  const [way, setWay] = useState<Way>();
  const [picked, setPicked] = useState<Colleague[]>([]);
  const approvers = way ? chosenApprovers(way.people, staff, picked) : [];

  const [toApprovers, finding] = useSingleFlight(async (values: FlowValues) => {
    const found = await holdScreen(findWay(flow, values, me), 'Loading');
    if (typeof found === 'string') return Toast.info(found);
    setPicked([]);
    setWay(found);
  });

  const form = useForm<FlowValues>({
    start: () => valuesOf(items),
    missing: (values) =>
      firstProblem(items, values, deciding) ?? (way && approvers.length === 0 && ['signList', '请选择审批人']),
    save: (values) => {
      const filled = { isUrgent: IsUrgent, FlowJson: flowJsonOf(items, values) };
      if (isEdit) return updateFlow({ InitFlowID: initFlowID, ...filled });
      if (!way) return void toApprovers(values);
      const { ApproveId, ControlId } = way.first;
      return startFlow({
        entity: { FlowId, ...filled },
        signList: [{ ApproveId, ControllId: ControlId, UserIds: approvers.map(({ value }) => value).join(',') }],
        OldInitiatedId: initFlowID,
      });
    },
    waiting: isEdit ? undefined : '正在发送，请稍后',
    done: isEdit ? '更新成功' : '发送成功',
    stays: true,
    saved: onSent,
    unsure: reload,
    onClose,
  });

  return (
    <FormPage
      form={{ ...form, cancel: way ? () => setWay(undefined) : form.cancel }}
      title="写流程"
      action={isEdit ? '更新' : '发送'}
      disabled={finding}
      step={way ? 2 : 1}
    >
      {way ? (
        <>
          <FieldGroup>
            <ApproverField
              title={way.first.ControlName}
              step={way.people}
              staff={staff}
              picked={picked}
              onChange={setPicked}
              error={form.errorOf('signList')}
            />
          </FieldGroup>
          {way.later.length > 0 && (
            <FieldGroup>
              {way.later.map(({ ControlId, ControlName }) => (
                <FormField
                  key={ControlId}
                  type="text"
                  textTitle={ControlName}
                  placeholderText="后续步骤，现在无需选择"
                />
              ))}
            </FieldGroup>
          )}
        </>
      ) : (
        <FieldGroup>
          {items.map((item) => (
            <FlowField
              key={item.field}
              item={item}
              value={form.values[item.field]}
              error={form.errorOf(item.field)}
              hold={form.hold}
              onChange={(value) => form.set(changesOf(items, item, value))}
            />
          ))}
        </FieldGroup>
      )}
    </FormPage>
  );
}
