import { useSelector, useStore } from 'react-redux';
import { FieldGroup, FormField, FormPage, useForm } from '@/common/form';
import { useNavigation } from '@/common/navigation';
import type { Colleague } from '@/common/people';
import { ex_SaveTransfer, ex_SearchMyExamineApplyList_wait_Reset, type Transfer } from '@/core/actions/approvals';
import type { UploadedFile } from '@/core/media';
import type { RootState } from '@/core/store';
import type { TransferEntry } from '@/core/store/ex';
import type { DecisionParams } from '../routes';
import { PENDING } from './codes';
import { HandlerField, PicturesField, storedPictures } from './fields';
import { ReturneeField } from './ReturneeField';

interface Values {
  opinion: string;
  photos: UploadedFile[];
  approver?: Colleague;
  returnee?: TransferEntry;
}

const TRANSFER = 3;
const RETURN = 4;

/** Saves the user's decision in their own pending approval step. */
function DecisionForm({ Status, opinionTitle }: { Status: Transfer['Status']; opinionTitle: string }) {
  const navigation = useNavigation();
  const { dataModel, go_back_key, onTouchCallBack, reduceMsgUnRead, reload } = navigation.state
    .params as DecisionParams;
  const { TransferList = [] } = dataModel;
  const store = useStore<RootState>();
  const me = useSelector((state: RootState) => state.user.userInfo?.uid);
  const pending = TransferList.find((entry) => entry.Status === PENDING && entry.OperationUserID === me);

  const takeFromWaiting = () => {
    const { data_list, data_list_total, pageIndex = 1 } = store.getState().ex.ex_Myexamineapplylist_Wait;
    const rest = data_list.filter(({ ApplyID }) => ApplyID !== dataModel.ApplyID);
    store.dispatch(ex_SearchMyExamineApplyList_wait_Reset(rest, data_list_total, pageIndex));
  };
  /** The decision may be saved though its response was lost, or somebody else has decided. */
  const reloadAll = () => {
    reload?.();
    onTouchCallBack?.();
    reduceMsgUnRead?.();
  };
  const form = useForm<Values>({
    start: { opinion: '', photos: [] },
    missing: ({ approver, returnee }) => {
      if (Status === TRANSFER && !approver) return ['approver', '请选择审批人'];
      if (Status === RETURN && !returnee) return ['returnee', '请选择退回人'];
      return !pending && '该申请当前无需您审批';
    },
    save: ({ opinion, photos, approver, returnee }) =>
      pending &&
      ex_SaveTransfer({
        OperationInfo: opinion,
        TransferID: pending.TransferID,
        Status,
        ApplyID: pending.ApplyID,
        TransferFiles: storedPictures(photos),
        OperationUserID: approver?.value ?? returnee?.OperationUserID,
      }),
    stays: true,
    saved: () => {
      onTouchCallBack?.();
      navigation.goBack(go_back_key);
      takeFromWaiting();
      reduceMsgUnRead?.();
    },
    refused: ({ unanswered }) => unanswered || reloadAll(),
    unsure: reloadAll,
  });
  const { values, set, errorOf } = form;
  return (
    <FormPage form={form} action="提交" atFoot>
      <FieldGroup>
        <FormField
          type="textArea"
          textTitle={opinionTitle}
          placeholderText={`请输入${opinionTitle}…`}
          {...form.text('opinion')}
        />
        <PicturesField photos={values.photos} onChange={(photos) => set({ photos })} hold={form.hold} />
      </FieldGroup>
      {Status === TRANSFER && (
        <FieldGroup>
          <HandlerField
            value={values.approver}
            onChange={(approver) => set({ approver })}
            error={errorOf('approver')}
          />
        </FieldGroup>
      )}
      {Status === RETURN && (
        <FieldGroup>
          <ReturneeField
            trail={TransferList}
            value={values.returnee}
            onChange={(returnee) => set({ returnee })}
            error={errorOf('returnee')}
          />
        </FieldGroup>
      )}
    </FormPage>
  );
}

export const AgreeCreate = () => <DecisionForm Status={5} opinionTitle="通过备注" />;
export const RefuseCreate = () => <DecisionForm Status={6} opinionTitle="拒绝原因" />;
export const TransferCreate = () => <DecisionForm Status={TRANSFER} opinionTitle="转审备注" />;
export const ReturnCreate = () => <DecisionForm Status={RETURN} opinionTitle="退回原因" />;
