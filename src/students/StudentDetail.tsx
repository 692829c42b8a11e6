import { Page, RenderCopyTelButton } from '@/common/controls';
import { FailedFooter } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { PersonHead } from '@/common/people';
import { Facts } from '@/common/record';
import { nameOf, type StoredStudent } from '@/common/students';
import { EditStudent } from './EditStudent';
import { titleIn, useEntries, useWholeStudent } from './studentData';

/** One student's main data. */
export function StudentDetail({ navigation, params }: ScreenProps<'studentDetail'>) {
  const { currentDataModel: given, isNotToEdit, viewCallback } = params;
  const Grade = useEntries('Grade', params.Grade);
  const Kinship = useEntries('Kinship');
  // A student found by a search has only some of the data, so the rest is loaded.
  const { data: loaded, ...state } = useWholeStudent(given.user ? undefined : given.student?.StudentID);
  const whole: StoredStudent | undefined = given.user ? given : loaded;
  const shown = whole ?? given;
  const { student = {}, user = {} } = shown;
  const phone = student.ContactTelephone;
  // "暂无" would say that nothing is stored.
  const unknown = whole || !(state.loading || state.failed) ? undefined : state.failed ? '未能加载' : '加载中...';

  return (
    <Page scroll>
      <PersonHead
        name={nameOf(shown)}
        picture={user.icon}
        gender={Number(user.gender ?? student.Sex ?? 2)}
        label="学号"
        account={student.StudentNo || unknown || ''}
        more={[`生日：${user.birthday || unknown || ''}`]}
      />
      {state.failed && <FailedFooter text="部分资料未能加载，点击重新加载" onPress={state.reload} />}
      <Facts
        facts={[
          ['身份证号', student.CardNum || (whole?.isPartial ? '未能加载' : unknown)],
          ['学校', student.SchoolName || unknown],
          ['年级', titleIn(Grade, student.Grade) || unknown],
          ['联系电话', phone, () => phone && RenderCopyTelButton(phone)],
          ['亲属关系', titleIn(Kinship, student.Kinship) || unknown],
          ['亲属姓名', student.ContactPerson || unknown],
          ['紧急电话', student.EmergencyTelephone || unknown],
          ['备注', student.Remark || unknown],
        ]}
      />
      {!isNotToEdit && (
        <EditStudent
          student={whole}
          state={state}
          Grade={Grade}
          onChanged={() => {
            viewCallback?.({ is_changed: true });
            navigation.goBack();
          }}
        />
      )}
    </Page>
  );
}
