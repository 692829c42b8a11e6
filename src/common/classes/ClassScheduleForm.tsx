/*
 * Collects a class, its room and teacher, a first date, weekly time slots and a number of lessons,
 * and saves them as a class schedule. Choosing a class drives the rest: it fills in room and
 * teacher, narrows the rooms to its school and decides which time slots the wheel offers.
 * `useForm` holds the values, while `firstLessons` turns date and slots into the lists that are
 * sent. Given `viewCallback`, the form reports to the screen below it.
 */
import { useState } from 'react';
import { toastShort } from '@/common/dialog';
import {
  ChoiceField,
  FieldFrame,
  FieldGroup,
  FormField,
  FormPage,
  type PickerOption,
  type Problem,
  pickDate,
  useForm,
  useSheet,
  ValueLine,
  WheelSheet,
} from '@/common/form';
import { useTimeSlots } from '@/common/school';
import { classScheduleSave, type TeachClassInfo } from '@/core/actions/teachClass';
import { QKI18n } from '@/core/text';
import { isValidInteger } from '@/core/utils/checks';
import { converWeek, dayText } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';
import { firstLessons, slotLabels, type WeeklySlot, weekdays, weeklySlot } from './lessonTimes';
import { WeeklySlots } from './WeeklySlots';

export interface ClassChoice {
  value: string;
  label: string;
  info: TeachClassInfo;
}

interface Props {
  /** The text key that begins the title, such as "Create". */
  editMode: string;
  /** The class that is selected at first. */
  currentDataModel?: Partial<TeachClassInfo>;
  all_class_list: ClassChoice[];
  all_room_list: PickerOption[];
  all_teacher_list: PickerOption[];
  /**
   * Set when the form is opened as a page over a screen: called with `is_changed` after a save, and without a report
   * when the form closes.
   */
  viewCallback?: (report?: { is_changed: boolean }) => void;
}

interface Values extends Place {
  beginDate?: Date;
  weekList: WeeklySlot[];
  /**
   * Kept as typed text. `missing` doesn't check it; the page is disabled instead while it is no
   * valid integer.
   */
  periods: string;
}

/**
 * Returns the first problem only, in this order. The first four name their field, so that
 * `errorOf` can show the text there; the one for the slots is a bare message.
 */
function missing({ classInfo, roomInfo, teacherInfo, beginDate, weekList }: Values): Problem<Values> | undefined {
  if (!classInfo) return ['classInfo', '请选择班级'];
  if (!roomInfo) return ['roomInfo', '请选择教室'];
  if (!teacherInfo) return ['teacherInfo', '请选择主讲教师'];
  if (!beginDate) return ['beginDate', '请选择第一节课日期'];
  if (!weekList.length) return '请选择上课时间段';
}

