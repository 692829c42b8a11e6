import { once } from './once';
import { type Cipher, type EntryStore, sealedEntries, type Vault } from './sealedEntries';

const IV_LENGTH = 12;
/** Some browsers never open their storage, which must not keep the app from starting. */
const TIMEOUT_MS = 5000;

function done<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

const database = once(() => {
  const request = indexedDB.open('vault', 1);
  request.onupgradeneeded = () => {
    request.result.createObjectStore('keys');
    request.result.createObjectStore('entries');
  };
  const noAnswer = new Promise<never>((_resolve, reject) => {
    setTimeout(() => reject(new Error('The browser does not open its storage.')), TIMEOUT_MS);
  });
  return Promise.race([done(request), noAnswer]);
});

async function read<T>(table: string, ask: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  return done(ask((await database()).transaction(table).objectStore(table)));
}

/** Resolves once the change is on the disk: on a full disk, a request can succeed and its transaction still fail. */
async function change(table: string, act: (store: IDBObjectStore) => void): Promise<void> {
  const transaction = (await database()).transaction(table, 'readwrite');
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
    act(transaction.objectStore(table));
  });
}

const theKey = once(async (): Promise<CryptoKey> => {
  const saved: CryptoKey | undefined = await read('keys', (store) => store.get('vault'));
  if (saved) return saved;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // Another tab may have stored a key in the meantime: `add` then fails, and that key is used.
  const refusal = await change('keys', (store) => store.add(made, 'vault')).catch((error) => error);
  const kept: CryptoKey | undefined = await read('keys', (store) => store.get('vault'));
  // The key couldn't be stored, for instance on a full disk: the next write tries again.
  if (!kept) throw refusal;
  return kept;
});

const cipher: Cipher = {
  async seal(text) {
    const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await theKey(), new TextEncoder().encode(text));
    const sealed = new Uint8Array(IV_LENGTH + data.byteLength);
    sealed.set(iv);
    sealed.set(new Uint8Array(data), IV_LENGTH);
    return sealed;
  },
  async open(sealed) {
    const iv = sealed.subarray(0, IV_LENGTH);
    const data = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await theKey(), sealed.subarray(IV_LENGTH));
    return new TextDecoder().decode(data);
  },
};

/** The start of each entry, as this tab has read or written it last. It is random, and so tells its versions apart. */
const seen = new Map<string, string>();
const startOf = (sealed?: Uint8Array) => String(sealed?.subarray(0, IV_LENGTH));
const see = (name: string, sealed?: Uint8Array) => seen.set(name, startOf(sealed));

const entries: EntryStore = {
  async load(name) {
    const sealed: Uint8Array<ArrayBuffer> | undefined = await read('entries', (store) => store.get(name));
    see(name, sealed);
    return sealed ?? null;
  },
  async save(name, sealed) {
    await change('entries', (store) => store.put(sealed, name));
    see(name, sealed);
  },
  async saveIfUnchanged(name, sealed) {
    let isUnchanged = false;
    // In one transaction, so that no other tab can write in between.
    await change('entries', (store) => {
      const present = store.get(name);
      present.onsuccess = () => {
        isUnchanged = startOf(present.result) === seen.get(name);
        if (isUnchanged) store.put(sealed, name);
      };
    });
    if (isUnchanged) see(name, sealed);
    return isUnchanged;
  },
  remove: (name) => change('entries', (store) => store.delete(name)),
  names: async () => (await read('entries', (store) => store.getAllKeys())).map(String),
};

/** For pages without `crypto.subtle`: those loaded over http, except from localhost. */
function untilReload(): Vault {
  console.warn('This page has no encryption (it came over http): nothing is saved, a reload starts afresh.');
  const texts = new Map<string, string>();
  return {
    read: async (name) => texts.get(name) ?? null,
    write: async (name, text) => void texts.set(name, text),
    update: async (name, change) => void texts.set(name, change()),
    remove: async (name) => void texts.delete(name),
    names: async () => [...texts.keys()],
  };
}

export const vault: Vault = globalThis.crypto?.subtle ? sealedEntries(entries, cipher) : untilReload();
