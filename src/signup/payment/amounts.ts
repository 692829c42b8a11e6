// How hours, tuition and discount depend on one another. Each rule returns the amounts that change.
import Big from 'big.js';
import type { RecordedAmounts } from '@/core/actions/payment';
import { sameValue } from '@/core/utils/values';

export const NORMAL = 6;
export const [BY_AMOUNT, BY_RATE, BY_ACTIVITY] = [1, 2, 3];

/** The prices of a course in a term. 0 means that the school hasn't set the amount. */
export interface Standard {
  CourseNum?: number;
  Tuitionfee?: number;
  MaterialAmount?: number;
  PerAmount?: number;
}

export interface Amounts {
  /**
   * If the discount exceeds the tuition, the sign-up form sets the tuition to 0 and a class member's form clears it.
   */
  variant: 'signup' | 'member';
  payType: number;
  hours: string;
  tuition: string;
  materialFee: string;
  way?: number;
  /** Entered by the user, or calculated from the rate or the activities. */
  discount: string;
  /** The price to pay in tenths: 8.5 means 85 %. */
  rate: string;
  activities: string[];
  /** The tuition calculated from the hours, for when they differ from the standard's. */
  computed: string;
  standard: Standard;
  /** What the user entered before the standard was loaded: the last input for each rule, in order of entry. */
  early?: { before: Amounts; entries: (readonly [rule: Rule, given: unknown])[] };
  /** The amounts of an edited payment that was saved with an amount off, until its course is changed. */
  recorded?: { hours: string; discount: string; tuition: string };
}

/** The amounts that change and, if the input was rejected, the reason. */
export type Change = Partial<Amounts> & { refusal?: string };
export type Rule<Given = never> = (now: Amounts, given: Given) => Change;

export const noDiscount = { way: undefined, discount: '', rate: '', activities: [] as string[] };

const isFigure = (text: string) => /^(\d+\.?\d*|\.\d+)$/.test(text);
export const isPositive = (text: string) => isFigure(text) && Number(text) > 0;
export const textOf = (figure?: number | string) => String(figure ?? '');

const exact = (figure?: number | string) => new Big(isFigure(textOf(figure)) ? textOf(figure) : 0);
/** Rounded to two decimals, so that the form shows exactly what is sent. */
const yuan = (amount: Big) => amount.round(2).toFixed();

/** Pay types 2 and 8 involve no money, 5 only the material fee. */
export const takesMoney = (payType: number) => payType !== 2 && payType !== 8;
export const takesTuition = (payType: number) => takesMoney(payType) && payType !== 5;

const isLike = (a?: number | string, b?: number | string) => Number(a ?? '') === Number(b ?? '');

const isStandardHours = ({ hours, standard }: Amounts) => sameValue(hours, standard.CourseNum || '');
const baseTuition = (now: Amounts) => (isStandardHours(now) ? textOf(now.standard.Tuitionfee) : now.computed);

/** For more hours than the standard's, a discount is saved but not deducted. */
const isDiscountable = ({ CourseNum }: Standard, hours?: number | string) => !!CourseNum && exact(hours).lte(CourseNum);

function discounted(now: Amounts, discount: string): Change {
  if (!now.standard.Tuitionfee) return {};
  const left = exact(baseTuition(now)).minus(isDiscountable(now.standard, now.hours) ? exact(discount) : 0);
  if (left.gte(0)) return { tuition: yuan(left) };
  return { tuition: now.variant === 'member' ? '' : '0' };
}

export function typeHours({ standard: { PerAmount }, variant }: Amounts, hours: string): Change {
  if (PerAmount === undefined) return { ...noDiscount, hours };
  const hasPrice = isFigure(hours) && (PerAmount > 0 || variant === 'signup');
  const computed = hasPrice ? yuan(exact(hours).times(PerAmount)) : '';
  return { ...noDiscount, hours, computed, tuition: computed };
}

/** A corrected tuition also replaces the stored one, which would otherwise come back with the stored discount. */
export const typeTuition = (_now: Amounts, tuition: string): Change => ({ tuition, recorded: undefined });
export const typeMaterialFee = (_now: Amounts, materialFee: string): Change => ({ materialFee });

export const pickPayType = (now: Amounts, payType: number): Change => ({
  ...noDiscount,
  payType,
  tuition: now.standard.Tuitionfee ? baseTuition(now) : '',
});

