// biome-ignore-all lint/suspicious/noTemplateCurlyInString: placeholders that fillText replaces
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fallback } from './fallback';
import { fillText, QKI18n, setTextLocale } from './index';

afterEach(() => setTextLocale('zh'));

/** The keys that a file looks up or hands to a title, a question or a toast. Chinese words are texts themselves. */
const keysIn = (source: string) =>
  [
    ...source.matchAll(
      /\b(?:QKI18n\.get|fillText)\([^()]*|\b(?:title|message|waiting|done|failed): (?:\{ key: )?'\w*'/g,
    ),
  ]
    .flatMap(([use]) => [...use.matchAll(/(?<!=== )'([A-Za-z]\w*)'/g)])
    .map(([, key]) => key!);

test('every key in use has its text', () => {
  const src = join(__dirname, '../..');
  const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter((file) =>
    /(?<!\.test)\.tsx?$/.test(file),
  );
  const used = files.flatMap((file) => keysIn(readFileSync(join(src, file), 'utf8')));
  expect(used).toEqual(expect.arrayContaining(['Cancel', 'Please_confirm', 'Setting']));
  expect(used.filter((key) => QKI18n.get(key) === key)).toEqual([]);
});

test('the fallback has each text in both languages', () => {
  expect(Object.keys(fallback.en)).toEqual(Object.keys(fallback.zh));
});

test.each([
  ['zh', 'Cancel', '取消'],
  ['zh-CN', 'Cancel', '取消'],
  ['zh-TW', 'ok', '确定'],
  ['', 'ChooseOrgContextFailTip', '盟校功能暂未开放!'],
  ['en-US', 'Cancel', 'Cancel'],
  ['en', 'ok', 'Confirm'],
  ['en', 'OK', 'OK'],
  ['en', 'Parental_advice', ' Advice from Parents'],
  ['fr-FR', 'Cancel', '取消'],
  // no English text: Chinese rather than a raw key
  ['en', 'account_tips', '请输入账号'],
  ['zh', 'minutes', '分钟'],
  ['en', 'Teacher', 'Teacher'],
  // a key without any text is the text
  ['en', '再按一次返回键将退出应用', '再按一次返回键将退出应用'],
  ['zh', 'constructor', 'constructor'],
  ['zh', '', ''],
  ['zh', 'Total', '共${total}条数据'],
])('in "%s" the key "%s" reads "%s"', (locale, key, text) => {
  setTextLocale(locale);
  expect(QKI18n.get(key)).toBe(text);
});

test('placeholders of both forms are filled, also with texts that hold a $', () => {
  expect(fillText('Total', { total: 0 })).toBe('共0条数据');
  expect(fillText('TeacherStatInfo', { TotalSchedules: 3, TotalCoursePeriods: '$&' })).toBe(
    'Hey，您已上了3次课，累计$&个课时！',
  );
  expect(fillText('HeadTotal', { count: 12 })).toBe('总部(12人)');
});
