import {
  type Amounts,
  amountsForSave,
  applyRecord,
  applyRemainingHours,
  applyStandard,
  type Change,
  catchUp,
  enter,
  isRateWrong,
  missingAmount,
  pickDiscountWay,
  pickPayType,
  priceOfRecord,
  type Rule,
  tickActivities,
  typeDiscount,
  typeHours,
  typeMaterialFee,
  typeRate,
  typeTuition,
} from './amounts';
import { paymentOf } from './requests';

type Step = (now: Amounts) => Change;

const standard = { CourseNum: 10, Tuitionfee: 1000, PerAmount: 100, MaterialAmount: 80 };
const offers = [100, 50, 0.1, 0.2, 2000].map((ActiveDiscount) => ({ ActiveID: `a${ActiveDiscount}`, ActiveDiscount }));

const course =
  (own = {}): Step =>
  (now) =>
    applyStandard(now, { ...standard, ...own });
const member =
  (hours: number, own = {}): Step =>
  (now) => ({
    ...applyRemainingHours(now, { ...standard, ...own }, hours),
    variant: 'member',
  });
const hours =
  (text: string): Step =>
  (now) =>
    typeHours(now, text);
const payType =
  (code: number): Step =>
  (now) =>
    pickPayType(now, code);
const way =
  (code: number): Step =>
  (now) =>
    pickDiscountWay(now, code);
const off =
  (text: string): Step =>
  (now) =>
    typeDiscount(now, text);
const rate =
  (text: string): Step =>
  (now) =>
    typeRate(now, text);
const tick =
  (...ids: string[]): Step =>
  (now) =>
    tickActivities(now, { ids, offered: offers });
const typed =
  (figures: Change): Step =>
  () =>
    figures;
const stored =
  (own = {}): Step =>
  () =>
    applyRecord({ CourseNum: 10, ActualAmount: 800, DiscountAmount: 200, PerWay: 1, ...own }, standard);

function after(steps: Step[], start = {}) {
  let now: Amounts = { ...paymentOf({}, 'signup'), ...start };
  for (const step of steps) now = { ...now, ...step(now) };
  return now;
}

test.each<[string, Step[], Change]>([
  ['a course brings its standard', [course()], { hours: '10', tuition: '1000', materialFee: '80' }],
  ['figures of 0 are left empty', [course({ CourseNum: 0, MaterialAmount: 0 })], { hours: '', materialFee: '' }],
  ['hours are priced exactly', [course({ PerAmount: 33.3 }), hours('3')], { tuition: '99.9' }],
  ['hours that are no number have no price', [course(), hours('1x')], { tuition: '' }],
  ['without a standard hours leave the tuition', [typed({ tuition: '70' }), hours('3'), way(1)], { tuition: '70' }],
  [
    'other hours end the discount',
    [course(), way(1), off('200'), hours('5')],
    { way: undefined, discount: '', tuition: '500' },
  ],
  ['an amount off', [course(), way(1), off('200')], { tuition: '800', discount: '200' }],
  [
    'beyond the standard it is only recorded',
    [course(), hours('12'), way(1), off('200')],
    { tuition: '1200', discount: '200' },
  ],
  [
    'also without standard hours',
    [course({ CourseNum: 0 }), hours('5'), way(2), rate('8')],
    { tuition: '500', discount: '100' },
  ],
  [
    'more off than the tuition',
    [course(), way(1), off('1200')],
    { tuition: '1000', discount: '', refusal: '优惠金额不能大于学费金额' },
  ],
  ['nothing goes below 0', [course(), hours('5'), way(1), off('800')], { tuition: '0' }],
  ['a rate', [course(), way(2), rate('8.5')], { tuition: '850', discount: '150' }],
  [
    'a rate rounds half a fen up',
    [course({ Tuitionfee: 2.01 }), way(2), rate('5')],
    { tuition: '1.01', discount: '1' },
  ],
  ['a rate of 0 takes nothing off', [course(), way(2), rate('0')], { tuition: '1000', rate: '0' }],
  [
    'a rate above 9.9',
    [course(), way(2), rate('8'), rate('9.95')],
    { tuition: '1000', rate: '', refusal: '不能超过9.9折' },
  ],
  ['activities add up', [course(), way(3), tick('a0.1', 'a0.2')], { tuition: '999.7', discount: '0.3' }],
  ['activities stop at 0', [course(), way(3), tick('a2000')], { tuition: '0' }],
  [
    'another way starts from the full price',
    [course(), way(3), tick('a50'), way(2)],
    { tuition: '1000', activities: [] },
  ],
  [
    'so does another pay type',
    [course(), hours('4'), way(1), off('50'), payType(13)],
    { tuition: '400', way: undefined },
  ],
  ['another course keeps the rate', [course(), way(2), rate('9'), course({ Tuitionfee: 2000 })], { tuition: '1800' }],
  ['a member buys the remaining hours', [member(18, { PerAmount: 50 })], { hours: '18', tuition: '900' }],
  ['a class that has run out leaves 0 hours', [member(0)], { hours: '0' }],
  ['a member without a price', [member(18, { PerAmount: 0 }), hours('3')], { tuition: '' }],
  ['below 0 is empty for a member', [member(10), hours('5'), way(1), off('800')], { tuition: '' }],
  ["a member's last discount isn't paid again", [typed({ discount: '200' }), member(5)], { discount: '' }],
  [
    'an edit keeps the received tuition as long as the discount is the stored one',
    [stored({ ActualAmount: 750 }), off('20'), off('200')],
    { tuition: '750', discount: '200' },
  ],
  ['and follows another discount', [stored({ ActualAmount: 750 }), off('300')], { tuition: '700', discount: '300' }],
  [
    'a corrected tuition is not undone by the stored discount',
    [stored({ ActualAmount: 1000 }), (now) => typeTuition(now, '800'), off('20'), off('200')],
    { tuition: '800' },
  ],
  [
    'a forgotten discount is taken off a stored payment',
    [stored({ ActualAmount: 1000, DiscountAmount: 0, PerWay: 0 }), way(1), off('200')],
    { tuition: '800', discount: '200' },
  ],
  [
    "an edit up to the standard's hours doesn't fall back to the tuition of fewer",
    [stored({ CourseNum: 5, ActualAmount: 300 }), hours('10'), way(1), off('100')],
    { tuition: '900' },
  ],
  [
    'an activity that has ended leaves the sum and the ticks together',
    [stored({ PerWay: 3 }), tick('ended', 'a50')],
    { tuition: '950', activities: ['a50'] },
  ],
  ['a rate whose field is gone changes nothing', [stored(), rate('8.5')], { tuition: '800', discount: '200' }],
  [
    'an edit of fewer hours follows the discount',
    [stored({ CourseNum: 5, ActualAmount: 300 }), off('100')],
    { tuition: '400' },
  ],
  [
    "an edit doesn't add what was never taken off",
    [stored({ CourseNum: 12, ActualAmount: 1200 }), off('100')],
    { tuition: '1200' },
  ],
])('%s', (_name, steps, figures) => {
  expect(after(steps)).toMatchObject(figures);
});

