interface Placed {
  Country?: string;
  /** Province, city and district, joined by ",". */
  RegionPath?: string;
  ContactAddress?: string;
}

/** Where a member school lies, as one run of text. */
export const placeOf = ({ Country = '', RegionPath = '' }: Placed) => Country + RegionPath.replaceAll(',', '');

export const addressOf = (school: Placed) => placeOf(school) + (school.ContactAddress ?? '');
