/*
 * Runs `update` from three simulated tabs at once and checks that the digit of each one survives.
 * The tabs share one map, but each has its own vault and its own record of what it has seen, so a
 * tab that loses the race must load the entry and call `change` again.
 */
import { type Cipher, type EntryStore, sealedEntries } from './sealedEntries';

const bytes = (text: string) => new TextEncoder().encode(text);
const cipher: Cipher = { seal: async (text) => bytes(text), open: async (sealed) => new TextDecoder().decode(sealed) };

/** What a browser tab sees of the entries that all tabs share. */
function tabOf(shared: Map<string, Uint8Array<ArrayBuffer>>) {
  const seen = new Map<string, Uint8Array | undefined>();
  const save = async (name: string, sealed: Uint8Array) => {
    shared.set(name, sealed as Uint8Array<ArrayBuffer>);
    seen.set(name, sealed);
  };
  const store: EntryStore = {
    async load(name) {
      seen.set(name, shared.get(name));
      return shared.get(name) ?? null;
    },
    save,
    async saveIfUnchanged(name, sealed) {
      // Compares by identity, which tells versions apart because `seal` returns a new array each
      // time. Nothing is awaited between this check and the write, so no other tab gets in
      // between.
      const isUnchanged = shared.get(name) === seen.get(name);
      if (isUnchanged) await save(name, sealed);
      return isUnchanged;
    },
    remove: async (name) => void shared.delete(name),
    names: async () => [...shared.keys()],
  };
  return sealedEntries(store, cipher);
}

test('an update never overwrites what another tab has written unseen', async () => {
  const shared = new Map<string, Uint8Array<ArrayBuffer>>();
  const tabs = [tabOf(shared), tabOf(shared), tabOf(shared)];
  await Promise.all(tabs.map((tab, index) => tab.update('list', (text) => `${text ?? ''}${index}`)));
  expect([...((await tabs[0].read('list')) ?? '')].sort()).toEqual(['0', '1', '2']);
});
