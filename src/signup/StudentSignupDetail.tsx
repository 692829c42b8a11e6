import { Page, QKButton, StaleGuard, TimeLineEntry } from '@/common/controls';
import { isSure, send } from '@/common/dialog';
import { FINISHED, useSingleFlight } from '@/common/hooks';
import { useFollowedRow } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { PayRecordLines } from '@/common/students';
import { sameValue } from '@/core/utils/values';
import { LinedCard } from './cardParts';
import { deleteSignupPay } from './operations';
import type { ViewCallback } from './routes';
import { StudentCard } from './StudentCard';

/**
 * One payment, as the list has it. The screen closes after any change, because only the list can load the new data.
 */
export function StudentSignupDetail({ navigation, params }: ScreenProps<'studentSignupDetail'>) {
  const [record, state] = useFollowedRow(params.currentDataModel, params.list);
  const viewCallback: ViewCallback = (report) => {
    params.viewCallback?.(report);
    navigation.goBack();
  };
  const edit = () => {
    const added = { PayClassHour: { CourseLevels: record.CourseLevel }, StudentInfo: { StudentID: record.UserID } };
    const currentDataModel = { ...record, PayTypeValue: record.PayType, ...added };
    navigation.navigate('studentSignupPay', { isEditPay: true, currentDataModel, viewCallback });
  };
  const [remove] = useSingleFlight(async () => {
    if (
      !(await isSure({
        title: 'Please_confirm',
        message: 'Are_sure_delete',
        buttons: ['cancel', 'ok'],
        destructive: true,
      }))
    )
      return;
    const payment = { payInfoId: record.PayInfoID, teachClassID: record.TeachClassID, studentID: record.StudentID };
    const { ok, unanswered } = await send(deleteSignupPay(payment), { done: '删除交费记录成功！' });
    // Without a response only the list shows whether the payment was deleted.
    if (!ok && !unanswered) return;
    viewCallback({ is_changed: true });
    return FINISHED;
  });
  const actions = sameValue(record.isEdit, 1) && (
    <StaleGuard of={state}>
      <QKButton caption="编辑" onPress={edit} />
      <QKButton caption="删除" look="danger" onPress={remove} />
    </StaleGuard>
  );
  return (
    <Page scroll foot={actions}>
      <StudentCard record={record} />
      <LinedCard>
        <TimeLineEntry last>
          <PayRecordLines record={record} date={record.SignPayDate} />
        </TimeLineEntry>
      </LinedCard>
    </Page>
  );
}