/** The form for a class's weekly lessons, as a screen or as a page over one. Render it only while it is open. */
export function ClassScheduleForm(props: Props) {
  const { editMode, currentDataModel, all_class_list, all_room_list, all_teacher_list, viewCallback } = props;
  const changed = () => viewCallback?.({ is_changed: true });
  const form = useForm<Values>({
    start: () => {
      // An id that isn't in the list leaves class, room and teacher unset, as does no id at all.
      const opened =
        currentDataModel?.class_id && all_class_list.find(({ value }) => value === currentDataModel.class_id);
      return { ...(opened && placeOf(opened)), weekList: [], periods: '' };
    },
    missing,
    // Relies on `missing` having found nothing: `beginDate!` would otherwise pass undefined on,
    // and `String(undefined)` would send the word "undefined" as an id.
    save: (values) =>
      classScheduleSave({
        TeachClassID: String(values.classInfo?.value),
        TeachClassRoomID: String(values.roomInfo?.value),
        TeacherID: String(values.teacherInfo?.value),
        Periods: values.periods,
        ...firstLessons(values.beginDate!, values.weekList),
      }),
    done: '保存成功',
    failed: '调用失败',
    saved: changed,
    unsure: changed,
    stays: Boolean(viewCallback),
    onClose: viewCallback && (() => viewCallback()),
  });
  const { set, errorOf } = form;
  const { classInfo, roomInfo, teacherInfo, beginDate, weekList, periods } = form.values;
  // Holds the error back until the field is left, so that it doesn't appear while typing; an empty
  // field shows none.
  const [leftPeriods, setLeftPeriods] = useState(false);
  const { slots } = useTimeSlots();
  const counts = isValidInteger(periods);

  // Adds nothing unless both columns have an answer. "周三" and "08:00~09:00" become a slot with
  // week "周三", start "08:00" and end "09:00"; the updater form appends to the current list, not to
  // that of an earlier render.
  const slotPicker = useSheet('上课时间段', ([week, slot]) => {
    if (week && slot)
      set((old) => ({ weekList: [...old.weekList, weeklySlot(String(week.value), String(slot.value))] }));
  });
  // The class has to come first, since its `school_type` selects the time slots; without one the
  // second column of the wheel is empty.
  const addSlot = () => (classInfo ? slotPicker.open() : toastShort('请先选课程班'));
  const slotColumns = [weekdays, slotLabels(slots, classInfo?.info.school_type)].map((column) =>
    column.map((label) => ({ value: label, label })),
  );

  const pickBeginDate = async () => {
    // Stores the date as soon as the picker reports a turn, so the form can change before the
    // answer comes. `getDay` counts from 0 for Sunday, and the result of `converWeek` goes back to
    // the picker.
    const turned = (date: Date) => {
      set({ beginDate: date });
      return converWeek(date.getDay());
    };
    const date = await pickDate({ title: '第一节课日期', value: beginDate, onTurn: turned });
    if (date) set({ beginDate: date });
  };

  // Without a class all rooms are offered. This narrows only the choices; the selected room is
  // replaced through `placeOf` when the class changes.
  const rooms = all_room_list.filter(
    ({ school_id }) => !classInfo || sameValue(school_id, classInfo.info.teach_class.SchoolID),
  );

  return (
    <FormPage form={form} title={viewCallback && `${QKI18n.get(editMode)}排课`} disabled={!counts}>
      <FieldGroup>
        <ChoiceField
          isNeed
          showSearch
          title="班级"
          data={all_class_list}
          value={classInfo}
          error={errorOf('classInfo')}
          onChange={(choice) => set(placeOf(choice))}
        />
        <WeeklySlots
          slots={weekList}
          onAdd={addSlot}
          onRemove={(index) => set({ weekList: weekList.filter((_, at) => at !== index) })}
        />
        {slotPicker.draw(<WheelSheet title="上课时间段" data={slotColumns} onAnswer={slotPicker.answer} />)}
      </FieldGroup>
      <FieldGroup>
        <ChoiceField
          isNeed
          showSearch
          title="所在教室"
          placeholderText="请选择教室"
          data={rooms}
          value={roomInfo}
          error={errorOf('roomInfo')}
          onChange={(room) => set({ roomInfo: room })}
        />
        <ChoiceField
          isNeed
          showSearch
          title="主讲教师"
          data={all_teacher_list}
          value={teacherInfo}
          error={errorOf('teacherInfo')}
          onChange={(teacher) => set({ teacherInfo: teacher })}
        />
      </FieldGroup>
      <FieldGroup>
        <FieldFrame title="第一节课日期" required message={errorOf('beginDate')}>
          <ValueLine
            name="第一节课日期"
            text={dayText(beginDate) || '请选择第一节课日期'}
            isPlaceholder={!beginDate}
            onPress={pickBeginDate}
          />
        </FieldFrame>
        <FormField
          isNeed
          textTitle="上课次数"
          placeholderText="请输入上课次数"
          keyboardType="number-pad"
          maxLength={11}
          {...form.text('periods')}
          onFocus={() => setLeftPeriods(false)}
          onBlur={() => setLeftPeriods(true)}
          error={leftPeriods && periods && !counts ? QKI18n.get('Periods_error') : ''}
        />
      </FieldGroup>
    </FormPage>
  );
}

interface Place {
  classInfo?: ClassChoice;
  roomInfo?: PickerOption;
  teacherInfo?: PickerOption;
}

/** The classroom and the teacher that the class has already. */
function placeOf(classInfo: ClassChoice): Place {
  // A missing name gives an explicit undefined and not an absent key, so that choosing another
  // class clears the former room or teacher instead of leaving it.
  const { teach_class, room_name, teacher_name } = classInfo.info;
  return {
    classInfo,
    roomInfo: room_name ? { value: teach_class.TeachClassRoomID, label: room_name } : undefined,
    teacherInfo: teacher_name ? { value: teach_class.TeacherID, label: teacher_name } : undefined,
  };
}
