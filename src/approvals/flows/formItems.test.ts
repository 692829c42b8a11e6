/*
 * Checks how a form definition is opened, changed, validated and turned back into the JSON text
 * that is sent. The round-trip tests chain `openItems`, `valuesOf` and `flowJsonOf`, so they also
 * cover what must survive untouched. The validation tests call `firstProblem` directly, and one
 * group feeds it the result of `decidingFields` to show how step conditions tighten the check.
 */
import { changesOf, firstProblem, flowJsonOf, isHtmlFlow, itemsOf, openItems, optionsOf, valuesOf } from './formItems';
import { decidingFields } from './restrictions';

const sum = { field: 'Sum', type: 'amount', label: '金额', validation: { required: true }, unit: '元' };
/**
 * `SumWords` is what makes a change of `Sum` produce numerals too. `Kind` and `Seals` start as
 * arrays, to be sent as one text and as a list of labels.
 */
const defined = [
  sum,
  { field: 'SumWords', type: 'text' },
  { field: 'Kind', type: 'select', value: ['餐费'] },
  { field: 'Seals', type: 'multi-select', value: [{ label: '公章', value: 1 }] },
];

test('a form travels with its values and with keys that are not known here', () => {
  const items = openItems(defined, { IsOnlyComp: 1 });
  // The changes are spread last, so the new amount and its numerals override the opening values.
  const sent = JSON.parse(flowJsonOf(items, { ...valuesOf(items), ...changesOf(items, sum, '12.30') }));
  expect(valuesOf(sent)).toEqual({ Sum: '12.30', SumWords: '壹拾贰元叁角整', Kind: '餐费', Seals: ['公章'] });
  expect(sent[0].unit).toBe('元');
});

// Compares the whole text, so key order counts as well. No values are passed, and `JSON.stringify`
// drops the undefined `value`.
test('ids and dates in a definition go back as they came', () => {
  const id = 'A1B2C3D4-00EF-4A00-8000-00000000000F';
  const FlowJson = JSON.stringify([{ field: 'Days', id, none: '/Date(-62135596800000)/', since: '/Date(0)/' }]);
  const items = openItems(itemsOf({ InitFlowID: '', FlowId: '', FlowJson }), { IsOnlyComp: 1 });
  expect(flowJsonOf(items, {})).toBe(FlowJson);
});

// The repeated '北京' is offered once. The number 5 becomes '5', and fields without an earlier value
// stay undefined instead of falling back to their defaults, such as '餐费' for `Kind`.
test('a flow that is sent again starts with its earlier values, the company first', () => {
  const department = { IsOnlyComp: 0, AdminsCompanyInfo: '北京,临沂', CompanyInfo: '北京' };
  const items = openItems(defined, department, { Sum: 5, BusinessCompany: '临沂' });
  expect(items[0]?.items?.map(({ label }) => label)).toEqual(['北京', '临沂']);
  expect(items.map(({ value }) => value)).toEqual(['临沂', '5', undefined, undefined, undefined]);
});

test('a null in the lists of a form is passed over', () => {
  const FlowJson = '[null,{"field":"Files","value":[null,{"FileName":"a"}]},{"field":"Kind","items":null}]';
  const items = itemsOf({ InitFlowID: '', FlowId: '', FlowJson });
  expect(valuesOf(items)).toEqual({ Files: [{ FileName: 'a' }] });
  expect(items.flatMap(optionsOf)).toEqual([]);
});

// The number 0 counts as empty, whereas the text '0' below is a valid amount. Without a
// placeholder, the message is the label.
test.each([[undefined], [null], [''], [[]], [['']], [0], [false]])('%j is no value', (Sum) =>
  expect(firstProblem(defined, { Sum })).toEqual(['Sum', '金额']),
);

test.each(['25000', '0.5', '12.30', 25000, '0'])('%j is an amount', (Sum) =>
  expect(firstProblem(defined, { Sum })).toBeUndefined(),
);

test.each(['25,000', '25，000', 'abc', '2万', '１２', '1e3', '-5', '12.', '.5', '007', ' '])('%j is none', (Sum) => {
  const refused = ['Sum', '金额只能填写数字和小数点'];
  expect(firstProblem(defined, { Sum })).toEqual(refused);
  // The format check doesn't depend on `required`: even an optional amount is refused if it holds
  // a lone space.
  expect(firstProblem([{ ...sum, validation: undefined }], { Sum })).toEqual(refused);
});

test.each([
  ['number', true],
  ['input', true],
  ['textarea', true],
  ['select', false],
])('by a field of type "%s" steps decide only if it is a plain number: %s', (type, isTyped) => {
  const days = { field: 'Days', type, label: '天数' };
  const problemWith = (Days: string, rules: object) =>
    firstProblem(
      [days],
      { Days },
      decidingFields([{ ApproveId: 1, ControlId: 'c', Restrictions: JSON.stringify(rules) }]),
    );
  const rule = { checked2: true, field2: 'Days', value2: 3 };
  expect(problemWith('25,000', rule)?.[0]).toBe(isTyped ? 'Days' : undefined);
  expect(problemWith('10', rule)).toBeUndefined();
  // With the rule switched off, its field decides nothing and may hold any text.
  expect(problemWith('6222 0210', { ...rule, checked2: false })).toBeUndefined();
  // An empty threshold parses to NaN, so the rule works by position alone and the field stays free
  // text.
  expect(problemWith('采购合同', { ...rule, value2: '', pointPosition2: ['校长'] })).toBeUndefined();
});

// Both conditions are needed: a travel flow's name and a form text that isn't JSON. '[]' parses,
// so it is an ordinary form.
test.each([
  ['差旅费报销审批单（大连）', '<table>', true],
  ['差旅费报销审批单', '[]', false],
  ['请假申请', '<table>', false],
])('%s with %s is a page: %s', (FlowName, FlowJson, is) =>
  expect(isHtmlFlow({ InitFlowID: '', FlowId: '', FlowName, FlowJson })).toBe(is),
);
