/*
 * Lists, saves and deletes school terms. The lists and the overlap check start from `termsOf`, so
 * a user is only ever compared with terms visible to them. Dates are compared as strings, which
 * needs the year-month-day form. Classes refer to terms by `QuarterID`, and that link decides
 * whether a term can go.
 */
import type { Wire } from '@/core/types';
import { classes } from '../data/classes';
import { visibleTo } from '../data/schools';
import { fullName, isCurrent, type Term, terms } from '../data/terms';
import { day, idsOf, type Operations, ok, page, refuse } from '../kit';

/**
 * `IsToDelete` uses the same condition as `teach/deleteTeachQuarter`; change both together.
 */
const termItem = (term: Term) => ({
  quarter: {
    QuarterID: term.QuarterID,
    QuarterName: term.QuarterName,
    YearText: term.YearText,
    YearOrder: term.YearOrder,
  },
  StartDateStr: term.StartDate,
  EndDateStr: term.EndDate,
  SignupStartDate: term.StartDate,
  SignupEndDate: term.EndDate,
  isSkip: term.isSkip,
  skipList: term.skipList,
  // One entry for each season.
  QuarterYearOrderNumList: [1, 2, 3, 4],
  IsToDelete: !classes.rows.some((each) => each.QuarterID === term.QuarterID),
});

/** The newest term first. */
export const termsOf = (me: { organization_id: string }) =>
  visibleTo(terms.rows, me).sort((a, b) => b.StartDate.localeCompare(a.StartDate));

export const termOption = (term: Term) => ({
  value: term.QuarterID,
  label: fullName(term),
  is_current: isCurrent(term),
  orgOrder: term.YearOrder,
});

export const operations: Operations = {
  'teach/teachQuarterList': (body, me) => page(termsOf(me).map(termItem), body),
  'Teach/TeachQuarterKeyValueList': (_body, me) => page(termsOf(me).map(termOption)),
  'Dropdown/SimpleQuarterList': ({ date = day() }, me) =>
    page(
      termsOf(me)
        .filter((term) => term.StartDate <= date && date <= term.EndDate)
        .map(termOption),
    ),
  'teach/saveTeachQuarter': ({ info }: Wire, me) => {
    const stored = terms.get(info.QuarterID);
    if (!info.QuarterName) return refuse('请输入学期名称');
    // Both ends are inclusive: a term starting on the day another ends overlaps it, one starting
    // the day after does not. The term's own id is skipped so that it can be saved again.
    const overlaps = termsOf(me).find(
      (other) =>
        other.QuarterID !== info.QuarterID && other.StartDate <= info.EndDate && info.StartDate <= other.EndDate,
    );
    if (overlaps) return refuse(`日期与${fullName(overlaps)}重叠`);
    // Used to number a new term: with two terms already in that year and no order sent, it becomes
    // 3.
    const sameYear = termsOf(me).filter((other) => other.YearText === info.YearText);
    // Spreading `stored` first keeps fields the form does not send. The organisation also stays
    // that of the stored term, whoever edits it.
    terms.save({
      ...stored,
      QuarterID: info.QuarterID,
      QuarterName: info.QuarterName,
      YearText: String(info.YearText),
      YearOrder: Number(info.YearOrder) || stored?.YearOrder || sameYear.length + 1,
      StartDate: info.StartDate,
      EndDate: info.EndDate,
      isSkip: info.isSkip,
      skipList: idsOf(info.skipList).map((range) => {
        // Each range arrives as start and end joined by an underscore: "a_b" becomes s = "a", e =
        // "b".
        const [s, e] = range.split('_');
        return { s, e };
      }),
      organization_id: stored?.organization_id ?? me.organization_id,
    });
    return ok();
  },
  'teach/deleteTeachQuarter': ({ id }) => {
    // Without this check, classes would be left pointing to a term that no longer exists.
    if (classes.rows.some((each) => each.QuarterID === id)) return refuse('该学期已有班级，不能删除');
    terms.remove(id);
    return ok();
  },
};
