import { Page, RenderCopyTelButton } from '@/common/controls';
import type { ScreenProps } from '@/common/navigation';
import { Facts } from '@/common/record';
import { nameOf, type StoredStudent } from '@/common/students';
import { EditStudent } from '../EditStudent';
import { titleIn, useEntries, useWholeStudent } from '../studentData';

/** A student's whole profile. It shows the data that the archive passed until it has loaded the latest. */
export function StudentArchiveMoreDetail({ navigation, params }: ScreenProps<'studentArchiveMoreDetail'>) {
  const { currentDataModel: given, onInfo, viewCallback } = params;
  const opened: StoredStudent = given.Student ? { student: given.Student, user: given.Student.user } : given;
  const Grade = useEntries('Grade', params.Grade);
  const Kinship = useEntries('Kinship', params.Kinship);
  const { data: loaded, ...state } = useWholeStudent(opened.student?.StudentID);
  const shown: StoredStudent = loaded ?? opened;
  const { student = {}, user = {} } = shown;
  const phone = student.ContactTelephone;

  return (
    <Page scroll>
      <Facts
        facts={[
          ['学员姓名', user.name ?? nameOf(shown)],
          ['性别', ['0', '1'].includes(String(user.gender)) ? '男' : '女'],
          ['学号', student.StudentNo],
          ['就读学校', student.SchoolName],
          ['年级', titleIn(Grade, student.Grade)],
          ['出生日期', user.birthday],
          ['联系电话', phone, () => phone && RenderCopyTelButton(phone)],
          ['亲属关系', titleIn(Kinship, student.Kinship)],
          ['联系家长', student.ContactPerson],
          ['紧急电话', student.EmergencyTelephone],
          ['家庭住址', student.ContactAddress],
          ['备注', student.Remark],
        ]}
      />
      <EditStudent
        // The data that the archive passed may be older than the last save, so only freshly loaded data can be edited.
        student={loaded}
        state={state}
        Grade={Grade}
        onChanged={(saved) => {
          if (!saved) return viewCallback?.({ is_changed: true });
          onInfo?.();
          navigation.goBack();
        }}
      />
    </Page>
  );
}
