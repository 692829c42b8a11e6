/*
 * Defines where member schools teach and the rooms in each place, and limits rows to what a user's
 * organisation may see. Place ids derive from short keys, which lets people.ts refer to a campus
 * without reading this table. Classrooms are generated from the finished places, so a new place
 * gets its rooms automatically.
 */
import { day, guid, NO_ID, table } from '../kit';
import { HEADQUARTERS, organisations, schoolID } from './organisations';

/** A place where a member school teaches: `Type` 1 a campus, 2 a kindergarten. */
export interface School {
  SchoolID: string;
  SchoolName: string;
  Type: number;
  SchoolAddress: string;
  ContactTelphone: string;
  Status: number;
  UserID: string;
  UserRealName: string;
  UserEmail: string;
  SchoolCreateDate: string;
  IsCooperate: number;
  /** Course codes. */
  courses: string[];
  /**
   * For a kindergarten, the campus that manages it; empty for a campus.
   */
  ManageSchoolID: string;
  ManageTeacherID: string;
  ManageCourse: string;
  organization_id: string;
}

/**
 * The organisation isn't part of the seed, so a key must be unique across all schools.
 */
export const campusID = (key: string) => guid(`campus/${key}`);

type Row = [key: string, name: string, Type: 1 | 2, address: string, head: string, phone: string];

/**
 * The first place of each school must be a campus: kindergartens are managed from it, and stock.ts
 * names the small warehouse after it.
 */
const rows: Record<string, Row[]> = {
  xixi: [
    ['wensan', '文三路校区', 1, '杭州市西湖区文三路 398 号东信大厦 3 楼', '陈思涵', '0571-88120001'],
    ['jiangcun', '蒋村校区', 1, '杭州市西湖区蒋村街道花蒋路 66 号西溪天虹商场 5 楼 502 室', '吴子墨', '0571-88120002'],
    ['chengxi', '城西银泰校区', 1, '杭州市拱墅区丰潭路 380 号 4 楼', '郑书瑶', '0571-88120003'],
    ['cuiyuan', '翠苑第一幼儿园', 2, '杭州市西湖区翠苑一区 12 幢', '钱淑芬', '0571-88120011'],
    ['xueyuan', '学院路实验幼儿园（求智园区）', 2, '杭州市西湖区学院路 81 号', '俞慧', '0571-88120012'],
  ],
  jinguan: [
    ['chunxi', '春熙路校区', 1, '成都市锦江区春熙路东段 1 号', '邓蜀葵', '028-86120001'],
    ['jiuyan', '九眼桥校区', 1, '成都市锦江区宏济新路 5 号', '冉星河', '028-86120002'],
    ['shuijing', '水井坊幼儿园', 2, '成都市锦江区水井街 9 号', '何静', '028-86120011'],
  ],
  haifeng: [
    ['laoshan', '崂山校区', 1, '青岛市崂山区香港东路 195 号', '曲思源', '0532-88120001'],
    ['shilaoren', '石老人校区', 1, '青岛市崂山区海尔路 61 号', '姜念慈', '0532-88120002'],
  ],
  bingcheng: [['zhongyang', '中央大街校区', 1, '哈尔滨市道里区中央大街 69 号', '赵冰', '0451-84120001']],
};

/**
 * `Type` decides several fields at once. The kindergarten 翠苑第一幼儿园 is a cooperation, offers C01 and
 * C04, and is managed by `wensan`, the first row of its school. Creation dates advance by 120 days
 * per row, so the fifth place is 420 days old.
 */
export const schools = table<School>('SchoolID', () =>
  Object.entries(rows).flatMap(([org, places]) =>
    places.map(([key, SchoolName, Type, SchoolAddress, UserRealName, ContactTelphone], index) => ({
      SchoolID: campusID(key),
      SchoolName,
      Type,
      SchoolAddress,
      ContactTelphone,
      Status: 1,
      UserID: NO_ID,
      UserRealName,
      UserEmail: `${key}@ardentis.example`,
      SchoolCreateDate: day(-900 + index * 120),
      IsCooperate: Type === 2 ? 1 : 0,
      courses: Type === 2 ? ['C01', 'C04'] : ['C01', 'C03', 'C04', 'C05'],
      ManageSchoolID: Type === 2 ? campusID(places[0][0]) : '',
      ManageTeacherID: '',
      ManageCourse: Type === 2 ? 'C01' : '',
      organization_id: schoolID(org),
    })),
  ),
);

/**
 * One room of a place. `StartHour` and `EndHour` are times of day with seconds, from 08:00:00 to
 * 21:00:00 in the generated rows.
 */
export interface ClassRoom {
  TeachClassRoomID: string;
  SchoolID: string;
  ClassRoomName: string;
  ClassRoomSize: number;
  StartHour: string;
  EndHour: string;
  Status: number;
}

/**
 * A campus gets all three rooms, a kindergarten only the first. The number in the name comes from
 * the index: 101 算盘教室 for 20 people, 201 翰墨教室 for 16 and 301 多功能教室 for 40.
 */
export const classRooms = table<ClassRoom>('TeachClassRoomID', () =>
  schools.rows.flatMap((school) =>
    ['算盘教室', '翰墨教室', '多功能教室'].slice(0, school.Type === 1 ? 3 : 1).map((ClassRoomName, index) => ({
      TeachClassRoomID: guid(`room/${school.SchoolID}/${index + 1}`),
      SchoolID: school.SchoolID,
      ClassRoomName: `${index + 1}01 ${ClassRoomName}`,
      ClassRoomSize: [20, 16, 40][index],
      StartHour: '08:00:00',
      EndHour: '21:00:00',
      Status: 1,
    })),
  ),
);

/** The rows that the user can see: headquarters sees all, a member school its own. */
export const visibleTo = <Row extends { organization_id: string }>(rows: Row[], me: { organization_id: string }) =>
  rows.filter((row) => me.organization_id === HEADQUARTERS || row.organization_id === me.organization_id);

/**
 * Uses the organisation id of `me`, so a person with records in two schools sees the places of one
 * at a time.
 */
export const placesOf = (me: { organization_id: string }) => visibleTo(schools.rows, me);
export const orgOfSchool = (SchoolID: unknown) => organisations.get(schools.get(SchoolID)?.organization_id);

classRooms.refersTo({ SchoolID: schools });
// `schools` refers to itself here, which is possible only once the constant exists.
schools.refersTo({ ManageSchoolID: schools, organization_id: organisations });
