import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { RouteScreen } from '@/app/RouteScreen';
import { routeTable } from '@/app/routeTable';
import { DialogHost } from '@/common/dialog';
import { dropLayer, openLayers } from '@/common/dialog/layers';
import type { RouteRow } from '@/common/navigation';
import { getUserMenus, loginWithEmail } from '@/core/actions/user';
import { run } from '@/core/operation';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { PASSWORD } from '../../server/accounts';
import { createApp, loadFeatures } from '../../server/app';
import { reseed } from '../../server/kit/table';
import { unreached } from './unreached';

type Element = typeof screen.container;

/** A screen to render, and the presses that led to it. */
interface Stop {
  name: string;
  params?: Wire;
  way: string;
}

export const routes = new Map(Object.entries(routeTable as Record<string, RouteRow>).filter(([, row]) => row.screen));
export const drawn = new Set<string>();

const WARNINGS_OF_FAULTS = /^(A part of the app could not be fetched|No such operation)/;

/** Errors and warnings, each with the presses that first led to it. */
export const faults = new Map<string, string>();
let now = '';

function fault(...said: Wire[]) {
  const text = said.map((each) => String(each?.stack ?? each?.componentStack ?? each)).join('\n');
  const [message, ...places] = text.split(/\n(?= +at )/);
  const ours = places.filter((place) => !place.includes('node_modules')).slice(0, 6);
  const what = [message, ...ours].join('\n');
  if (!faults.has(what)) faults.set(what, now);
}

// ---- The back end answers within this process, and time passes only in `perform`.

const store = memoryStore();
let unanswered = 0;

export async function begin() {
  const app = createApp(await loadFeatures());
  globalThis.fetch = async (address, request) => {
    unanswered += 1;
    try {
      const reply = await app.request(String(address), { ...request, signal: null });
      return new Response(await reply.arrayBuffer(), reply);
    } finally {
      unanswered -= 1;
    }
  };
  globalThis.requestAnimationFrame = (draw) => Number(setTimeout(() => draw(Date.now()), 100));
  console.error = fault;
  // Screens also log warnings about normal situations, such as a denied permission or an expired login.
  console.warn = (...said) => WARNINGS_OF_FAULTS.test(said[0]) && fault(...said);
}

/** Resets the data, because an earlier press may have deleted what the next one needs, or disabled the account. */
async function logIn(account: string) {
  reseed();
  await run(loginWithEmail(account, PASSWORD));
  await run(getUserMenus());
}

/** Runs `what` and waits until no request is pending: a response may lead to the next request. */
async function perform(what: () => unknown) {
  try {
    await act(async () => void (await what()));
    let rounds = 0;
    do {
      rounds += 1;
      if (rounds > 50) throw new Error('This screen never stops sending requests');
      await act(async () => {
        while (unanswered) await new Promise((next) => setImmediate(next));
        // Animations, search fields and the guard against double taps have short delays.
        await jest.advanceTimersByTimeAsync(400);
      });
    } while (unanswered);
  } catch (error) {
    fault(error);
  }
}

// ---- One screen, with a navigator that only notes what it is asked for

let opened: Omit<Stop, 'way'>[] = [];
let isClosed = false;

function navigatorOf(name: string): Wire {
  const state = { index: 1, routes: ['Home', name].map((each) => ({ key: each, name: each })) };
  return {
    dispatch(action: Wire) {
      if (action.type === 'PUSH') return void opened.push(action.payload);
      isClosed = true;
      const top = action(state).payload.routes.at(-1);
      if (!state.routes.some(({ key }) => key === top.key)) opened.push(top);
    },
    getState: () => state,
    isFocused: () => true,
    setOptions() {},
    setParams() {},
    addListener: () => () => {},
  };
}

async function draw({ name, params }: Stop) {
  isClosed = false;
  const isRoute = (other: string) => routes.has(other);
  const route = { key: name, name, params };
  const props: Wire = { row: routes.get(name), isRoute, navigation: navigatorOf(name), route };
  await perform(() =>
    render(
      <Provider store={store as never}>
        <RouteScreen {...props} />
        <DialogHost />
      </Provider>,
    ),
  );
}

async function leave() {
  await perform(() => screen.unmount());
  for (const { id } of openLayers()) dropLayer(id);
}

const topLayer = () => openLayers().findLast(({ leaving }) => !leaving);

// ---- What can be pressed

const wordsOf = (node: Element | string): string =>
  typeof node === 'string'
    ? node
    : (node.props['aria-label'] ?? node.props.accessibilityLabel ?? node.children.map(wordsOf).join(' '));

const componentName = (type: Wire): string =>
  type instanceof Object ? (type.displayName ?? type.name ?? componentName(type.render ?? type.type)) : '';

/** The components that rendered an element, from the inside out. They are the same for all rows of a list. */
function ownersOf({ unstable_fiber }: Element) {
  const names: string[] = [];
  for (let fiber: Wire = unstable_fiber; fiber; fiber = fiber._debugOwner) names.push(componentName(fiber.type));
  return names.filter((name) => name && !['View', 'Text', 'Pressable', 'Tap'].includes(name));
}

