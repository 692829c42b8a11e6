import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { NavigationProvider } from './navigation';

/** For tests: a store, a navigation and a server. The test sends its responses, at any time and in any order. */
export function stage() {
  const store = memoryStore();
  const server = fakeServer();
  const answer = server.holds();
  const navigation: Wire = { navigate: jest.fn(), goBack: jest.fn(), addListener: () => ({ remove() {} }) };
  const frame = { navigation, setHeader: jest.fn() };
  return {
    store,
    navigation,
    sent: server.sent,
    wrapper: ({ children }: { children: ReactNode }) => (
      <Provider store={store as Wire}>
        <NavigationProvider frame={frame}>{children}</NavigationProvider>
      </Provider>
    ),
    grant: (place: number, data: Wire = {}) => act(async () => answer(place, { result: true, data })),
    refuse: (place: number, message: string) => act(async () => answer(place, { result: false, message })),
    /** A reply that doesn't say whether it worked, as after a timeout. */
    lose: (place: number) => act(async () => answer(place, {})),
  };
}

/** Presses the element with this text, without waiting for responses. */
export const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));
