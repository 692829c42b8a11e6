import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Overlay, send, toastShort } from '@/common/dialog';
import {
  ChoiceField,
  FieldFrame,
  FieldGroup,
  FormField,
  FormScroll,
  type PickerOption,
  pickDate,
  pickFromWheel,
  ValueLine,
} from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import { mayDiscard, useSingleFlight } from '@/common/hooks';
import { useHeader } from '@/common/navigation';
import { useTimeSlots } from '@/common/school';
import { QKColors, space } from '@/common/theme';
import { classScheduleSave, type TeachClassInfo } from '@/core/actions/teachClass';
import { QKI18n } from '@/core/text';
import { isValidInteger } from '@/core/utils/checks';
import { converWeek, dateFormat } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';
import { firstLessons, slotLabels, type WeeklySlot, weekdays, weeklySlot } from './lessonTimes';
import { WeeklySlots } from './WeeklySlots';

export interface ClassChoice {
  value: string;
  label: string;
  info: TeachClassInfo;
}

interface Props {
  /** "Create": the text of this key begins the title. */
  editMode: string;
  /** The class that is chosen at first. */
  currentDataModel?: Partial<TeachClassInfo>;
  all_class_list: ClassChoice[];
  all_room_list: PickerOption[];
  all_teacher_list: PickerOption[];
  /** Told `is_changed` after a save, nothing when the user gives up. */
  viewCallback: (report?: { is_changed: boolean }) => void;
}

/** The weekly lessons of a class, in a page over the screen: draw it as long as it is open. */
export function ClassScheduleForm(props: Props) {
  const leave = useRef<() => void>(undefined);
  return (
    <Overlay from="full" label={QKI18n.get('排课')} onClose={() => leave.current?.()}>
      <ClassSchedulePage {...props} leave={leave} />
    </Overlay>
  );
}

