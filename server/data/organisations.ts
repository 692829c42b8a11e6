/*
 * Lists headquarters and the member schools, which other tables refer to by orgID.
 */
import { guid, table } from '../kit';
import { picture } from '../pages/pictures';

/** Headquarters or a member school, with the field names of a user's role contexts. */
export interface Organisation {
  orgID: string;
  orgName: string;
  orgShortName: string;
  /** 1 headquarters, 2 member school. */
  orgType: number;
  /** Its people can log in. */
  orgPAS: boolean;
  orgCountry: number;
  icon: string;
}

/**
 * Fixed rather than derived from a name, so code can compare with it to tell headquarters from the
 * schools.
 */
export const HEADQUARTERS = '00000000-0000-0000-0000-000000000001';
/**
 * The same key gives the same id, so a school can be referred to by its short key without
 * searching the table.
 */
export const schoolID = (key: string) => guid(`school/${key}`);

/**
 * Schools can log in unless the last argument is false, as for "bingcheng".
 */
const school = (key: string, orgShortName: string, orgName: string, orgPAS = true): Organisation => ({
  orgID: schoolID(key),
  orgName,
  orgShortName,
  orgType: 2,
  orgPAS,
  orgCountry: 1,
  icon: picture('school', key),
});

export const organisations = table<Organisation>('orgID', () => [
  {
    orgID: HEADQUARTERS,
    orgName: '澄屿教育总部',
    orgShortName: '澄屿总部',
    orgType: 1,
    orgPAS: true,
    orgCountry: 1,
    icon: picture('school', 'headquarters'),
  },
  school('xixi', '杭州西溪', '杭州市西湖区澄屿西溪教育培训学校'),
  school('jinguan', '成都锦官', '成都市锦江区澄屿锦官文化艺术培训学校有限责任公司'),
  school('haifeng', '青岛海风', '青岛市崂山区澄屿海风教育培训学校'),
  school('bingcheng', '哈尔滨冰城', '哈尔滨市道里区澄屿冰城教育培训学校', false),
]);
