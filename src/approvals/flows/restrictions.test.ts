/*
 * Pins down the two evaluations of step conditions, for starting a flow and for keeping steps in a
 * running one. The large table runs every rule through both functions side by side, so that their
 * intended differences show up as unequal pairs. The remaining tests cover what is built on them,
 * namely the steps ahead of a new flow and the trail, and the travel total that the fourth rule
 * compares.
 */
import { entryRetained, retainedEntries, stepApplies, stepsAhead, travelTotal } from './restrictions';

/**
 * Objects are turned into JSON, but a text is passed on unchanged, which lets a case supply an
 * empty or unreadable condition.
 */
const step = (rules?: object | string, ApproveId = 1) => ({
  ApproveId,
  ControlId: `c${ApproveId}`,
  Restrictions: typeof rules === 'object' ? JSON.stringify(rules) : rules,
});
const id = 'a1b2c3d4-00ef-4a00-8000-00000000000f';
const positions = ['教研员', '主任', id];
/**
 * The threshold must be a number here: `stepApplies` ignores a text in `value`, while rule 2
 * parses its threshold and accepts '500'.
 */
const over500 = { checked: true, field: 'Sum', value: 500, calcRule: '1' };
const second = { checked2: true, field2: 'Sum', value2: '500', calcRule2: '1' };
/**
 * Holds a text and a number because the lookup is strict: the text '1' doesn't match the listed 1.
 */
const special = { isSpecialItem: true, specialItem: 'Kind', specialItemValue: ['年假', 1] };
const travel = { checked4: true, value4: '800' };

// The last two columns are the results of `stepApplies` and `entryRetained`. At exactly 500, for
// example, starting needs more than the threshold and gives false, while a running flow accepts an
// equal amount and gives true. A missing amount also gives false and true.
test.each<[string, object | string | undefined, object, boolean, boolean]>([
  ['no condition', undefined, {}, true, true],
  ['an empty condition', '{}', {}, true, true],
  ['a condition that cannot be read', '{checked', {}, true, true],
  ['an amount over the threshold', over500, { Sum: '600元' }, true, true],
  ['an amount at the threshold', over500, { Sum: '500' }, false, true],
  ['the same with "at least"', { ...over500, calcRule: '2' }, { Sum: '500' }, true, true],
  ['an amount below it', over500, { Sum: '499.99' }, false, false],
  ['no amount', over500, {}, false, true],
  ['a threshold that is a text', { ...over500, value: '500' }, { Sum: '600' }, false, true],
  ['an unknown comparison', { ...over500, calcRule: '3' }, { Sum: '600' }, true, false],
  ['rule 2 at its threshold', second, { Sum: '500' }, true, true],
  ['rule 2 with an unknown comparison', { ...second, calcRule2: '3' }, { Sum: '600' }, false, false],
  ['rule 3 by position', { checked3: true, pointPosition3: ['主任'] }, {}, true, true],
  ['the second position of the applicant', { checked1: true, pointPosition1: ['主任'] }, {}, true, true],
  ['an id in capitals', { checked1: true, pointPosition1: [id.toUpperCase()] }, {}, true, true],
  ['other positions', { checked1: true, pointPosition1: ['主任 '] }, {}, false, false],
  ['a listed special value alone', special, { Kind: '年假' }, true, false],
  ['a listed special value', { ...over500, ...special }, { Sum: '1', Kind: '年假' }, false, false],
  ['a text beside a listed number', { ...over500, ...special }, { Sum: '1', Kind: '1' }, true, true],
  ['an empty special value', { ...over500, ...special }, { Sum: '1', Kind: '' }, true, false],
  ['no special value', { ...over500, ...special }, { Sum: '1' }, false, true],
  ['a special value behind rule 2', { ...second, ...special }, { Sum: '1', Kind: '事假' }, true, false],
  ['a travel total that is not over', { ...travel, calcRule4: '1' }, {}, true, false],
  ['a travel total that is at least', { ...travel, calcRule4: '2' }, {}, true, true],
  ['a travel total behind rule 2', { ...second, ...travel, calcRule4: '2' }, { Sum: '1' }, false, false],
])('%s', (_, rules, values, starts, passes) => {
  // The total equals the threshold in `travel`, so "over" and "at least" give different results.
  // `stepApplies` doesn't read it.
  const request = { values, positions, travelTotal: 800 };
  expect([stepApplies(step(rules), request), entryRetained(step(rules), request)]).toEqual([starts, passes]);
});

test.each([
  ['the first step that applies', '600', 2, [2, 3, 4]],
  ['a later one', '100', 2, [3, 4]],
  ['the first in question when none applies', '100', 4, [4]],
  ['nowhere without steps', '100', 5, []],
])('a flow starts at %s', (_, Sum, start, ahead) => {
  // Steps 1 and 3 are unconditional. With 100 from step 2, step 2 is skipped and 3 applies; step 4
  // still follows, since conditions are checked only to find the start.
  const steps = [step('', 1), step(over500, 2), step('', 3), step(over500, 4)];
  expect(stepsAhead(steps, start, { values: { Sum }, positions }).map((one) => one.ApproveId)).toEqual(ahead);
});

test('the trail keeps whose turn it is and what cannot be summed, and each signer once', () => {
  const signer = { ...step(over500), FlowSignUserId: 'a', IsSigner: true };
  const unknown = step({ ...travel, calcRule4: '1' }, 3);
  // The signer stays although 1 is below 500, and its copy is dropped as the same user in the same
  // step. Step 2 fails its condition. The last entry stays because the request has no travel total
  // to compare.
  const entries = [signer, { ...signer }, step(over500, 2), unknown];
  expect(retainedEntries(entries, { values: { Sum: '1' }, positions })).toEqual([signer, unknown]);
});

test('a travel page is summed exactly', () => {
  // Quotes are escaped and the closing markup is exact because `travelTotal` searches for those
  // very texts around the JSON.
  const page = (lists: object) =>
    `<div><input type="hidden" id="ex-form-values" value="${JSON.stringify(lists).replaceAll('"', '&quot;')}"></td></tr></table></div>`;
  const lists = {
    longTravelItems: [{ train: '0.1', plane: '', railway: 0.2 }],
    cityTravelItems: [{}],
    hospiceItems: [{ hotelFee: '300', extrasFee: 20 }],
    cateringItems: [],
    otherItems: [{ amount: '1' }],
  };
  // 0.1 + 0.2 gives 0.3, the hotel 320 and the other item 1, so 321.3; blank or absent amounts add
  // 0. A page lacking any of the five lists has no total, nor has one without the hidden input.
  expect([page(lists), page({ otherItems: [] }), '<p>'].map(travelTotal)).toEqual([321.3, undefined, undefined]);
});
