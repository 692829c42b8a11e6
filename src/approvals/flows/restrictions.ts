import type { Wire } from '@/core/types';
import { accAdd } from '@/core/utils/money';
import { fromJson } from './formItems';
import type { FlowSign, FlowStep, FlowValues, Restrictions } from './types';

// Two readings of one format: where a new flow starts, and which steps a flow under way passes. Their comparisons
// differ on purpose (an amount at the threshold, a field without a value). Don't merge them.

/** What the conditions of a step are held against. */
interface Request {
  values: FlowValues;
  /** The applicant's. */
  positions: string[];
}

/** NaN without a number at the start: no comparison with that holds. */
const numberOf = (value: Wire) => Number.parseFloat(value);
const isKnownRule = (rule: Wire) => rule == null || rule === '1' || rule === '2';
const holdsPosition = (wanted: Wire, { positions }: Request) =>
  Array.isArray(wanted) && positions.some((position) => wanted.includes(position));

/** The fields whose figures decide which steps a flow takes. */
export const decidingFields = (steps: FlowStep[]) =>
  steps.flatMap(({ Restrictions }) => {
    const { field, field2, field3 }: Restrictions = fromJson(Restrictions) ?? {};
    return [field, field2, field3];
  });

const valueIn = ({ values }: Request, field = '') => values[field];

/** Rules 2 and 3 read alike everywhere: an amount of at least the threshold, or one of the positions. */
function furtherRuleHolds(rules: Restrictions, request: Request) {
  const holds = (field?: string, threshold?: number | string, calcRule?: string, positions?: string[]) =>
    (isKnownRule(calcRule) && numberOf(valueIn(request, field)) >= numberOf(threshold)) ||
    holdsPosition(positions, request);
  return Boolean(
    (rules.checked2 && holds(rules.field2, rules.value2, rules.calcRule2, rules.pointPosition2)) ||
      (rules.checked3 && holds(rules.field3, rules.value3, rules.calcRule3, rules.pointPosition3)),
  );
}

/** Whether a new flow may start at this step. A condition that can't be read skips no approver. */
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

/** The step at which a new flow starts and those after it; none when the flow has no steps. */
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

/** The sum of a travel-expense page, whose figures lie in a hidden input. Undefined when they can't be read. */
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

/** Whether a flow under way passes this entry. */
export function entryRetained(entry: FlowSign, request: RunningRequest): boolean {
  const rules: Restrictions | undefined = fromJson(entry.Restrictions);
  if (entry.IsSigner || rules === undefined) return true;
  if (!rules) return false;
  const amount = valueIn(request, rules.field);
  if (rules.checked && isKnownRule(rules.calcRule) && (amount == null || numberOf(amount) >= numberOf(rules.value)))
    return true;
  if (rules.checked1 && holdsPosition(rules.pointPosition1, request)) return true;
  // Of the remaining rules only the first that is switched on is tested.
  if (rules.checked2 || rules.checked3) return furtherRuleHolds(rules, request);
  if (rules.checked4) return travelRuleHolds(rules, request);
  if (!rules.isSpecialItem) return !rules.checked && !rules.checked1;
  const special = valueIn(request, rules.specialItem);
  return (
    Array.isArray(rules.specialItemValue) &&
    (special == null || (Boolean(special) && !rules.specialItemValue.includes(special)))
  );
}

/** The entries of a flow's trail: each signer of a step once, in the server's order. */
export const retainedEntries = (entries: FlowSign[], request: RunningRequest) =>
  entries
    .filter((entry) => entryRetained(entry, request))
    .filter(
      ({ ApproveId, FlowSignUserId }, at, all) =>
        all.findIndex((other) => other.ApproveId === ApproveId && other.FlowSignUserId === FlowSignUserId) === at,
    );
