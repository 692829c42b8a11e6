/*
 * Renders the employee search and answers its requests one by one, to see which page it asks for
 * next and when.
 */
import { render, screen } from '@testing-library/react-native';
import { hideToast } from '@/common/dialog';
import { press, stage } from '@/common/testing';
import { EmployeeSearchIndex } from './employees';

test('pages without a row to show are followed by the next one; a failed one waits for the user', async () => {
  const { navigation, wrapper, sent, grant, refuse } = stage();
  await render(<EmployeeSearchIndex navigation={navigation} params={undefined} />, { wrapper });
  // 15 equal rows of 45 make three pages. Rows without `employee` aren't shown, so such a page
  // leaves the list empty.
  const page = (row: object) => ({ data_list: Array(15).fill(row), data_list_total: 45 });
  const pages = () => sent.map(({ body }) => body.pageIndex);
  await grant(0, page({ user: { realname: '白露' } }));
  await refuse(1, '网络连接失败');
  expect(pages()).toEqual([1, 2]);
  await press('点击重新加载');
  await grant(2, page({ user: { realname: '白露' } }));
  await grant(3, page({ user: { realname: '陈思涵' }, employee: {} }));
  // Page 2 appears twice, once failed and once reloaded. Page 3 follows without a press, as the
  // reloaded page again had no row to show.
  expect(pages()).toEqual([1, 2, 2, 3]);
  expect(screen.getAllByText('陈思涵').length).toBeGreaterThan(0);
  hideToast();
});
