/*
 * Edits an existing lesson in a form that starts with the lesson's current values, and offers its
 * deletion below the fields. Class and campus are shown but locked; teacher, room, day and time
 * can change. Saving and deleting are two separate flows, each with its own question, and both end
 * in `onChanged`. That also happens when the response was lost, because the server may have
 * carried out the request.
 */
import { slotLabels } from '@/common/classes';
import { QKButton } from '@/common/controls';
import {
  ChoiceField,
  FieldFrame,
  FieldGroup,
  FormField,
  FormPage,
  type PickerOption,
  pickDate,
  useForm,
  ValueLine,
} from '@/common/form';
import { useSave } from '@/common/hooks';
import { useTimeSlots } from '@/common/school';
import { classScheduleDelete, classScheduleSave } from '@/core/actions/teachClass';
import { QKI18n } from '@/core/text';
import { addDate, converWeek, serverDate } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';
import type { ScheduleOptions, ScheduleRow } from './scheduleRows';

/**
 * The class list is left out because a lesson can't be moved to another class here.
 */
interface Props extends Omit<ScheduleOptions, 'all_class_list'> {
  row: ScheduleRow;
  /** Called when the lesson was saved or deleted, or when the response to that was lost. */
  onChanged: () => void;
  onClose: () => void;
}

/**
 * Without an id there is no choice at all, even if a name is known. The check for missing fields
 * then asks the user to pick one.
 */
const chosen = (value?: string, label?: string): PickerOption | undefined => (value ? { value, label } : undefined);

/** Moves a lesson to another classroom, teacher, day or time, or deletes it. */
export function ScheduleEditForm({ row, all_room_list, all_teacher_list, onChanged, onClose }: Props) {
  // The defaults let the form render for a row without `class_schedule`. The class check below
  // then keeps it from being saved.
  const { TeachScheduleID = '', TeachClassID = '', TeachClassRoomID, TeacherID } = row.class_schedule ?? {};
  const { slots } = useTimeSlots();
  const form = useForm({
    start: {
      teacher: chosen(TeacherID, row.teacher_name),
      room: chosen(TeachClassRoomID, row.room_name),
      day: row.BeginTime?.split(' ')[0] ?? '',
      // The lesson's current times, which may not match any slot.
      time: row.BeginTimeStr ? `${row.BeginTimeStr}~${row.EndTimeStr}` : '',
    },
    // The first check that fails decides the message. A pair also names the field that shows the
    // error; the class has only a text, since the user can't correct it in this form.
    missing: ({ teacher, room, day, time }) =>
      (!TeachClassID && '请选择班级') ||
      (!room && ['room', '请选择教室']) ||
      (!teacher && ['teacher', '请选择教师']) ||
      (!day && ['day', '请选择上课日期']) ||
      (!time && ['time', '请选择上课时间']),
    question: () => ({ message: '保存修改，将覆盖之前的信息，确认保存吗？' }),
    save: ({ teacher, room, day, time }) => {
      // `08:00~09:30` gives the start 08:00 and the end 09:30. Both are joined to the same day, so
      // a lesson can't run past midnight.
      const [start, end] = time.split('~');
      return classScheduleSave({
        TeachScheduleID,
        TeachClassID,
        TeachClassRoomID: String(room?.value),
        TeacherID: String(teacher?.value),
        BeginTime: `${day} ${start}`,
        EndTime: `${day} ${end}`,
        Periods: 1,
      });
    },
    done: '保存成功',
    failed: '调用失败',
    saved: onChanged,
    unsure: onChanged,
    onClose,
  });
  // Deletion doesn't pass through the form's checks, so a lesson can be deleted while fields are
  // empty or changed.
  const removal = useSave({
    question: () => ({ title: '是否删除此排课?', message: '点击确认删除此排课!否则点击取消！', destructive: true }),
    isDeletion: true,
    save: () => classScheduleDelete(TeachScheduleID),
    done: '删除成功',
    failed: '调用失败',
    // The edited values no longer matter once the lesson is gone, so the form is given up before
    // it is closed. `onChanged` comes last because it leaves the whole screen.
    saved: () => {
      form.giveUp();
      onClose();
      onChanged();
    },
    unsure: onChanged,
  });
  const { values, set, errorOf } = form;

  // `take` serves twice. While the wheel turns it writes the day into the form and returns the
  // weekday for the picker; afterwards it takes the date that the picker resolves to, which covers
  // a confirmation without any turning.
  const pickDay = async () => {
    const take = (date: Date) => {
      set({ day: addDate(date, 0) });
      return converWeek(date.getDay());
    };
    const date = await pickDate({ title: '上课日期', value: serverDate(values.day), onTurn: take });
    if (date) take(date);
  };
  // The value is the label without spaces: `08:00 ~ 09:30` becomes `08:00~09:30`. This is the
  // notation of the form's starting time, so the current time can match a slot, and splitting at
  // `~` leaves no stray spaces.
  const times = slotLabels(slots, row.school_type).map((label) => ({ label, value: label.replaceAll(' ', '') }));

  return (
    <FormPage form={form} title={`${QKI18n.get('Edit')}排课`}>
      <FieldGroup>
        <FieldFrame title="班级">
          <ValueLine disabled text={row.class_name ?? ''} isPlaceholder={false} />
        </FieldFrame>
        <FieldFrame title="校区">
          <ValueLine disabled text={row.school_name ?? ''} isPlaceholder={false} />
        </FieldFrame>
      </FieldGroup>
      <FieldGroup>
        <ChoiceField
          isNeed
          showSearch
          title="主讲教师"
          data={all_teacher_list}
          value={values.teacher}
          error={errorOf('teacher')}
          onChange={(teacher) => set({ teacher })}
        />
        <ChoiceField
          isNeed
          showSearch
          title="所在教室"
          data={all_room_list.filter(({ school_id }) => !row.school_id || sameValue(school_id, row.school_id))}
          value={values.room}
          error={errorOf('room')}
          onChange={(room) => set({ room })}
        />
        <FieldFrame title="上课日期" required message={errorOf('day')}>
          <ValueLine
            name="上课日期"
            text={values.day || '请选择上课日期'}
            isPlaceholder={!values.day}
            onPress={pickDay}
          />
        </FieldFrame>
        <FormField
          isNeed
          type="selectPicker"
          textTitle="上课时间段"
          placeholderText="请选择上课时间段"
          data={times}
          value={values.time}
          extra={values.time}
          error={errorOf('time')}
          onOk={([time]) => set({ time })}
        />
      </FieldGroup>
      <QKButton look="danger" caption="删除" onPress={removal.submit} />
    </FormPage>
  );
}
