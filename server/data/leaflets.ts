/*
 * Builds the recruiting leaflets that each school starts with. The fixed rows become templates, a
 * few of these are turned into leaflets for each school, and the published leaflets are turned
 * into share records for the school's staff. A leaflet copies the texts and cover of its template
 * and keeps only the number TemplateKey as a link back. Ids come from names through guid, so other
 * code can work out the same id again instead of looking it up.
 */
import { day, guid, table } from '../kit';
import { type PictureKind, picture } from '../pages/pictures';
import { HEADQUARTERS, organisations } from './organisations';
import { staffOf, users } from './people';
import { schools } from './schools';

export interface Section {
  ContentTitle: string;
  ContentText: string;
  /** Paths joined by ",". */
  ContentImage: string;
}

export interface Template {
  TemplateID: string;
  /**
   * The number by which leaflets and templateBy find a template. The template's id and cover
   * picture are derived from it too.
   */
  TemplateKey: number;
  Title: string;
  Introduction: string;
  /** Empty for the banner in the template's folder. */
  CoverImagePath: string;
  CreatedDate: string;
  ContentList: Section[];
  /**
   * Kept next to the finished cover because each leaflet draws the picture of its first section
   * from it.
   */
  drawing: PictureKind;
  colour: string;
}

/**
 * The age is in days before today. The course text becomes the first section of the template.
 */
type Row = [
  key: number,
  title: string,
  drawing: PictureKind,
  colour: string,
  age: number,
  introduction: string,
  course: string,
];

const rows: Row[] = [
  [
    31,
    '珠心算新学期招生',
    'abacus',
    '#A8452F',
    6,
    '一把算盘，练出专注力与数感。新学期名额有限，欢迎预约免费试听。',
    '从实拨到心算，每周一次课，每班不超过 12 人。',
  ],
  [
    26,
    '小小主持人训练营',
    'stage',
    '#3F6C8F',
    21,
    '从敢说到会说，八次课登上真正的舞台。',
    '发声、礼仪、即兴表达，结营时举办汇报演出。',
  ],
  [
    24,
    '一笔一画写好中国字',
    'brush',
    '#4F6F52',
    95,
    '坐姿、握笔、结构一次纠正，作业本看得见变化。',
    '硬笔与软笔并重，内容与语文课本同步。',
  ],
  [
    12,
    '创意美术体验周',
    'palette',
    '#7A5C8E',
    240,
    '五天五种材料，让孩子把想象画出来。',
    '水彩、黏土、拼贴、版画与写生，作品装裱带回家。',
  ],
];

/**
 * The sections have no pictures yet, because those depend on the leaflet's title. The row with key
 * 31 and age 6 gets a creation date six days back at 10:00:00.
 */
export const templates: Template[] = rows.map(([TemplateKey, Title, drawing, colour, age, Introduction, course]) => ({
  ...{ TemplateKey, Title, Introduction, drawing, colour },
  TemplateID: guid(`template/${TemplateKey}`),
  CoverImagePath: TemplateKey === 24 ? '' : picture(drawing, `template/${TemplateKey}`),
  CreatedDate: day(-age, '10:00:00'),
  ContentList: [
    { ContentTitle: '课程介绍', ContentText: course, ContentImage: '' },
    {
      ContentTitle: '报名优惠',
      ContentText: '活动期间报名减免资料费；老学员介绍新同学，双方各赠两课时。',
      ContentImage: '',
    },
  ],
}));

/**
 * Compares as text, so 31 and "31" find the same template. An unknown or missing key gives
 * undefined.
 */
export const templateBy = (key: unknown) => templates.find((template) => String(template.TemplateKey) === String(key));

