import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { ChipGroup, IconCheckbox, RadioGroup } from '@/common/controls';
import { toastShort, toastSuccess } from '@/common/dialog';
import { FieldFrame, FieldGroup, type Form, FormField, FormPage, type Problem, useForm } from '@/common/form';
import { PhotoField } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import type { Colleague } from '@/common/people';
import { space } from '@/common/theme';
import type { UploadedFile } from '@/core/media';
import type { RootState } from '@/core/store';
import { EX_FILES, useStaffOptions } from '../useStaffOptions';
import { ApproverField, chosenApprovers } from './ApproverField';
import { returnToStep, signFlow } from './operations';
import { agreementOf, earlierSteps, type Turn, turnOf } from './signing';

interface Values {
  DetailInfo: string;
  photos: UploadedFile[];
  isBySideApprover: boolean;
  bySideUsers: Colleague[];
  nextStepUsers: Colleague[];
  backType?: string | number;
  /** The step to return the flow to; its `value` is the `ControlId`. */
  backStepInfo?: { label: string; value: string };
}

const phrases = ['同意', '已审核', '已备案', '已登记'].map((label) => ({ label, value: label }));
const TO_STEP = '2';
const targets = [
  { label: '申请人', value: '1' },
  { label: '审批步骤', value: TO_STEP },
];
const FIRST_STEP = '当前审批为第一步，请选择退回至申请人';

function ReturnFields({ form: { values, set, errorOf }, turn }: { form: Form<Values>; turn: Turn }) {
  const steps = earlierSteps(turn);
  const look = {
    textTitle: '审批步骤',
    placeholderText: '请选择退回至审批步骤',
    isNeed: true,
    error: errorOf('backStepInfo'),
  };
  return (
    <FieldGroup>
      <FieldFrame title="退回至" required message={errorOf('backType')}>
        <RadioGroup
          label="退回至"
          options={targets}
          value={values.backType}
          onChange={(backType) => set({ backType })}
        />
      </FieldFrame>
      {values.backType === TO_STEP &&
        (steps.length > 0 ? (
          <FormField
            {...look}
            type="selectPicker"
            data={steps}
            value={values.backStepInfo?.value}
            onOk={([chosen]) => set({ backStepInfo: steps.find(({ value }) => value === chosen) })}
          />
        ) : (
          <FormField {...look} type="text" hint={FIRST_STEP} onPress={() => toastShort(FIRST_STEP)} />
        ))}
    </FieldGroup>
  );
}

/** The form for the current approver: approve the flow and pass it on, or return it. */
export function CreateApprove({ params }: ScreenProps<'CreateApprove'>) {
  const {
    dataModel: { flowInfo },
    approveUsers,
    isApprove,
    nextStepInfo,
    loadSteps,
  } = params;
  const me = useSelector((state: RootState) => state.user.userInfo?.uid);
  const staff = useStaffOptions();
  const turn = turnOf(approveUsers, me, nextStepInfo);
  const next = nextStepInfo?.isLastStep
    ? undefined
    : approveUsers.find(({ index }) => index === nextStepInfo?.Approve?.ApproveId);
  const nextPeople = {
    type: next?.type,
    candidates: nextStepInfo?.data_list,
    preset: next?.defaultValue,
    applicantId: flowInfo.UserId,
  };

  const agreement = ({ isBySideApprover, bySideUsers, nextStepUsers }: Values) => {
    const people = isBySideApprover ? bySideUsers : chosenApprovers(nextPeople, staff, nextStepUsers);
    return turn && isApprove
      ? agreementOf(
          turn,
          people.map(({ value }) => value),
          isBySideApprover,
        )
      : {};
  };
  const missing = (values: Values): Problem<Values> | undefined => {
    if (!turn) return '该流程当前无需您审批';
    if (!values.DetailInfo) return ['DetailInfo', '请输入审批意见'];
    const { problem } = agreement(values);
    if (problem) return [values.isBySideApprover ? 'bySideUsers' : 'nextStepUsers', problem];
    if (!isApprove && !values.backType) return ['backType', '请选择退回至'];
    if (values.backType === TO_STEP && !values.backStepInfo)
      return ['backStepInfo', earlierSteps(turn).length > 0 ? '请选择退回至审批步骤' : FIRST_STEP];
  };

  const form = useForm<Values>({
    start: { DetailInfo: '', photos: [], isBySideApprover: false, bySideUsers: [], nextStepUsers: [] },
    missing,
    save: (values) => {
      const { DetailInfo, photos, backType, backStepInfo } = values;
      const Attachment = photos.map(({ fullUrl, name = '' }) => ({ RelativeUrl: fullUrl, FileName: name }));
      if (backType === TO_STEP && backStepInfo)
        return returnToStep({
          InitFlowID: flowInfo.InitFlowID,
          ControllId: backStepInfo.value,
          SignContent: DetailInfo,
          Attachment,
        });
      const { newSign } = agreement(values);
      return signFlow({
        signId: turn?.flowSignId,
        state: isApprove ? 1 : -1,
        signContent: DetailInfo,
        newSign,
        Attachment,
      });
    },
    stays: true,
    saved: (_, { backType }) => {
      toastSuccess(backType === TO_STEP ? '退回成功' : '审批成功');
      // Closes the detail together with this form, and reloads the lists and their counts.
      loadSteps(true);
    },
    // Somebody else may have decided.
    refused: ({ unanswered }) => unanswered || loadSteps(),
    unsure: () => loadSteps(),
  });
  const { values, set, errorOf } = form;

  return (
    <FormPage form={form} title={isApprove ? '同意' : '退回'} action="提交" atFoot>
      <FieldGroup>
        <FormField
          type="textArea"
          textTitle="审批意见"
          placeholderText="请输入审批意见…"
          isNeed
          {...form.text('DetailInfo')}
        />
        {isApprove && (
          <ChipGroup
            options={phrases}
            perRow={4}
            rule="fixed"
            chosen={phrases.filter(({ value }) => value === values.DetailInfo)}
            onChange={([phrase]) => set({ DetailInfo: phrase?.label })}
            style={styles.indented}
          />
        )}
        <PhotoField
          title="图片"
          photos={values.photos}
          onChange={(photos) => set({ photos })}
          target={EX_FILES}
          hold={form.hold}
        />
      </FieldGroup>
      {turn && !isApprove && <ReturnFields form={form} turn={turn} />}
      {isApprove && turn?.isNeedNextStepApprover && (
        <FieldGroup>
          <FieldFrame>
            <IconCheckbox
              label="根据情况可以选择并行审批人"
              checked={values.isBySideApprover}
              onChange={(isBySideApprover) => set({ isBySideApprover, bySideUsers: [] })}
            />
          </FieldFrame>
          {values.isBySideApprover && (
            <FormField
              type="pickerView"
              mode="MULTI"
              textTitle="并行审批人"
              placeholderText="请选择并行审批人"
              isNeed
              showSearch
              data={staff.offer()}
              value={values.bySideUsers}
              onChange={(bySideUsers: Colleague[]) => set({ bySideUsers })}
              error={errorOf('bySideUsers')}
            />
          )}
          {!values.isBySideApprover && next && (
            <ApproverField
              title={next.label}
              done={next.type === 1 ? 'Save' : 'OK'}
              step={nextPeople}
              staff={staff}
              picked={values.nextStepUsers}
              onChange={(nextStepUsers) => set({ nextStepUsers })}
              error={errorOf('nextStepUsers')}
            />
          )}
        </FieldGroup>
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({ indented: { marginLeft: space.m } });
