import { day, guid, table } from '../kit';
import { HEADQUARTERS, organisations } from './organisations';

export interface Term {
  QuarterID: string;
  QuarterName: string;
  YearText: string;
  YearOrder: number;
  StartDate: string;
  EndDate: string;
  isSkip: boolean;
  /** Ranges of days without lessons. */
  skipList: { s: string; e: string }[];
  organization_id: string;
}

const SEASONS = ['冬', '冬', '春', '春', '春', '夏', '夏', '夏', '秋', '秋', '秋', '冬'];

/** Named after the season in the middle of the term. A winter belongs to the year in which it began. */
function named(middle: string) {
  const [year, month] = middle.split('-').map(Number);
  const YearText = String(month < 3 ? year - 1 : year);
  return { YearText, season: SEASONS[month - 1], YearOrder: '春夏秋冬'.indexOf(SEASONS[month - 1]) + 1 };
}

/** The first and last day of each term, relative to today, so that there always is a current term with lessons. */
const SPANS: [key: string, first: number, last: number][] = [
  ['next', 57, 150],
  ['current', -70, 56],
  ['last', -196, -71],
  ['before', -300, -197],
];

export const termID = (org: string, key: string) => guid(`term/${org}/${key}`);

export const terms = table<Term>('QuarterID', () =>
  organisations.rows
    .filter((org) => org.orgID !== HEADQUARTERS)
    .flatMap(({ orgID }) =>
      SPANS.map(([key, first, last]) => {
        const { YearText, season, YearOrder } = named(day(Math.round((first + last) / 2)));
        return {
          QuarterID: termID(orgID, key),
          QuarterName: `${season}季学期`,
          YearText,
          YearOrder,
          StartDate: day(first),
          EndDate: day(last),
          isSkip: key === 'current',
          skipList: key === 'current' ? [{ s: day(40), e: day(42) }] : [],
          organization_id: orgID,
        };
      }),
    ),
);

export const fullName = (term?: Term) => (term ? `${term.YearText}年${term.QuarterName}` : '');
export const isCurrent = (term?: Term) => Boolean(term && term.StartDate <= day() && day() <= term.EndDate);

terms.refersTo({ organization_id: organisations });
