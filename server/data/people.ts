import { guid, table } from '../kit';
import { portrait } from '../pages/pictures';
import { departmentID } from './departments';
import { HEADQUARTERS, schoolID } from './organisations';

/** One person in one organisation. Who works in several has a record for each, with the same `loginname`. */
export interface User {
  uid: string;
  loginname: string;
  realname: string;
  name: string;
  chinese_name: string;
  nick_name: string;
  /** 1 male, 2 female. */
  gender: number;
  birthday: string;
  phone: string;
  phone_full: string;
  email: string;
  icon: string;
  icon_large: string;
  organization_id: string;
  /** Students belong to none. */
  department_id: string;
  /** 3 headquarters; 5 principal, 4 teacher, 7 consultant, 2 other staff of a member school; 1 student and parents. */
  user_type: number;
  /** What the person does, as colleagues would say it. */
  position: string;
  enable_teaching: boolean;
  courseTeamIDs: string[];
}

type Person = [
  loginname: string,
  realname: string,
  gender: 1 | 2,
  user_type: number,
  position: string,
  /** Headquarters staff only: member schools place their people by what they do. */
  department?: string,
];

const schoolDepartments: Record<number, string> = { 2: 'support', 4: 'teaching', 5: 'office', 7: 'market' };

const people: Record<string, Person[]> = {
  hq: [
    ['admin', '林知远', 1, 3, '系统管理员', 'it'],
    ['hq', '沈若溪', 2, 3, '教研员', 'research'],
    ['hq.gu', '顾清和', 1, 3, '总经理', 'office'],
    ['hq.xu', '许安然', 2, 3, '教研部主任', 'research'],
    ['hq.lu', '陆景行', 1, 3, '珠心算教研员', 'abacus'],
    ['hq.bai', '白露', 2, 3, '练字教研员', 'writing'],
    ['hq.song', '宋怀瑾', 1, 3, '运营部主任', 'operations'],
    ['hq.jiang', '江予白', 1, 3, '盟校督导', 'supervision'],
    ['hq.fang', '方以宁', 2, 3, '盟校督导', 'supervision'],
    ['hq.meng', '孟繁星', 2, 3, '财务主管', 'finance'],
    ['hq.aliya', '阿丽亚·买买提依明江', 2, 3, '人事专员', 'people'],
    ['hq.qin', '秦书砚', 1, 3, '信息部工程师', 'it'],
  ],
  xixi: [
    ['principal', '周明远', 1, 5, '校长'],
    ['teacher', '陈思涵', 2, 4, '珠心算教师'],
    ['consultant', '何雨桐', 2, 7, '课程顾问'],
    ['store', '马建国', 1, 2, '库管员'],
    ['first', '叶初晴', 2, 4, '练字教师'],
    ['choose', '唐小满', 2, 4, '绘画教师'],
    ['hq', '沈若溪', 2, 4, '兼职督学'],
    ['xixi.wu', '吴子墨', 1, 4, '练字教师'],
    ['xixi.zheng', '郑书瑶', 2, 4, '英语教师'],
    ['xixi.ouyang', '欧阳浩然', 1, 4, '全脑训练教师'],
    ['xixi.sun', '孙佳怡', 2, 7, '前台'],
    ['parent', '王梓萱', 2, 1, '学员'],
  ],
  jinguan: [
    ['jinguan', '罗锦程', 1, 5, '校长'],
    ['hq', '沈若溪', 2, 4, '兼职督学'],
    ['choose', '唐小满', 2, 4, '绘画教师'],
    ['jinguan.deng', '邓蜀葵', 2, 4, '珠心算教师'],
    ['jinguan.ran', '冉星河', 1, 4, '绘画教师'],
    ['jinguan.zhuoma', '次仁卓玛', 2, 7, '课程顾问'],
  ],
  haifeng: [
    ['haifeng', '于海澜', 2, 5, '校长'],
    ['haifeng.qu', '曲思源', 1, 4, '珠心算教师'],
    ['haifeng.jiang', '姜念慈', 2, 4, '注意力教师'],
    ['haifeng.lan', '兰英杰', 1, 2, '库管员'],
  ],
  bingcheng: [['closed', '赵冰', 1, 5, '校长']],
};

const two = (number: number) => String(number).padStart(2, '0');

export const users = table<User>('uid', () => {
  const phones = new Map<string, string>();
  const phoneOf = (loginname: string) => {
    if (!phones.has(loginname)) phones.set(loginname, `138000000${two(phones.size + 1)}`);
    return phones.get(loginname) as string;
  };
  return Object.entries(people).flatMap(([org, members]) =>
    members.map(([loginname, realname, gender, user_type, position, department], index) => {
      const phone = phoneOf(loginname);
      return {
        uid: guid(`user/${org}/${loginname}`),
        loginname,
        realname,
        name: realname,
        chinese_name: realname,
        nick_name: '',
        gender,
        birthday: `${1980 + ((index * 3) % 18)}-${two((index % 12) + 1)}-${two(((index * 7) % 28) + 1)}`,
        phone: `${phone.slice(0, 3)}****${phone.slice(7)}`,
        phone_full: phone,
        email: `${loginname}@ardentis.example`,
        icon: portrait(realname, gender, user_type === 1),
        icon_large: portrait(realname, gender, user_type === 1),
        organization_id: org === 'hq' ? HEADQUARTERS : schoolID(org),
        department_id: department
          ? departmentID(`hq/${department}`)
          : departmentID(`${schoolID(org)}/${schoolDepartments[user_type]}`),
        user_type,
        position,
        enable_teaching: user_type === 4,
        courseTeamIDs: [],
      };
    }),
  );
});
