import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SwipeTabs } from './SwipeTabs';

const tabs = [{ label: '收藏' }, { label: '关注' }, { label: '动态' }];
const page = (name: string) => screen.getByText(`${name}页`, { includeHiddenElements: true });
const laidOut = (width: number) => fireEvent(page('关注'), 'layout', { nativeEvent: { layout: { width } } });
const scrolled = (x: number, width: number) =>
  fireEvent.scroll(page('关注'), { nativeEvent: { contentOffset: { x }, layoutMeasurement: { width } } });

it('the chosen page keeps its place while another screen covers it', async () => {
  await render(
    <SwipeTabs tabs={tabs} first={1}>
      {({ label }) => <Text>{label}页</Text>}
    </SwipeTabs>,
  );
  await laidOut(375);
  await scrolled(750, 375);

  await laidOut(0);
  await scrolled(0, 0);
  expect(page('动态').parent).toHaveStyle({ width: 375 });
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('动态');
});
