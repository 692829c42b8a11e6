import { StyleSheet, Text } from 'react-native';
import { FactLine, Page, RadioGroup } from '@/common/controls';
import { Overlay } from '@/common/dialog';
import { FieldGroup, FormField, FormPage, labelOf, type PickerOption, type WheelProps } from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, space } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { sexName } from '@/core/utils/codes';
import { sameValue } from '@/core/utils/values';
import { LinedCard } from '../cardParts';
import { StudentCard } from '../StudentCard';
import { PayDateField, PaymentFields } from './PaymentFields';
import { isId } from './requests';
import { useSignupPayment } from './useSignupPayment';

/** Signs a student up for a course together with the payment, or edits such a payment. */
export function StudentSignupPay({ params }: ScreenProps<'studentSignupPay'>) {
  const { currentDataModel: record, isNewStudent, isFromSearch } = params;
  const payment = useSignupPayment(params);
  const { form, isEdit } = payment;
  const { values, errorOf } = form;
  const student = record.StudentInfo ?? {};
  const isSettled = (isEdit || isId(record.TeachClassID)) && !sameValue(record.IsInClass, 1);
  const color = isSettled ? QKColors.default : undefined;
  // One that has ended can't be saved, so a chosen class can be removed again. A member of a class then stays in that.
  const noChoice = { value: '', label: isId(record.TeachClassID) ? record.TeachClassName : '待分班' };
  const isRemovable = values.wantedClass && !payment.classes.some(({ value }) => sameValue(value, record.TeachClassID));
  const classField = !isEdit && (
    <WheelField
      textTitle="班级"
      options={isRemovable ? [...payment.classes, noChoice] : payment.classes}
      chosen={payment.chosenClass ?? (record.TeachClassName ? { label: record.TeachClassName } : undefined)}
      extraColor={color}
      error={errorOf('pickedClass')}
      onPick={(picked) => payment.pickClass(picked?.value ? picked : undefined)}
    />
  );
  return (
    <FormPage form={form} title="保存">
      {isNewStudent || isFromSearch ? (
        <LinedCard title="学员信息">
          <FactLine label="姓名：" value={student.RealName} />
          <FactLine label="性别：" value={sexName(student.Sex)} />
          {!isFromSearch && <FactLine label="年级：" value={student.GradeName || '-'} />}
          <FactLine label="电话：" value={student.ContactTelephone} />
        </LinedCard>
      ) : (
        <StudentCard record={record} />
      )}
      <FieldGroup>
        <WheelField
          isNeed
          textTitle="校区"
          options={payment.campuses}
          chosen={values.campus}
          extraColor={color}
          error={errorOf('campus')}
          onPick={payment.pickCampus}
        />
        <PayDateField form={form} color={color} onPick={payment.pickDate} />
        <WheelField
          isNeed
          textTitle="学期"
          options={payment.terms}
          chosen={values.term}
          extraColor={color}
          error={errorOf('term')}
          onPick={payment.pickTerm}
        />
        <FormField
          type="pickerView"
          isNeed
          textTitle="报名课程"
          placeholderText="请选择课程"
          data={payment.courses}
          value={values.course}
          error={errorOf('course')}
          onChange={payment.pickCourse}
        />
      </FieldGroup>
      <PaymentFields
        form={form}
        activities={payment.activities}
        keepsTicks={payment.keepsTicks}
        classField={classField}
      />
      {payment.termsToAsk && (
        <TermChoice
          date={values.date}
          terms={payment.termsToAsk}
          onPick={payment.pickTerm}
          onCancel={payment.leaveTerm}
        />
      )}
    </FormPage>
  );
}

interface WheelFieldProps extends Omit<WheelProps, 'type'> {
  options: readonly PickerOption[];
  /** Shown with its own label, even if it isn't one of the options. */
  chosen?: PickerOption;
  onPick: (picked?: PickerOption) => void;
}

const WheelField = ({ options, chosen, onPick, ...field }: WheelFieldProps) => (
  <FormField
    {...field}
    type="selectPicker"
    placeholderText={field.textTitle}
    data={options}
    value={chosen ? [chosen.value ?? ''] : []}
    extra={labelOf(chosen)}
    onOk={([picked]) => onPick(options.find(({ value }) => value === picked))}
  />
);

interface TermChoiceProps {
  date: string;
  terms: readonly PickerOption[];
  onPick: (term?: PickerOption) => void;
  onCancel: () => void;
}

const TermChoice = ({ date, terms, onPick, onCancel }: TermChoiceProps) => (
  <Overlay from="full" label="请选择学期" onClose={onCancel}>
    <Page
      scroll
      bar={<ScreenBar title="请选择学期" left={<BarButton title={QKI18n.get('Cancel')} onPress={onCancel} />} />}
    >
      <Text style={styles.question}>{`您选择的交费日期 ${date} 与下面列表学期时间段重叠，请选择学期。`}</Text>
      <LinedCard>
        <RadioGroup
          label="学期"
          options={terms}
          style={styles.terms}
          onChange={(picked) => onPick(terms.find(({ value }) => value === picked))}
        />
      </LinedCard>
    </Page>
  </Overlay>
);

const styles = StyleSheet.create({
  question: { paddingHorizontal: space.xs, fontSize: 14, lineHeight: 22, color: QKColors.default },
  terms: { flexDirection: 'column', alignItems: 'stretch', flexWrap: 'nowrap', gap: space.s },
});