/** The form itself; without `leave` it is a screen, and saves from the screen's header. */
export function ClassSchedulePage(props: Props & { leave?: { current?: () => void } }) {
  const { editMode, currentDataModel, all_class_list, all_room_list, all_teacher_list, viewCallback, leave } = props;
  const [chosen, setChosen] = useState(() => {
    const opened =
      currentDataModel?.class_id && all_class_list.find(({ value }) => value === currentDataModel.class_id);
    return opened ? placeOf(opened) : {};
  });
  const { classInfo, roomInfo, teacherInfo } = chosen;
  const [beginDate, setBeginDate] = useState<Date>();
  const [weekList, setWeekList] = useState<WeeklySlot[]>([]);
  const [periods, setPeriods] = useState('');
  const [leftPeriods, setLeftPeriods] = useState(false);
  const { slots, loadSlots } = useTimeSlots();
  const counts = isValidInteger(periods);

  const addSlot = async () => {
    if (!classInfo) return toastShort(QKI18n.get('请先选课程班'));
    const labels = slotLabels(slots ?? (await loadSlots()), classInfo.info.school_type);
    const columns = [weekdays, labels].map((column) => column.map((label) => ({ value: label, label })));
    const [week, slot] = (await pickFromWheel({ title: QKI18n.get('上课时间段'), data: columns })) ?? [];
    if (week && slot) setWeekList((old) => [...old, weeklySlot(String(week.value), String(slot.value))]);
  };

  const pickBeginDate = async () => {
    const turned = (date: Date) => {
      setBeginDate(date);
      return converWeek(date.getDay());
    };
    const date = await pickDate({ title: QKI18n.get('第一节课日期'), value: beginDate, onTurn: turned });
    if (date) setBeginDate(date);
  };

  const [save, saving] = useSingleFlight(async () => {
    const missing =
      (!classInfo && '请选择班级') ||
      (!roomInfo && '请选择教室') ||
      (!teacherInfo && '请选择主讲教师') ||
      (!beginDate && '请选择第一节课日期') ||
      (!weekList.length && '请选择上课时间段') ||
      (!counts && 'Periods_error');
    if (missing || !beginDate) return toastShort(QKI18n.get(missing || ''));
    const { ok } = await send(
      classScheduleSave({
        TeachClassID: String(classInfo?.value),
        TeachClassRoomID: String(roomInfo?.value),
        TeacherID: String(teacherInfo?.value),
        Periods: periods,
        ...firstLessons(beginDate, weekList),
      }),
      { done: '保存成功', failed: '调用失败' },
    );
    if (ok) viewCallback({ is_changed: true });
  });

  const [cancel] = useSingleFlight(async () => {
    const untouched = !beginDate && !weekList.length && !periods;
    if (untouched || (await mayDiscard())) viewCallback();
  });
  if (leave) leave.current = cancel;

  const saveButton = <BarButton title={QKI18n.get('Save')} disabled={!counts || saving} onPress={save} />;
  const rooms = classInfo
    ? all_room_list.filter(({ school_id }) => sameValue(school_id, classInfo.info.teach_class.SchoolID))
    : all_room_list;

  return (
    <View style={styles.page}>
      {leave ? (
        <ScreenBar
          title={`${QKI18n.get(editMode)}排课`}
          left={<BarButton title={QKI18n.get('Cancel')} onPress={cancel} />}
          right={saveButton}
        />
      ) : (
        <HeaderRight>{saveButton}</HeaderRight>
      )}
      <FormScroll contentContainerStyle={styles.content}>
        <FieldGroup>
          <ChoiceField
            isNeed
            showSearch
            title="班级"
            data={all_class_list}
            value={classInfo}
            onChange={(choice) => setChosen(placeOf(choice))}
          />
          <WeeklySlots
            slots={weekList}
            onAdd={addSlot}
            onRemove={(index) => setWeekList((old) => old.filter((_, at) => at !== index))}
          />
        </FieldGroup>
        <FieldGroup>
          <ChoiceField
            isNeed
            showSearch
            title="所在教室"
            placeholderText={QKI18n.get('请选择教室')}
            data={rooms}
            value={roomInfo}
            onChange={(room) => setChosen({ ...chosen, roomInfo: room })}
          />
          <ChoiceField
            isNeed
            showSearch
            title="主讲教师"
            data={all_teacher_list}
            value={teacherInfo}
            onChange={(teacher) => setChosen({ ...chosen, teacherInfo: teacher })}
          />
        </FieldGroup>
        <FieldGroup>
          <FieldFrame title={QKI18n.get('第一节课日期')} required>
            <ValueLine
              name={QKI18n.get('第一节课日期')}
              text={dateFormat(beginDate, 'yyyy-MM-dd') || QKI18n.get('请选择第一节课日期')}
              isPlaceholder={!beginDate}
              onPress={pickBeginDate}
            />
          </FieldFrame>
          <FormField
            isNeed
            textTitle={QKI18n.get('上课次数')}
            placeholderText={QKI18n.get('请输入上课次数')}
            keyboardType="number-pad"
            maxLength={11}
            value={periods}
            onChangeText={setPeriods}
            onFocus={() => setLeftPeriods(false)}
            onBlur={() => setLeftPeriods(true)}
            error={leftPeriods && periods && !counts ? QKI18n.get('Periods_error') : ''}
          />
        </FieldGroup>
      </FormScroll>
    </View>
  );
}

interface Place {
  classInfo?: ClassChoice;
  roomInfo?: PickerOption;
  teacherInfo?: PickerOption;
}

/** A class brings its own classroom and teacher. */
function placeOf(classInfo: ClassChoice): Place {
  const { teach_class, room_name, teacher_name } = classInfo.info;
  return {
    classInfo,
    roomInfo: room_name ? { value: teach_class.TeachClassRoomID, label: room_name } : undefined,
    teacherInfo: teacher_name ? { value: teach_class.TeacherID, label: teacher_name } : undefined,
  };
}

function HeaderRight({ children }: { children: React.ReactNode }) {
  useHeader({ headerRight: () => children });
  return null;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { padding: space.m, paddingBottom: 60, gap: space.m },
});
