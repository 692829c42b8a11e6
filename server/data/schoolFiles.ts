/*
 * Holds what headquarters keeps on file about member schools: qualifications, the principal's
 * family, contacts, and a record of events. Each table is built from literal rows whose school key
 * becomes an organisation id through `schoolID`. Attachments carry a stored path in `RelativeUrl`,
 * and `listedFiles` turns it into a URL on the way out while keeping the path beside it.
 */
import type { Wire } from '@/core/types';
import { addressOf, day, guid, table } from '../kit';
import { picture } from '../pages/pictures';
import { organisations, schoolID } from './organisations';
import { users } from './people';

/** Attachments are saved with their path, but returned with their URL. */
export const listedFiles = (files: Wire[] = []) =>
  files.map((file) => ({ ...file, RelativeUrl: addressOf(file.RelativeUrl), oldRelativeUrl: file.RelativeUrl }));

/**
 * Returns the form in which attachments are saved, so the result still has to pass through
 * `listedFiles` before a client gets it.
 */
const image = (drawing: 'school' | 'stage' | 'books', FileName: string) => ({
  DocType: 'image',
  FileName,
  RelativeUrl: picture(drawing, FileName),
});

/**
 * The result is a JSON string, not an object, so a reader must parse it. Each key derives from the
 * text of its entry: editing the text changes the key, and two equal texts would share one.
 */
const section = (title: string, ...values: string[]) =>
  JSON.stringify({ title, data: values.map((value) => ({ key: guid(`entry/${value}`), value })) });

/**
 * Only `xixi` has a row, so code that looks up another school must cope with finding none.
 */
export const qualifications = table<Wire>('QualificationID', () => [
  {
    QualificationID: guid('qualification/xixi'),
    OrganizationID: schoolID('xixi'),
    CertificateHandling: section(
      '办证情况',
      '民办学校办学许可证、营业执照齐全，均在有效期内。',
      '三个校区均已通过消防验收。',
    ),
    CampusSituation: section('校区情况', '自营校区 3 个，合作幼儿园 2 所，教学面积共约 1800 平方米。'),
    Performance: section('业绩情况', '在读学员连续三年增长，续费率保持在八成以上。'),
    CommAttachment: [image('school', '办学许可证.jpg'), image('books', '营业执照.jpg')],
  },
]);

/** Headquarters' notes about a principal. */
export const families = table<Wire>('MasterID', () =>
  users.rows
    .filter((user) => user.user_type === 5 && user.organization_id === schoolID('xixi'))
    .map((user) => ({
      MasterID: user.uid,
      Marriage: '已婚',
      SchoolInfo: '本科',
      Major: '小学教育',
      GraduateInstitutions: '浙江师范大学',
      FranceBirthday: '1982-05-16',
      FranceBirthType: '1',
      FamilyInfo: JSON.stringify([
        { id: guid('relative/1'), Name: '许静', Relation: '爱人', Birthday: '1984-09-02' },
        { id: guid('relative/2'), Name: '周一诺', Relation: '女儿', Birthday: '2013-03-21' },
      ]),
      OtherInfo: '曾任公办小学数学教师十年。',
    })),
);

/**
 * The phone number must be unique, because it seeds the id of the contact.
 */
const CONTACTS = [
  ['xixi', '孙佳怡', '13805710021', '前台主管', '接收总部通知，负责教材订购和收货。'],
  ['xixi', '何雨桐', '13805710022', '招生主任', '招生活动的策划与执行，对接总部市场部。'],
  ['jinguan', '邓蜀葵', '13802810023', '教学主管', '师资培训和教研活动的报名。'],
];

/**
 * Changing a phone number in `CONTACTS` also gives that contact a new id.
 */
export const schoolContacts = table<Wire>('OrganizationAdressID', () =>
  CONTACTS.map(([school, OrganizationLinkMan, OrganizationLinkPhone, OrganizationPosition, OrganizationWork]) => ({
    OrganizationAdressID: guid(`contact/${OrganizationLinkPhone}`),
    OrganizationID: schoolID(school),
    OrganizationLinkMan,
    OrganizationLinkPhone,
    OrganizationPosition,
    OrganizationWork,
  })),
);

/** `kind`: 1 a violation, 2 an award, 3 an office, 4 important information. */
const INFORMATION: [school: string, kind: number, daysAgo: number, details: string, result?: string, more?: Wire][] = [
  ['xixi', 1, 210, '暑期宣传单使用了未经总部审核的广告用语。', '已撤回物料，书面提醒一次。'],
  [
    'xixi',
    2,
    45,
    '全国珠心算邀请赛，选送学员 18 名。',
    '团体一等奖',
    { Attachments: [image('stage', '颁奖典礼.jpg')] },
  ],
  ['xixi', 2, 380, '盟校年会评优。', '年度卓越盟校'],
  ['xixi', 3, 400, '周明远', '浙江省会长', { State: 1 }],
  ['xixi', 3, 880, '陈思涵', '珠心算教研组成员', { State: 2, WorkTime: day(-150) }],
  ['xixi', 4, 12, '计划明年春季在滨江区增设校区，已提交选址材料。'],
  ['jinguan', 2, 90, '西南区少儿美术作品展。', '优秀组织奖'],
  ['haifeng', 4, 30, '加盟合同将于明年到期，校长有续约意向。'],
];

/**
 * Ids come from the position in `INFORMATION`, so add new rows at its end; one in the middle would
 * shift the ids after it. For an office (kind 3), `EventDetails` holds the person's name and
 * `HandlResult` the office. `more` is spread last and adds fields that only some kinds have, such
 * as `State` and `WorkTime`.
 */
export const schoolInformation = table<Wire>('CriminalRecordID', () =>
  INFORMATION.map(([school, OrgInfoType, daysAgo, EventDetails, HandlResult, more], index) => ({
    CriminalRecordID: guid(`information/${index}`),
    OrganizationID: schoolID(school),
    OrgInfoType,
    CriminalDate: day(-daysAgo),
    EventDetails,
    HandlResult,
    Creater: '宋怀瑾',
    ...more,
  })),
);

/** Pairs of a school and the one above it in the franchise. */
export const superiors = [
  [schoolID('jinguan'), schoolID('xixi')],
  [schoolID('haifeng'), schoolID('xixi')],
];

// Names the column whose values are ids from `organisations`; the next two calls do the same for
// their tables.
qualifications.refersTo({ OrganizationID: organisations });
schoolContacts.refersTo({ OrganizationID: organisations });
schoolInformation.refersTo({ OrganizationID: organisations });
