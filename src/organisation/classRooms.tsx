import { anyStatus, enabledOrNot, RecordDetail, RecordIndex, recordKind, statusOf } from '@/common/record';
import type { School } from '@/core/actions/organisation';
import { classRoomDelete, classRoomListQuery, classRoomSave } from '@/core/actions/teach';
import { isValidInteger } from '@/core/utils/checks';

interface TeachClassRoom {
  TeachClassRoomID?: string;
  ClassRoomName: string;
  /** The number of seats. */
  ClassRoomSize: number | string;
  /** The opening hours, such as "08:30:00". No screen shows or edits them. */
  StartHour?: string;
  EndHour?: string;
  Status: number | string;
}

export interface ClassRoomRow {
  class_room: TeachClassRoom;
  /** The campus or kindergarten with this classroom. */
  school?: Pick<School, 'SchoolID' | 'SchoolName' | 'Type'>;
}

/** The server returns times with seconds, but only accepts hours and minutes. */
const withoutSeconds = (time = '') => (time.includes(':') ? time.split(':').slice(0, 2).join(':') : '');

export const classRoom = recordKind({
  noun: '教室',
  idOf: ({ class_room }: ClassRoomRow) => class_room?.TeachClassRoomID,
  load: classRoomListQuery,
  cleared: { Status: -1, SchoolID: '', ClassRoomName: '' },
  lists: {
    all_school_list: ({ school }) =>
      school && {
        value: school.SchoolID,
        label: `${school.SchoolName ?? ''}(${school.Type === 1 ? '校区' : '幼儿园'})`,
      },
  },
  iconsWait: true,
  words: { empty: '还没有添加教室哦~' },
  card: ({ class_room, school }) => ({
    title: class_room.ClassRoomName,
    beside: school?.SchoolName,
    status: statusOf(class_room.Status),
    facts: [['容纳人数', class_room.ClassRoomSize]],
  }),

  detail: 'classRoomDetail',
  facts: ({ class_room, school }) => [
    ['校区', school?.SchoolName],
    ['教室名称', class_room.ClassRoomName],
    ['容纳人数', class_room.ClassRoomSize],
    ['状态', statusOf(class_room.Status).text],
  ],

  search: {
    fields: [
      { name: 'SchoolID', label: '校区', type: 'pick', options: 'all_school_list', search: true },
      { name: 'ClassRoomName', label: '教室名称', max: 20 },
      { name: 'Status', label: '状态', type: 'radio', options: anyStatus },
    ],
    start: { SchoolID: '', ClassRoomName: '', Status: -1 },
  },

  form: {
    start: ({ class_room, school }: Partial<ClassRoomRow>) => ({
      SchoolID: school?.SchoolID,
      ClassRoomName: class_room?.ClassRoomName ?? '',
      ClassRoomSize: String(class_room?.ClassRoomSize ?? ''),
      Status: class_room?.TeachClassRoomID ? class_room.Status : 1,
    }),
    fields: [
      [
        {
          name: 'SchoolID',
          label: '校区',
          required: true,
          type: 'pick',
          options: 'all_school_list',
          search: true,
          known: ({ school }) => (school ? [{ value: school.SchoolID, label: school.SchoolName }] : []),
        },
        { name: 'ClassRoomName', label: '教室名称', max: 20, required: true },
        {
          name: 'ClassRoomSize',
          label: '容纳人数',
          max: 20,
          required: true,
          rule: isValidInteger,
          keyboard: 'number-pad',
        },
        { name: 'Status', label: '状态', type: 'radio', options: enabledOrNot },
      ],
    ],
    check: ({ SchoolID }) => !SchoolID && '请选择校区',
    checkLook: 'fail',
    save: (values, { class_room }) =>
      classRoomSave({
        ...values,
        StartHour: withoutSeconds(class_room?.StartHour),
        EndHour: withoutSeconds(class_room?.EndHour),
        TeachClassRoomID: class_room?.TeachClassRoomID,
      }),
    remove: ({ class_room }) => classRoomDelete(class_room.TeachClassRoomID!),
  },
});

export const ClassRoomIndex = () => <RecordIndex of={classRoom} />;
export const ClassRoomDetail = () => <RecordDetail of={classRoom} />;
