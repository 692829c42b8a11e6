/*
 * Lists the fields of one consult as labels and values, for reading only. It loads nothing and
 * shows the consult passed in the navigation parameters, so it is as current as the detail screen
 * was when it opened this one.
 */
import { StyleSheet, View } from 'react-native';
import { LabelValueField, Page } from '@/common/controls';
import { FieldGroup } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { space } from '@/common/theme';
import { courseNames } from './consult';

/** Everything a consult contains about the student and the family. */
export function SignupStudentDetail({ params: { currentDataModel: detail } }: ScreenProps<'signupStudentDetail'>) {
  // The phone number is read from `Telephone`, while the card reads `MobilePhone`; the edit form
  // fills both with the same number. The date is shown as it is stored, without the formatting
  // that the card applies.
  return (
    <Page scroll>
      <FieldGroup>
        <View style={styles.fields}>
          <LabelValueField label="咨询校区" value={detail._SchoolName} multine />
          <LabelValueField label="咨询日期" value={detail.SignupDate} />
          <LabelValueField label="学员姓名" value={detail.RealName} />
          <LabelValueField label="性别" value={detail.SexName} />
          <LabelValueField label="出生日期" value={detail.BirthDay} />
          <LabelValueField label="意向课程" value={courseNames(detail)} />
          <LabelValueField label="咨询类型" value={detail.PurposeSourceName} />
          <LabelValueField label="咨询家长" value={detail.ContactPerson} />
          <LabelValueField label="联系电话" value={detail.Telephone} />
          <LabelValueField label="紧急电话" value={detail.EmergencyTelephone} />
          <LabelValueField label="备注" value={detail.Remark} />
        </View>
      </FieldGroup>
    </Page>
  );
}

const styles = StyleSheet.create({ fields: { paddingLeft: space.s } });
