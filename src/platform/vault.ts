import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import { Directory, File, Paths } from 'expo-file-system';
import * as SecureStore from 'expo-secure-store';
import { once } from './once';
import { type Cipher, type EntryStore, sealedEntries } from './sealedEntries';

const KEY_NAME = 'vault-key';
const SEALED = '.sealed';
const FRESH = '.fresh';

const theKey = once(async () => {
  const saved = await SecureStore.getItemAsync(KEY_NAME);
  if (saved) return AESEncryptionKey.import(saved, 'base64');
  const made = await AESEncryptionKey.generate();
  await SecureStore.setItemAsync(KEY_NAME, await made.encoded('base64'), {
    keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  });
  return made;
});

// With built-in functions only: a TextDecoder written in JavaScript takes ten times as long.
function utf8ToText(bytes: Uint8Array): string {
  const most = 4096; // arguments that the engine can pass in one call
  let binary = '';
  for (let at = 0; at < bytes.length; at += most) {
    binary += String.fromCharCode.apply(null, bytes.subarray(at, at + most) as unknown as number[]);
  }
  return decodeURIComponent(escape(binary));
}

const cipher: Cipher = {
  async seal(text) {
    const sealed = await aesEncryptAsync(new TextEncoder().encode(text), await theKey());
    return sealed.combined();
  },
  async open(sealed) {
    const data = AESSealedData.fromCombined(sealed);
    const plain = await aesDecryptAsync(data, await theKey());
    // Up to Android 9, the result is longer by the tag's length, filled up with zeros.
    return utf8ToText(plain.subarray(0, data.combinedSize - data.ivSize - data.tagSize));
  },
};

function folder(): Directory {
  const place = new Directory(Paths.document, 'vault');
  if (!place.exists) place.create({ intermediates: true, idempotent: true });
  return place;
}

/**
 * The file of an entry. `save` deletes the old file before it renames the new one. If the app was killed in between,
 * only the new one is left, complete, and is renamed here.
 */
function settled(name: string): File {
  const file = new File(folder(), name + SEALED);
  const fresh = new File(folder(), name + FRESH);
  if (!file.exists && fresh.exists) fresh.rename(name + SEALED);
  return file;
}

const files: EntryStore = {
  async load(name) {
    const file = settled(name);
    return file.exists ? file.bytes() : null;
  },
  async save(name, sealed) {
    const file = settled(name);
    const fresh = new File(folder(), name + FRESH);
    try {
      fresh.write(sealed);
      if (fresh.size !== sealed.length) throw new Error(`No room on the device to save "${name}".`);
    } catch (error) {
      if (fresh.exists) fresh.delete();
      throw error;
    }
    if (file.exists) file.delete();
    fresh.rename(name + SEALED);
  },
  async remove(name) {
    // The new copy first: if only that were left, `settled` would restore the entry.
    for (const ending of [FRESH, SEALED]) {
      const file = new File(folder(), name + ending);
      if (file.exists) file.delete();
    }
  },
  async names() {
    const names = folder()
      .list()
      .map((file) => file.name.replace(/\.\w+$/, ''));
    return [...new Set(names)];
  },
};

export const vault = sealedEntries(files, cipher);