export function pickDiscountWay(now: Amounts, way: number): Change {
  const resets = now.standard.Tuitionfee && (isStandardHours(now) || now.payType === NORMAL);
  return { ...noDiscount, way, tuition: resets ? baseTuition(now) : now.tuition };
}

// The three kinds of discount count only while their fields are shown. A standard that arrives late may have hidden them.

export function typeDiscount(now: Amounts, typed: string): Change {
  if (now.way !== BY_AMOUNT) return {};
  const discount = isFigure(typed) ? typed : '';
  const { Tuitionfee } = now.standard;
  if (Tuitionfee && exact(discount).gt(Tuitionfee) && isDiscountable(now.standard, now.hours))
    return { discount: '', tuition: textOf(Tuitionfee), refusal: '优惠金额不能大于学费金额' };
  // What was received may differ from the price less the discount. It belongs to the stored hours and discount only.
  const { recorded } = now;
  if (Tuitionfee && recorded?.hours === now.hours && isLike(recorded.discount, discount) && isStandardHours(now))
    return { discount, tuition: recorded.tuition };
  return { discount, ...discounted(now, discount) };
}

export function typeRate(now: Amounts, rate: string): Change {
  if (now.way !== BY_RATE) return {};
  const base = exact(baseTuition(now));
  if (exact(rate).gt(9.9)) return { ...discounted(now, ''), rate: '', discount: '', refusal: '不能超过9.9折' };
  const discount = isPositive(rate) ? yuan(base.minus(base.times(exact(rate)).div(10).round(2))) : '';
  return { rate, discount, ...discounted(now, discount) };
}

export interface Activity {
  ActiveID: string;
  ActiveDiscount: number;
}

interface Ticks {
  ids: string[];
  offered: readonly Activity[];
}

/** Only activities in `offered` count, for the discount and for the request. */
export function tickActivities(now: Amounts, { ids, offered }: Ticks): Change {
  if (now.way !== BY_ACTIVITY) return {};
  const ticked = offered.filter(({ ActiveID }) => ids.includes(ActiveID));
  const activities = ids.filter((id) => ticked.some(({ ActiveID }) => ActiveID === id));
  const discount = yuan(ticked.reduce((sum, { ActiveDiscount }) => sum.plus(exact(ActiveDiscount)), new Big(0)));
  return { activities, discount, ...discounted(now, discount) };
}

/** Deducts the current discount from a new price. */
function discountAgain(next: Amounts): Change {
  if (next.way === BY_AMOUNT) return typeDiscount(next, next.discount);
  if (next.way === BY_RATE) return typeRate(next, next.rate);
  if (next.way === BY_ACTIVITY) return discounted(next, next.discount);
  // Without a way of discount the form shows none, so any earlier one is removed.
  return noDiscount;
}

/** Sets hours and prices to the standard's, and deducts the current discount again. */
export function applyStandard(now: Amounts, standard: Standard = {}): Change {
  const priced = {
    standard,
    hours: textOf(standard.CourseNum || ''),
    tuition: textOf(standard.Tuitionfee || ''),
    materialFee: textOf(standard.MaterialAmount || ''),
    computed: '',
    early: undefined,
    recorded: undefined,
  };
  return { ...priced, ...discountAgain({ ...now, ...priced }) };
}

/**
 * Whether an entry replaced a typed amount (or one that was saved with the payment that is edited), and not only those
 * that follow from the price.
 */
export function replacesTyped(before: Amounts, after: Amounts) {
  const { standard, discount } = before;
  const priced = {
    hours: standard.CourseNum,
    tuition: discounted(before, discount).tuition ?? before.computed,
    materialFee: standard.MaterialAmount,
  };
  // What the form didn't show wasn't entered.
  const wasShown = { hours: true, tuition: takesTuition(before.payType), materialFee: takesMoney(before.payType) };
  const names = (['hours', 'tuition', 'materialFee'] as const).filter((name) => wasShown[name]);
  return (
    (!!before.way && !after.way) ||
    names.some((name) => !isLike(before[name], after[name]) && !isLike(before[name], priced[name]))
  );
}

/** Applies a `rule` to what the user entered. Until the standard is loaded, the input is also kept for `catchUp`. */
export function enter<Given>(now: Amounts, rule: Rule<Given>, given: Given): Change {
  const change = rule(now, given);
  if (now.standard.PerAmount !== undefined) return change;
  const { before, entries } = now.early ?? { before: now, entries: [] };
  const others = entries.filter(([other]) => other !== rule);
  // An empty field isn't kept: the standard will fill it.
  return { ...change, early: { before, entries: given === '' ? others : [...others, [rule as Rule, given]] } };
}

