/*
 * Collects the conditions for a search of lessons in a full-screen overlay: class, teacher, room
 * and a range of days. The fields are local state and reach the caller only on submit; cancelling
 * drops them. The form doesn't close itself after a submit, so the caller has to do that in
 * `search`.
 */
import { useState } from 'react';
import { Page, QKButton } from '@/common/controls';
import { Overlay } from '@/common/dialog';
import { ChoiceField, FieldGroup, FormField, type PickerOption } from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import { QKI18n } from '@/core/text';
import { addDate } from '@/core/utils/dates';
import type { ScheduleOptions } from './scheduleRows';

export interface ScheduleSearch {
  BeginTimeStart?: string;
  /** The day after the last one that is searched. */
  BeginTimeEnd?: string;
  /**
   * This and the next two are undefined if the user picked nothing, whereas the two dates are
   * filled on each submit.
   */
  TeachClassID?: PickerOption['value'];
  TeacherID?: PickerOption['value'];
  TeachClassRoomID?: PickerOption['value'];
}

interface Props extends ScheduleOptions {
  search: (search: ScheduleSearch) => void;
  onClose: () => void;
}

export function ScheduleSearchForm({ all_class_list, all_teacher_list, all_room_list, search, onClose }: Props) {
  const [classInfo, setClass] = useState<PickerOption>();
  const [teacherInfo, setTeacher] = useState<PickerOption>();
  const [roomInfo, setRoom] = useState<PickerOption>();
  // Created once when the form mounts, so later renders don't replace the day that the user chose.
  const [start, setStart] = useState(() => new Date());
  // Begins as the same day as `start`, so an untouched form searches today only. Afterwards the
  // two change independently.
  const [end, setEnd] = useState(start);
  const title = QKI18n.get('Search');
  // The end is sent one day later because it is exclusive. With both wheels on the 5th, the range
  // runs from the 5th to the 6th and covers exactly the 5th.
  const submit = () =>
    search({
      BeginTimeStart: addDate(start, 0),
      BeginTimeEnd: addDate(end, 1),
      TeachClassID: classInfo?.value,
      TeacherID: teacherInfo?.value,
      TeachClassRoomID: roomInfo?.value,
    });
  return (
    <Overlay from="full" label={title} onClose={onClose}>
      <Page
        scroll
        bar={<ScreenBar title={title} left={<BarButton title={QKI18n.get('Cancel')} onPress={onClose} />} />}
        foot={<QKButton caption={title} onPress={submit} />}
      >
        <FieldGroup>
          <ChoiceField<PickerOption>
            showSearch
            title="班级"
            data={all_class_list}
            value={classInfo}
            onChange={setClass}
          />
          <ChoiceField showSearch title="教师" data={all_teacher_list} value={teacherInfo} onChange={setTeacher} />
          <ChoiceField showSearch title="所在教室" data={all_room_list} value={roomInfo} onChange={setRoom} />
        </FieldGroup>
        <FieldGroup>
          <FormField type="dateWheelPicker" textTitle="开始时间" value={start} onOk={setStart} />
          <FormField type="dateWheelPicker" textTitle="结束时间" value={end} onOk={setEnd} />
        </FieldGroup>
      </Page>
    </Overlay>
  );
}
