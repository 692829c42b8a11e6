/*
 * Tests the pure logic behind the notice form: recipient choices, the check for missing fields,
 * and the body to save. No screen is rendered and no request is sent.
 */
import { emailPlaceHolder } from '@/core/utils/strings';
import { NO_ID } from '@/core/utils/values';
import { missingIn, noticeToSave, valuesOf } from './noticeToSave';
import { choiceOf, choiceOn, everybody, recipientsOf, recipientsText, type Tab, tabOf } from './recipients';

const a = { selectedKey: 'a', selectedLabel: '甲' };
const b = { selectedKey: 'b', selectedLabel: '乙' };

// Each row gives a tab, the ticked entries, and the expected kind, keys and text. In the fifth row
// 'a' is ticked beside everybody; everybody wins, and the key 'a' is dropped.
test.each<[Tab, (typeof a)[], number, string, string]>([
  ['departments', [everybody], 1, '', '总部(全部)'],
  ['employees', [b, a], 2, 'b,a', '员工(乙,甲)'],
  ['departments', [a], 3, 'a', '部门(甲)'],
  ['schools', [a], 4, 'a', '盟校(甲)'],
  ['schools', [everybody, a], 5, '', '盟校(全部)'],
  ['allParents', [everybody], 6, '', '家长(全部)'],
  ['courseGroups', [a, b], 7, 'a,b', '甲,乙'],
  ['staff', [a], 8, 'a', '甲'],
  ['parents', [everybody], 9, '', '家长(全部)'],
])('on the tab %s, %j is kind %i, and opens there again', (tab, ticked, ReceiveType, ReceiveParam, shown) => {
  const recipients = recipientsOf(choiceOn(tab, ticked));
  expect(recipients).toMatchObject({ ReceiveType, ReceiveParam });
  expect(recipientsText(recipients)).toBe(shown);
  expect(tabOf(choiceOf(recipients))).toBe(tab);
  expect(recipientsOf(choiceOf(recipients))).toEqual(recipients);
  // An empty tab still finds a kind in `choiceOn`; it is `recipientsOf` that turns it into 0.
  expect(recipientsOf(choiceOn(tab, [])).ReceiveType).toBe(0);
});

// Each row fills the field that the row before lacked, which also fixes the order of the checks.
// An image without text counts as content.
test.each([
  [{}, '请录入标题'],
  [{ Title: '放假', Content: '<div><br></div>' }, '请录入通知内容'],
  [{ Title: '放假', Content: '<img src="a.png">' }, '请选择接收人'],
])('%j is not sent', (notice, text) => {
  expect(missingIn(valuesOf(notice))?.[1]).toBe(text);
});

test('a new notice has no id and no pinned days; an edited one goes back whole, to be audited anew', () => {
  const fresh = noticeToSave(valuesOf()).NoticeInfo;
  expect(fresh).toMatchObject({ NoticeID: NO_ID, isTop: 0, ExamineUsers: '', Status: 2, IsImportant: 0 });
  expect(fresh).not.toHaveProperty('TopNum');

  const file = (FileName: string) => ({ attachment_info: { FilePath: `/${FileName}`, FileName } });
  const read = { NoticeID: 'n', Status: 3, IsTop: 1, TopNum: 7, ExamineUsers: 'x', NoticeFileList: [file('old')] };
  // The placeholder at the end has to be gone from the saved content.
  const values = { ...valuesOf(read), Content: `<p>改</p>${emailPlaceHolder}`, files: [file('old'), file('new')] };
  expect(noticeToSave(values, read)).toMatchObject({
    NoticeInfo: { ...read, Status: 2, isTop: 1, Content: '<p>改</p>' },
    NoticeFiles: [
      { FilePath: '/old', FileName: 'old', OrderNum: 1 },
      { FilePath: '/new', FileName: 'new', OrderNum: 2 },
    ],
  });
});
