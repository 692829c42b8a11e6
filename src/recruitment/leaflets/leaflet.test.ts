/*
 * Checks the leaflet helpers without rendering a screen: the addresses, the age limit for
 * templates, and the way of a record through `valuesOf` to the draft that `draftOf` sends. All
 * form cases start from the one record `draft` and spread their changes over it, so no case alters
 * what the next one sees.
 */
import { isRecent, leafletUrls, withDefaultCover } from './leaflet';
import { draftOf, type LeafletValues, missing, valuesOf } from './leafletForm';

// Jest moves this call above the imports, so `leaflet.ts` already gets these values when it loads.
jest.mock('@/core/config', () => ({
  env: { serverURL: 'https://api/', shareURL: 'https://p/' },
  getToken: () => 'secret,org',
  getUserId: () => 'u1',
}));

const own = { RelativePath: '/a.png', ImagePath: 'https://api/a.png' };
/**
 * The record collects edge cases: spaces around the title, an empty cover, two ways to write a
 * date, one picture used twice, and a second section without pictures. Key 26 lies in the range 23
 * to 30 that has default pictures.
 */
const draft = {
  ...{
    TemplateID: 't1',
    TemplateKey: '26',
    CustomizedID: 'l1',
    CoverImagePath: '',
    Title: ' 招生 ',
    OrgNameText: '西溪',
  },
  ...{
    Introduction: '简介',
    Telephone: '分机 8',
    Address: '文三路',
    DateStart: '2026-03-01 00:00:00',
    DateEnd: '2026/3/9',
  },
  ContentList: [{ ContentText: '一', contentImageList: [own, own], Sort: 7 }, { ContentText: '二' }],
};
const FOLDER = 'https://api/H5/recruit-template/template-26/';

test('only the pages inside the app carry the login', () => {
  expect(leafletUrls.leafletPage('https://p', 'l1')).toBe('https://p?id=l1&type=2&token=secret,org');
  expect(leafletUrls.leafletPage('https://p@other', 'l1')).not.toContain('secret');
  expect(leafletUrls.templatePage('https://p.other', 26)).not.toContain('secret');
  expect(leafletUrls.sharedLink('https://p', 'l&1')).toBe('https://p?id=l%261&type=2&user_id=u1');
  expect(leafletUrls.sharedLink('https://p')).toBe('https://p');
});

// Day 31 minus 31 is day 0 of March, which `setDate` turns into 28 February at midnight. The
// comparison is strict: that very moment is too old, one second later is recent. A date after
// today counts as recent too.
test.each([
  ['2026-03-01 00:00:00', true],
  ['2026-02-28 00:00:01', true],
  ['2026-02-28 00:00:00', false],
  ['2026-04-02 08:00:00', true],
  [undefined, false],
])('on 31 March a template of %s is recent: %s', (created, recent) =>
  expect(isRecent(created, '2026-03-31')).toBe(recent),
);

test('what is sent: texts as typed, the default cover, and the pictures of each section or its default one', () => {
  const { modifyInfoJson, modifyContentListJson } = draftOf(valuesOf(withDefaultCover(draft)), draft);
  expect(modifyInfoJson).toMatchObject({
    Title: ' 招生 ',
    DateStart: '2026-03-01',
    DateEnd: '2026-03-09',
    CoverImagePath: `${FOLDER}template-top-banner.jpg`,
  });
  expect(modifyContentListJson).toMatchObject([
    { ContentImage: '/a.png,/a.png', Sort: 7 },
    { ContentImage: `${FOLDER}img2.png` },
  ]);
  expect(valuesOf({ ...draft, TemplateKey: '31' }).sections[1].contentImageList).toEqual([]);
});

test('a default picture that was deleted from a leaflet stays away in the next edit, and in a copy', () => {
  const pictures = (values: LeafletValues) => values.sections.map(({ contentImageList }) => contentImageList.length);
  expect(pictures(valuesOf(draft))).toEqual([2, 1]);
  expect(pictures(valuesOf({ ...draft, edit: true }))).toEqual([2, 0]);
  expect(pictures(valuesOf(draft, true))).toEqual([2, 0]);
});

test.each([
  [true, false, 'l1'],
  [true, true, undefined],
  [false, false, undefined],
])('edit mark %s, copy %s: the leaflet to change is %s', (edit, copy, id) => {
  expect(draftOf(valuesOf(draft), { ...draft, edit }, copy).modifyInfoJson.CustomizedID).toBe(id);
});

// The first gap in the order of the checks wins, so a blank title hides the empty address, and an
// empty section comes before the telephone. The unchanged draft passes with "分机 8", because only
// blankness is checked.
test.each([
  [{ Title: '  ', Address: '' }, '请输入标题'],
  [{ DateStart: undefined, DateEnd: undefined }, '请选择起始日期'],
  [{ ContentList: [{}], Telephone: '' }, '请输内容'],
  [{}, undefined],
])('%j stops at %s', (changes, text) => expect(missing(valuesOf({ ...draft, ...changes }))?.[1]).toBe(text));
