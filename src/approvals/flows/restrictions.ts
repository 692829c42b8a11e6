import type { Wire } from '@/core/types';
import { accAdd } from '@/core/utils/money';
import { sameValue } from '@/core/utils/values';
import { fromJson } from './formItems';
import type { FlowSign, FlowStep, FlowValues, Restrictions } from './types';

// The same conditions are evaluated in two ways: to find the step at which a new flow starts, and the steps that a
// running flow passes. Their comparisons differ on purpose (an amount equal to the threshold, a field without a value).
// Don't merge them.

/** The data that a step's conditions are evaluated against. */
interface Request {
  values: FlowValues;
  /** The applicant's positions. */
  positions: string[];
}

/** NaN if the value doesn't start with a number: every comparison is false then. */
const numberOf = (value: Wire) => Number.parseFloat(value);
const isKnownRule = (rule: Wire) => rule == null || rule === '1' || rule === '2';
const holdsPosition = (wanted: Wire, { positions }: Request) =>
  Array.isArray(wanted) && positions.some((position) => wanted.some((one) => sameValue(one, position)));

/** The fields whose numbers decide which steps a flow passes: those of rules that have a threshold. */
export const decidingFields = (steps: FlowStep[]) =>
  steps.flatMap(({ Restrictions }) => {
    const { checked, field, value, checked2, field2, value2, checked3, field3, value3 }: Restrictions =
      fromJson(Restrictions) ?? {};
    const decides = (threshold: Wire) => !Number.isNaN(numberOf(threshold));
    return [
      checked && decides(value) && field,
      checked2 && decides(value2) && field2,
      checked3 && decides(value3) && field3,
    ];
  });

const valueIn = ({ values }: Request, field = '') => values[field];

/** Rules 2 and 3 are the same in both evaluations: an amount of at least the threshold, or one of the positions. */
function furtherRuleHolds(rules: Restrictions, request: Request) {
  const holds = (field?: string, threshold?: number | string, calcRule?: string, positions?: string[]) =>
    (isKnownRule(calcRule) && numberOf(valueIn(request, field)) >= numberOf(threshold)) ||
    holdsPosition(positions, request);
  return Boolean(
    (rules.checked2 && holds(rules.field2, rules.value2, rules.calcRule2, rules.pointPosition2)) ||
      (rules.checked3 && holds(rules.field3, rules.value3, rules.calcRule3, rules.pointPosition3)),
  );
}

/** Whether a new flow can start at this step. If a condition can't be parsed, the step isn't skipped. */
export function stepApplies(step: FlowStep, request: Request): boolean {
  const rules: Restrictions | undefined = fromJson(step.Restrictions);
  if (!rules || ![rules.checked, rules.checked1, rules.checked2, rules.checked3].some(Boolean)) return true;
  const amount = numberOf(valueIn(request, rules.field));
  const special = valueIn(request, rules.specialItem);
  return Boolean(
    (rules.checked &&
      typeof rules.value === 'number' &&
      ((rules.calcRule ?? '1') === '1' ? amount > rules.value : amount >= rules.value)) ||
      (rules.isSpecialItem &&
        special != null &&
        Array.isArray(rules.specialItemValue) &&
        !rules.specialItemValue.includes(special)) ||
      (rules.checked1 && holdsPosition(rules.pointPosition1, request)) ||
      furtherRuleHolds(rules, request),
  );
}

/** The step at which a new flow starts, followed by the later ones; empty if the flow has no steps. */
export function stepsAhead(steps: FlowStep[], start: number, request: Request): FlowStep[] {
  const inQuestion = steps.filter(({ ApproveId }) => ApproveId >= start);
  const first = inQuestion.find((step) => stepApplies(step, request)) ?? inQuestion[0];
  return first ? [first, ...inQuestion.filter(({ ApproveId }) => ApproveId > first.ApproveId)] : [];
}

const TRAVEL_START = '<input type="hidden" id="ex-form-values" value="';
const TRAVEL_END = '"></td></tr></table></div>';
const travelAmounts = {
  longTravelItems: ['train', 'plane', 'railway'],
  cityTravelItems: ['amount'],
  hospiceItems: ['hotelFee', 'breakfastFee', 'extrasFee'],
  cateringItems: ['amount'],
  otherItems: ['amount'],
};

/** The total of a travel-expense page, whose amounts are in a hidden input. Undefined if they can't be parsed. */
export function travelTotal(html = ''): number | undefined {
  const start = html.indexOf(TRAVEL_START);
  const end = html.indexOf(TRAVEL_END, start + TRAVEL_START.length);
  if (start < 0 || end < 0) return undefined;
  const lists = fromJson(html.slice(start + TRAVEL_START.length, end).replaceAll('&quot;', '"'));
  let total = 0;
  for (const [name, keys] of Object.entries(travelAmounts)) {
    if (!Array.isArray(lists?.[name])) return undefined;
    for (const item of lists[name]) for (const key of keys) total = Number(accAdd(total, item?.[key] || 0));
  }
  return total || 0;
}

interface RunningRequest extends Request {
  travelTotal?: number;
}

function travelRuleHolds({ calcRule4, value4, pointPosition4 }: Restrictions, request: RunningRequest) {
  const total = request.travelTotal;
  return (
    total === undefined ||
    (calcRule4 === '1' && total > numberOf(value4)) ||
    (calcRule4 === '2' && total >= numberOf(value4)) ||
    holdsPosition(pointPosition4, request)
  );
}

/** Whether a running flow passes this step. */
export function entryRetained(entry: FlowSign, request: RunningRequest): boolean {
  const rules: Restrictions | undefined = fromJson(entry.Restrictions);
  if (entry.IsSigner || rules === undefined) return true;
  if (!rules) return false;
  const amount = valueIn(request, rules.field);
  if (rules.checked && isKnownRule(rules.calcRule) && (amount == null || numberOf(amount) >= numberOf(rules.value)))
    return true;
  if (rules.checked1 && holdsPosition(rules.pointPosition1, request)) return true;
  // Of the remaining rules, only the first enabled one is evaluated.
  if (rules.checked2 || rules.checked3) return furtherRuleHolds(rules, request);
  if (rules.checked4) return travelRuleHolds(rules, request);
  if (!rules.isSpecialItem) return !rules.checked && !rules.checked1;
  const special = valueIn(request, rules.specialItem);
  return (
    Array.isArray(rules.specialItemValue) &&
    (special == null || (Boolean(special) && !rules.specialItemValue.includes(special)))
  );
}

/** The approval steps of a flow, in the server's order and without duplicates of the same approver in one step. */
export const retainedEntries = (entries: FlowSign[], request: RunningRequest) =>
  entries
    .filter((entry) => entryRetained(entry, request))
    .filter(
      ({ ApproveId, FlowSignUserId }, at, all) =>
        all.findIndex((other) => other.ApproveId === ApproveId && other.FlowSignUserId === FlowSignUserId) === at,
    );