/** What a user could press now, rows first. */
function offered() {
  const dialog = screen.container.queryAll(({ props }) => props.role === 'dialog').at(-1);
  const canPress = ({ props }: Element) =>
    (props.onClick || props.onPress) && !props['aria-disabled'] && props.testID !== 'dialogMask';
  return (dialog ?? screen.container)
    .queryAll(canPress)
    .map((element) => {
      const owners = ownersOf(element);
      return {
        element,
        words: wordsOf(element).trim(),
        part: owners.join(' < '),
        control: owners.slice(0, 3).join(' < '),
        isRow: !dialog && owners.includes('CellRenderer'),
        isTab: element.props.role === 'tab',
      };
    })
    .sort((a, b) => Number(b.isRow) - Number(a.isRow));
}

function layerOf(element: Element): Element | null {
  return element.props.role === 'dialog' || !element.parent ? element : layerOf(element.parent);
}

/** A scroll view beside a text field takes the first tap for itself, to hide the keyboard, unless it is told not to. */
function findLostTaps() {
  const fields = screen.container.queryAll(({ type, props }) => type === 'TextInput' && props.editable !== false);
  const layers = fields.map(layerOf);
  const takesTaps = ({ type, props }: Element) => type === 'RCTScrollView' && !props.keyboardShouldPersistTaps;
  for (const view of layers.length ? screen.container.queryAll(takesTaps) : []) {
    if (layers.includes(layerOf(view)) && view.queryAll(({ props }) => props.onClick || props.onPress).length)
      fault(`With the keyboard open, the first tap is lost: keyboardShouldPersistTaps is missing in ${ownersOf(view)}`);
  }
}

// ---- What is worth a press: most elements lead nowhere, so the walk remembers which kinds do

const found = new Set<string>();
const isNew = (what: string) => !found.has(what) && !!found.add(what);

/** How many presses in a row on this kind of element led to nothing new. */
const fruitless = new Map<string, number>();
const rate = (what: string, isFruitful: boolean) =>
  fruitless.set(what, isFruitful ? 0 : (fruitless.get(what) ?? 0) + 1);
const isDull = (what: string, patience: number) => (fruitless.get(what) ?? 0) >= patience;

/** Renders a screen, presses what may lead on, and returns the screens that this opened for the first time. */
async function visit(stop: Stop, account: string) {
  drawn.add(stop.name);
  now = stop.way;
  opened = [];
  await draw(stop);

  const next: Stop[] = [];
  const pressed = new Set<string>();
  const isHome = stop.name === 'Home';
  let opener = { place: '', key: '', control: '' };
  const choices = () => {
    const layer = topLayer();
    return offered()
      .map((one) => ({ ...one, place: `${layer ? opener.place : stop.name}: ${one.part}` }))
      .map((one) => ({ ...one, key: `${one.place} "${one.words}"` }))
      .filter(({ key }) => !pressed.has(key))
      .filter(
        ({ place, control, isRow, isTab }) =>
          isHome || (!isDull(place, layer ? 3 : 2) && (isRow || isTab || !isDull(control, 5))),
      );
  };

  for (const { part } of offered()) found.add(part);
  findLostTaps();
  let unseen = choices().map(({ key }) => key);
  for (let left = isHome ? 200 : 40; left > 0; left -= 1) {
    const layer = topLayer();
    const [choice, ...others] = choices();
    if (!choice) {
      if (layer) await perform(() => layer.onBack?.());
      // Another tab or an open form may have replaced the initial elements.
      else if (unseen.every((key) => pressed.has(key))) break;
      else unseen = [];
      if (layer && !topLayer()) continue;
      await leave();
      await draw(stop);
      continue;
    }

    pressed.add(choice.key);
    if (!layer) opener = choice;
    now = `${stop.way} > "${choice.words.slice(0, 20)}"`;
    // Not awaited: the handler may wait for a response that only another press gives.
    await perform(() => void fireEvent.press(choice.element).catch(fault));

    let isFruitful = !layer && !!topLayer() && choices().length > 0;
    for (const screen of opened.splice(0)) {
      if (isNew(`${choice.place} > ${screen.name}`)) {
        isFruitful = true;
        for (const { control } of [choice, opener]) found.add(control);
      }
      if (isNew(`${account} > ${screen.name}`)) next.push({ ...screen, way: `${now} > ${screen.name}` });
    }
    for (const { part } of offered()) if (isNew(part)) isFruitful = true;
    findLostTaps();
    rate(choice.place, isFruitful);
    rate(choice.control, found.has(choice.control));

    // A sheet that closes after a selection is opened again for its other options.
    if (layer && others.length && !topLayer()) pressed.delete(opener.key);
    if (!store.getState().user.isLoggedIn) {
      await perform(() => logIn(account));
      isClosed = true;
    }
    if (isClosed) {
      await leave();
      await draw(stop);
    }
  }
  await leave();
  return next;
}

async function walkFrom(start: Stop, account: string) {
  const queue = [start];
  for (const stop of queue) queue.push(...(await visit(stop, account)));
}

/** Walks from Home with this account, then from the screens that no press has reached. */
export async function walk(account: string) {
  await logIn(account);
  await walkFrom({ name: 'Home', way: account }, account);
  for (const [name, parameters] of Object.entries(unreached[account])) {
    if (!drawn.has(name)) await walkFrom({ name, params: await parameters(), way: `${account} at ${name}` }, account);
  }
}