export interface Leaflet {
  CustomizedID: string;
  TemplateKey: number;
  Title: string;
  CoverImagePath: string;
  OrgNameText: string;
  Introduction: string;
  Telephone: string;
  Address: string;
  DateStart: string;
  DateEnd: string;
  ContentList: Section[];
  /** 0 only previewed, 1 saved as a draft, 2 published. */
  PublishStatus: number;
  /** 1 active, 2 ended. */
  Status: number;
  UserID: string;
  UpdatedDate: string;
  organization_id: string;
}

/**
 * Every key must exist in the templates, and only once here, since a leaflet's id consists of
 * school and key. Status is set by hand and not computed from the dates: the row for 24 has ended
 * with 12 days left, while the one for 12 ran from 120 to 90 days ago.
 */
const MADE: [key: number, title: string, PublishStatus: number, Status: number, age: number, daysLeft: number][] = [
  [26, '小小主持人训练营第二期', 1, 1, 1, 40],
  [31, '珠心算新学期招生，老带新送课时', 2, 1, 4, 30],
  [24, '练字班周末免费公开课', 2, 2, 18, 12],
  [12, '暑期创意美术体验周', 2, 2, 120, -90],
];

export const leaflets = table<Leaflet>('CustomizedID', () =>
  organisations.rows.flatMap(({ orgID, orgName }) => {
    const campus = schools.rows.find((school) => school.organization_id === orgID);
    const [author] = staffOf(orgID);
    // A leaflet needs a campus for its telephone and address and an author for its UserID, so a
    // school without either gets none.
    if (orgID === HEADQUARTERS || !campus || !author) return [];
    // The school's name is cut to 12 characters. The first section gets the template's drawing,
    // the second the picture of a school.
    return MADE.map(([TemplateKey, Title, PublishStatus, Status, age, daysLeft]) => {
      const { CoverImagePath, Introduction, ContentList, drawing } = templateBy(TemplateKey) as Template;
      return {
        ...{ TemplateKey, Title, PublishStatus, Status, CoverImagePath, Introduction },
        CustomizedID: guid(`leaflet/${orgID}/${TemplateKey}`),
        OrgNameText: orgName.slice(0, 12),
        Telephone: campus.ContactTelphone,
        Address: campus.SchoolAddress,
        DateStart: day(-age),
        DateEnd: day(daysLeft),
        ContentList: ContentList.map((section, at) => ({
          ...section,
          ContentImage: picture(at ? 'school' : drawing, Title),
        })),
        UserID: author.uid,
        UpdatedDate: day(-age, '16:42:00'),
        organization_id: orgID,
      };
    });
  }),
);

export interface Share {
  ShareDetailID: string;
  CustomizedID: string;
  UserID: string;
  /**
   * The day of the leaflet's last update, with the time 16:42 replaced by 19:05. If leaflets are
   * given another time, this replacement no longer matches.
   */
  ShareDate: string;
  /**
   * The remainder of TemplateKey divided by 12: 7 for template 31, 0 for 24 and 12.
   */
  SignupNum: number;
  BrowseNum: number;
}

/**
 * One id for each pair of leaflet and person, so sharing the same leaflet again leads to the same
 * record.
 */
export const shareID = (leaflet: unknown, user: unknown) => guid(`share/${leaflet}/${user}`);

/** The published leaflets, shared by principals and consultants. */
export const shares = table<Share>('ShareDetailID', () =>
  leaflets.rows
    .filter((leaflet) => leaflet.PublishStatus === 2)
    .flatMap(({ CustomizedID, UpdatedDate, TemplateKey, organization_id }) =>
      staffOf(organization_id)
        .filter(({ user_type }) => [5, 7].includes(user_type))
        .map(({ uid }) => ({
          ShareDetailID: shareID(CustomizedID, uid),
          CustomizedID,
          UserID: uid,
          ShareDate: UpdatedDate.replace('16:42', '19:05'),
          SignupNum: TemplateKey % 12,
          BrowseNum: TemplateKey * 6,
        })),
    ),
);

leaflets.refersTo({ UserID: users, organization_id: organisations });
shares.refersTo({ CustomizedID: leaflets, UserID: users });
