/*
 * Tests the web page screens by playing the part of the page inside them. The WebView is mocked by
 * a component that keeps its latest props, and the tests call those props to report loading,
 * errors, history and messages. Each test starts with `open`, which renders the screen beside the
 * dialog host and collects its navigation listeners. The mocks, the listeners and the dialog
 * layers live outside the rendered tree, so whatever a test leaves there can reach the next one.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { DialogHost, isCovered } from '@/common/dialog';
import { closeLayer, newLayerId, openLayers, putLayer } from '@/common/dialog/layers';
import { stage } from '@/common/testing';
import type { Wire } from '@/core/types';
import { NewDetail, TopicDetail } from './InformationPage';
import { XftPage } from './siteScreens';

/**
 * Serves both as the handle the screen gets through its ref and as the record of the props. Jest
 * moves the mock factories above the imports and lets them use outer variables only if their names
 * begin with "mock".
 */
const mockView = { goBack: jest.fn(), injectJavaScript: jest.fn(), props: {} as Wire };
let mockShared: Wire;
jest.mock('react-native-webview', () => ({
  WebView: (props: Wire) => {
    mockView.props = props;
    // Sets the ref while rendering, as there is no native view to do it. This works for object
    // refs only.
    props.ref.current = mockView;
    return null;
  },
}));
// Can be empty because no test here passes a `bgm`, without which no music is opened.
jest.mock('@/platform/backgroundMusic', () => ({}));
jest.mock('@/common/share/AppShare', () => ({
  AppShare: ({ share_info }: Wire) => {
    mockShared = share_info;
    return null;
  },
}));

/**
 * Pairs rather than a map, since a screen may listen to the same event more than once.
 */
let listeners: [event: string, listener: () => void][];
/** 'willBlur': another screen covers this one; 'didFocus': the user is back. */
const happens = (event: string) =>
  act(async () => {
    for (const [heard, listener] of listeners) if (heard === event) listener();
  });

async function open(Screen: ComponentType<Wire>, params: object) {
  const { wrapper, navigation } = stage();
  listeners = [];
  // Has to be in place before the render, because a screen may subscribe as it mounts.
  navigation.addListener = (event: string, listener: () => void) => {
    listeners.push([event, listener]);
    // Removing does nothing: a dropped listener still hears `happens` until the next `open`
    // empties the list.
    return { remove() {} };
  };
  await render(
    <>
      <Screen navigation={navigation} params={params} />
      <DialogHost />
    </>,
    { wrapper },
  );
  return navigation;
}
/**
 * The address is read at the time of the call, so the message comes from the page shown at that
 * moment.
 */
const post = (message: object) =>
  act(async () =>
    mockView.props.onMessage({ nativeEvent: { url: mockView.props.source.uri, data: JSON.stringify(message) } }),
  );
const goBack = () => fireEvent.press(screen.getByRole('button', { name: '返回' }));

test('the finance page goes back through its own pages before it closes', async () => {
  const navigation = await open(XftPage, { url: 'https://finance.example/' });
  mockView.props.onNavigationStateChange({ canGoBack: true });
  await goBack();
  expect(navigation.goBack).not.toHaveBeenCalled();
  mockView.props.onNavigationStateChange({ canGoBack: false });
  await goBack();
  // One call each after two presses: the first went to the site's history, the second to the
  // app's.
  expect(mockView.goBack).toHaveBeenCalledTimes(1);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('the share sheet holds the newest item and goes with the page', async () => {
  await open(NewDetail, { path: '/a/0' });
  await post({ type: 'to-share', path: 'https://a', infoData: { title: '甲' } });
  await post({ type: 'to-share', path: 'https://b', infoData: { title: '乙' } });
  expect(mockShared).toMatchObject({ title: '乙', webpageUrl: 'https://b/1' });
  await screen.unmount();
  // A layer that is still leaving doesn't count as open.
  expect(openLayers().filter(({ leaving }) => !leaving)).toEqual([]);
});

test("a page that would draw its own way back gets the app's until it has loaded", async () => {
  const navigation = await open(NewDetail, { path: '/a/0', infoType: 2 });
  expect(screen.queryByRole('button', { name: '返回' })).toBeNull();
  // A WebView reports the end of loading after a failure too, so this pair must leave the button
  // in place. Only the later end without an error removes it.
  await act(async () => {
    mockView.props.onError();
    mockView.props.onLoadEnd();
  });
  await goBack();
  expect(navigation.goBack).toHaveBeenCalled();
  await act(async () => mockView.props.onLoadEnd());
  expect(screen.queryByRole('button', { name: '返回' })).toBeNull();
});

test('a topic replaces the open screens, unless one of them holds a form', async () => {
  const navigation = await open(TopicDetail, { path: '/a/0' });
  navigation.openOverHome = jest.fn();
  const next = { path: '/b/0', infoType: 2 };
  await post({ type: 'nav-to', path: '/b', infoType: 2 });
  expect(navigation.openOverHome).toHaveBeenCalledWith('TopicDetail', next);
  const id = newLayerId();
  // With this layer open, the same message must lead to `navigate`, which keeps the screens below,
  // and not to `openOverHome`.
  await act(async () => putLayer({ id, level: 'overlay', from: 'full', content: null, away: true }));
  await post({ type: 'nav-to', path: '/b', infoType: 2 });
  expect(navigation.navigate).toHaveBeenCalledWith('TopicDetail', next);
  expect(navigation.openOverHome).toHaveBeenCalledTimes(1);
  // Without this the layer would still be open in the next test.
  await act(async () => closeLayer(id));
});

test('a page that the edit form leads to covers the form, which is there again on return', async () => {
  const navigation = await open(NewDetail, { path: '/a/0' });
  await post({ type: 'form-update', formType: '资讯', informationType: 1 });
  await post({ type: 'nav-to', path: '/b', infoType: 1 });
  expect(navigation.navigate).toHaveBeenCalledWith('NewDetail', { path: '/b/0', infoType: 1 });
  const form = mockView.props.source.uri;
  // While the other screen is in front, the form must not cover it.
  await happens('willBlur');
  expect(isCovered()).toBe(false);
  await happens('didFocus');
  expect(isCovered()).toBe(true);
  expect(mockView.props.source.uri).toBe(form);
});
