/** Key-value storage, encrypted at rest and private to this app. Names are letters, digits, "_", "-" and ".". */
export interface Vault {
  /** null if there is no such entry, or it can't be decrypted. */
  read(name: string): Promise<string | null>;
  /** Rejects if the entry can't be saved; its old value then remains. */
  write(name: string, text: string): Promise<void>;
  /**
   * Writes what `change` returns. If another tab of the browser has written the entry since this one has read or
   * written it, `change` is called again, with that text. Never overwrites a text that `change` hasn't seen.
   */
  update(name: string, change: (text?: string | null) => string): Promise<void>;
  remove(name: string): Promise<void>;
  names(): Promise<string[]>;
}

export interface EntryStore {
  load(name: string): Promise<Uint8Array<ArrayBuffer> | null>;
  /** Must be atomic: if the app is killed, either the old or the new value remains. */
  save(name: string, sealed: Uint8Array): Promise<void>;
  remove(name: string): Promise<void>;
  names(): Promise<string[]>;
  /** Where several tabs share the entries: saves nothing and returns false if another one has saved this entry. */
  saveIfUnchanged?(name: string, sealed: Uint8Array): Promise<boolean>;
}

export interface Cipher {
  seal(text: string): Promise<Uint8Array>;
  open(sealed: Uint8Array<ArrayBuffer>): Promise<string>;
}

/** Creates a vault that encrypts its entries with `cipher` and stores them in `store`. */
export function sealedEntries(store: EntryStore, cipher: Cipher): Vault {
  const latest = new Map<string, Promise<unknown>>();

  // Encrypting takes longer for a longer text: without a queue, an older value could overwrite a newer one.
  function inTurn<T>(name: string, task: () => Promise<T>): Promise<T> {
    if (!/^[\w.-]+$/.test(name)) return Promise.reject(new Error(`Not a vault entry name: ${name}`));
    const turn = (latest.get(name) ?? Promise.resolve()).then(task, task);
    latest.set(name, turn);
    return turn;
  }

  async function open(name: string) {
    try {
      const sealed = await store.load(name);
      return sealed && (await cipher.open(sealed));
    } catch (error) {
      console.warn(`The saved copy of "${name}" can't be read and counts as missing.`, error);
      return null;
    }
  }

  async function update(name: string, text: string, change: (text: string | null) => string): Promise<void> {
    const sealed = await cipher.seal(text);
    if (!store.saveIfUnchanged) return store.save(name, sealed);
    if (!(await store.saveIfUnchanged(name, sealed))) return update(name, change(await open(name)), change);
  }

  return {
    read: (name) => inTurn(name, () => open(name)),
    write: (name, text) => inTurn(name, async () => store.save(name, await cipher.seal(text))),
    update: (name, change) => inTurn(name, () => update(name, change(), change)),
    remove: (name) => inTurn(name, () => store.remove(name)),
    names: () => store.names(),
  };
}
