export interface Principal {
  realName?: string;
  telphone?: string;
  email?: string;
  FranceAddress?: string;
}

/** A member school in the list. */
export interface SchoolEntry {
  org: {
    OrganizationID: string;
    OrganizationName?: string;
    OrganizationCode?: string;
    Level?: string | number;
    Country?: string;
    RegionPath?: string;
    Township?: string;
    OrginOther?: string;
  };
  masterList?: Principal[];
  /** Entries from other lists have this instead of `masterList`. */
  master?: { RealName?: string; Telphone?: string; email?: string; FranceAddress?: string };
}

export const principalsOf = ({ masterList, master }: SchoolEntry): Principal[] =>
  masterList ?? (master ? [{ ...master, realName: master.RealName, telphone: master.Telphone }] : []);

/** The levels of schools and of their courses. */
export const levels = [...'一二三四五'].map((word, index) => ({ label: `${word}级`, value: String(index + 1) }));

/** The school's location, as the title of its shared page. */
export function locationOf({ Country = '', RegionPath = '', Township, OrginOther }: SchoolEntry['org']) {
  const region = [RegionPath, Township, OrginOther].filter((part) => part !== undefined).join(',');
  if (Country === '中国') return region;
  return region ? `${Country},${region}`.replace(',,', ',') : Country;
}

export const listEnd = '-全部都在这里了-';