/**
 * Called when the standard is loaded: `apply` returns its amounts. The user's earlier input is then applied again on
 * top, so that the result doesn't depend on which came first.
 */
export function catchUp(now: Amounts, apply: (before: Amounts) => Change): Change {
  const { before, entries } = now.early ?? { before: now, entries: [] };
  const change = { ...apply(before), early: undefined };
  for (const [rule, given] of entries) Object.assign(change, rule({ ...before, ...change }, given as never));
  return change;
}

/** For a class member: the hours that the class has left, at the course's price per hour. */
export function applyRemainingHours(now: Amounts, entry: Standard = {}, CourseNum = 0): Change {
  const tuition = entry.PerAmount ? yuan(exact(CourseNum).times(entry.PerAmount)) : '';
  const applied = applyStandard(now, { ...entry, CourseNum, Tuitionfee: Number(tuition) });
  // When no hours are left, the field shows 0, which can't be saved. An empty field could be.
  return { ...applied, hours: textOf(CourseNum), materialFee: textOf(entry.MaterialAmount) };
}

/** The tuition of a stored payment before its discount. */
export function priceOfRecord(record: RecordedAmounts, standard: Standard = {}) {
  const takenOff = isDiscountable(standard, record.CourseNum) ? record.DiscountAmount : 0;
  return { standard, computed: yuan(exact(record.ActualAmount).plus(exact(takenOff))) };
}

/** The amounts of a stored payment as they were saved: opening the form changes none. */
export const applyRecord = (record: RecordedAmounts, standard?: Standard) => ({
  ...priceOfRecord(record, standard),
  hours: textOf(record.CourseNum),
  tuition: textOf(record.ActualAmount),
  recorded:
    Number(record.PerWay) === BY_AMOUNT
      ? {
          hours: textOf(record.CourseNum),
          discount: textOf(record.DiscountAmount),
          tuition: textOf(record.ActualAmount),
        }
      : undefined,
  materialFee: Number(record.MaterialAmount) ? textOf(record.MaterialAmount) : '',
  way: Number(record.PerWay) || undefined,
  discount: textOf(record.DiscountAmount ?? 0),
  rate: textOf(record.DisCount ?? 0),
  activities: record.ActiveIds ?? [],
});

/** Whether the payment is sent with activities, which must be offered on its date. */
export const hasActivities = ({ payType, way, activities }: Amounts) =>
  takesTuition(payType) && way === BY_ACTIVITY && activities.length > 0;

/** False also while the activities are still loading. */
export const areTicksOffered = (now: Amounts, offered?: readonly Activity[]) =>
  !hasActivities(now) || now.activities.every((id) => offered?.some(({ ActiveID }) => ActiveID === id));

export const isRateWrong = ({ payType, way, rate }: Amounts) =>
  takesTuition(payType) && way === BY_RATE && (exact(rate).lt(1) || exact(rate).gt(9.9));

/** The first field with an invalid amount. A normal payment also needs a tuition or a material fee above 0. */
export function missingAmount({ payType, tuition, materialFee }: Amounts) {
  if (takesTuition(payType) && tuition && !isFigure(tuition)) return 'tuition';
  if (takesMoney(payType) && materialFee && !isFigure(materialFee)) return 'materialFee';
  return payType === NORMAL && !isPositive(tuition) && !isPositive(materialFee) ? 'tuition' : undefined;
}

const written = (text: string) => (isPositive(text) ? exact(text).toFixed(2) : text);

/** The amounts for the request: texts with two decimals, while empty amounts and 0 are sent unchanged. */
export function amountsForSave({ payType, tuition, materialFee, way, discount, rate, activities }: Amounts) {
  const paid = takesTuition(payType);
  const byActivity = paid && way === BY_ACTIVITY;
  const ActualAmount = paid ? written(tuition) : 0;
  const DiscountAmount = byActivity ? exact(discount).toFixed(2) : written(discount);
  const DisCount = rate ? exact(rate).toFixed(2) : undefined;
  return {
    ActualAmount,
    AdvanceAmount: ActualAmount,
    MaterialAmount: takesMoney(payType) ? written(materialFee) : 0,
    DiscountAmount: paid ? DiscountAmount : 0,
    DisCount: paid ? DisCount : '0.00',
    PerWay: way ?? null,
    ActiveIds: byActivity ? activities : [],
  };
}
