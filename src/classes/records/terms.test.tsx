import { render } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { DialogHost } from '@/common/dialog';
import { press, stage } from '@/common/testing';
import { QuarterIndex } from './terms';

test('a term without an order can be saved, since there may be none to choose from', async () => {
  const { wrapper, sent, grant } = stage();
  const screen = (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <QuarterIndex />
      <DialogHost />
    </SafeAreaInsetsContext>
  );
  await render(screen, { wrapper });
  const quarter = { QuarterID: 'q1', QuarterName: '春季学期', YearText: 2025 };
  const row = { quarter, StartDateStr: '2025-02-17', EndDateStr: '2025-06-30' };
  await grant(0, { data_list: [row], data_list_total: 1 });
  await press('编辑');
  await press('保存');
  await press('确认');
  expect(sent[1]?.body).toMatchObject({ info: { QuarterID: 'q1', QuarterName: '春季学期' } });
});
