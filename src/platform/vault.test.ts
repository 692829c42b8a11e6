/*
 * Tests the phone vault against a disk and a key store in memory, with encryption that really
 * runs. Entries pass through the same queue, cipher and file steps as in the app, and the tests
 * reach into `mockDisk` to inspect, damage or move the stored bytes. The disk is emptied before
 * each test; the key store is not.
 */
import aes from 'expo-crypto/build/aes/ExpoCryptoAES';
import { vault } from './vault';

/**
 * Jest lifts the `jest.mock` calls above the imports and wants the prefix `mock` on outside
 * variables that their factories use.
 */
const mockDisk = new Map<string, Uint8Array>();
const mockRoom = { bytes: Number.POSITIVE_INFINITY };

jest.mock('expo-crypto/build/aes/ExpoCryptoAES', () => jest.requireActual('expo-crypto/build/aes/ExpoCryptoAES.web'));
jest.mock('expo-secure-store', () => {
  const keys = new Map<string, string>();
  return {
    getItemAsync: async (name: string) => keys.get(name) ?? null,
    setItemAsync: async (name: string, value: string) => void keys.set(name, value),
  };
});
jest.mock('expo-file-system', () => {
  class File {
    name: string;
    constructor(_folder: unknown, name: string) {
      this.name = name;
    }
    get exists() {
      return mockDisk.has(this.name);
    }
    get size() {
      return mockDisk.get(this.name)?.length ?? 0;
    }
    async bytes() {
      return mockDisk.get(this.name);
    }
    write(bytes: Uint8Array) {
      // A full disk cuts the file short without an error, so `save` can only notice it by
      // comparing sizes.
      mockDisk.set(this.name, bytes.slice(0, mockRoom.bytes));
    }
    delete() {
      mockDisk.delete(this.name);
    }
    rename(name: string) {
      mockDisk.set(name, mockDisk.get(this.name)!);
      mockDisk.delete(this.name);
    }
  }
  class Directory {
    exists = true;
    list = () => [...mockDisk.keys()].map((name) => new File(this, name));
  }
  return { File, Directory, Paths: { document: '' } };
});

const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});

beforeEach(() => {
  mockDisk.clear();
  mockRoom.bytes = Number.POSITIVE_INFINITY;
  warn.mockClear();
});

test('gives back what was written, in any language and size, and shows none of it on the disk', async () => {
  // One repeat takes 35 bytes in UTF-8, so some of the 4096-byte chunks in `utf8ToText` end inside
  // a character.
  const text = '{"token":"T1","name":"张三 😀"}'.repeat(10_000);
  await vault.write('user', text);
  expect(await vault.read('user')).toBe(text);
  expect(Buffer.from(mockDisk.get('user.sealed')!).includes('token')).toBe(false);
  expect(await vault.names()).toEqual(['user']);
  await vault.remove('user');
  expect(await vault.read('user')).toBeNull();
  expect(warn).not.toHaveBeenCalled();
});

test('reads its entries where the system lets zeros follow the text, as Android 7 to 9 do', async () => {
  const decrypt = aes.decryptAsync.bind(aes);
  // The 17 bytes of this text come back as 33, and `open` has to cut off the last 16.
  const padded = async (...sealed: Parameters<typeof decrypt>) =>
    Uint8Array.of(...((await decrypt(...sealed)) as Uint8Array), ...new Uint8Array(16));
  jest.spyOn(aes, 'decryptAsync').mockImplementationOnce(padded);
  await vault.write('user', '{"name":"张三"}');
  expect(await vault.read('user')).toBe('{"name":"张三"}');
});

test('a copy that was changed outside counts as missing', async () => {
  await vault.write('user', 'text');
  // Byte 14 lies behind the 12 bytes of the IV, in the encrypted text, so the authentication tag
  // no longer matches.
  mockDisk.get('user.sealed')![14]! ^= 1;
  expect(await vault.read('user')).toBeNull();
  expect(warn).toHaveBeenCalledTimes(1);
});

test('writes of one entry land in the order of the calls', async () => {
  // The long text takes longer to encrypt and would land last if the two writes weren't queued.
  await Promise.all([vault.write('user', 'old'.repeat(500_000)), vault.write('user', 'new')]);
  expect(await vault.read('user')).toBe('new');
});

test('a full disk rejects the write and keeps the old copy', async () => {
  await vault.write('user', 'old');
  // Even three letters need more than 5 bytes once the IV and the tag are added. `save` fails
  // before it deletes the old file.
  mockRoom.bytes = 5;
  await expect(vault.write('user', 'new')).rejects.toThrow('No room');
  expect(await vault.read('user')).toBe('old');
});

test('an app that was killed between the two steps of a write finds the new value', async () => {
  await vault.write('user', 'new');
  // This is the state after `save` has deleted the old file and before it renames the new one.
  mockDisk.set('user.fresh', mockDisk.get('user.sealed')!);
  mockDisk.delete('user.sealed');
  expect(await vault.read('user')).toBe('new');
});