const record = { CourseNum: 10, ActualAmount: 800, DiscountAmount: 200, PerWay: 1, MaterialAmount: 80 };
test.each<[string, object, Step]>([
  ['a new payment', {}, (now) => applyStandard(now, standard)],
  ['an edit', applyRecord(record), () => priceOfRecord(record, standard)],
  ['a member', { variant: 'member', tuition: '900' }, (now) => applyRemainingHours(now, standard, 8)],
])(
  '%s comes to the same figures whether the standard comes before, between or after the entries',
  (_name, own, apply) => {
    const entry =
      <Given>(rule: Rule<Given>, given: Given): Step =>
      (now) =>
        enter(now, rule, given);
    const entries = [
      entry(typeHours, '6'),
      entry(typeHours, '12'),
      entry(pickDiscountWay, 1),
      entry(typeDiscount, '200'),
      entry(pickDiscountWay, 2),
      entry(typeRate, '8.5'),
      entry(tickActivities, { ids: ['a50'], offered: offers }),
      entry(typeTuition, '750'),
      entry(typeMaterialFee, '50'),
      entry(pickPayType, 5),
      entry(pickPayType, 6),
    ];
    const arrives: Step = (now) => catchUp(now, apply);
    const result = (...steps: Step[]) => after(steps, own);
    for (const one of entries)
      for (const two of entries)
        for (const three of entries) {
          const prompt = result(arrives, one, two, three);
          expect(result(one, arrives, two, three)).toEqual(prompt);
          expect(result(one, two, three, arrives)).toEqual(prompt);
        }
  },
);

test('what was typed and emptied again before the standard came is filled by it', () => {
  const typed = ['3', ''].map<Step>((text) => (now) => enter(now, typeHours, text));
  const late: Step = (now) => catchUp(now, course());
  expect(after([...typed, late])).toMatchObject({ hours: '10', tuition: '1000' });
});

test.each<[Step[], object]>([
  [
    [course()],
    { ActualAmount: '1000.00', AdvanceAmount: '1000.00', DiscountAmount: '', DisCount: undefined, PerWay: null },
  ],
  [[course(), way(2), rate('8.5')], { ActualAmount: '850.00', DiscountAmount: '150.00', DisCount: '8.50', PerWay: 2 }],
  [
    [course(), way(3), tick('a100', 'a50')],
    { ActualAmount: '850.00', DiscountAmount: '150.00', ActiveIds: ['a100', 'a50'] },
  ],
  [[typed({ tuition: '0.0', activities: ['a50'] })], { ActualAmount: '0.0', MaterialAmount: '', ActiveIds: [] }],
  [[course(), payType(5)], { ActualAmount: 0, DiscountAmount: 0, DisCount: '0.00', MaterialAmount: '80.00' }],
  [[course(), payType(2)], { ActualAmount: 0, AdvanceAmount: 0, MaterialAmount: 0 }],
])('amounts on the wire %#', (steps, sent) => {
  expect(amountsForSave(after(steps))).toMatchObject(sent);
});

test.each<[Change, string | undefined]>([
  [{ tuition: '0', materialFee: '0.00' }, 'tuition'],
  [{ tuition: '', materialFee: '80' }, undefined],
  [{ tuition: '-5', materialFee: '80' }, 'tuition'],
  [{ tuition: '100', materialFee: '1e3' }, 'materialFee'],
  [{ payType: 2, tuition: 'x' }, undefined],
])('%j lacks %s', (figures, field) => {
  expect(missingAmount(after([typed(figures)]))).toBe(field);
});

test('only a rate from 1 to 9.9 is saved', () => {
  const wrong = ['', 'x', '0.5', '1', '9.9'].filter((text) => isRateWrong(after([course(), way(2), rate(text)])));
  expect(wrong).toEqual(['', 'x', '0.5']);
});
