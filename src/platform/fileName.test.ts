/*
 * Checks the file names made from outside addresses, and which addresses count as web addresses.
 */
import { fileName } from './fileName';
import { webAddress } from './links';

test.each([
  ['https://files.example/a/b/%E8%AF%BE%E4%BB%B6.pdf?v=1#page', '课件.pdf'],
  ['../../secret/plan.doc', 'plan.doc'],
  ['https://files.example/..%2F..%2Fvault%2Fuser.sealed', 'user.sealed'],
  ['C:\\files\\plan.doc', 'plan.doc'],
  ['50% off.txt', '50_ off.txt'],
  ['https://files.example/plan[1]^.doc', 'plan_1__.doc'],
])('%s is stored as %s', (from, name) => {
  expect(fileName(from)).toBe(name);
  // A stored name must map to itself, because the downloader compares names of stored files
  // through `fileName` again.
  expect(fileName(name)).toBe(name);
});

// "%2e%2e" becomes ".." only when decoded, and "folder/" ends in an empty segment.
test.each(['https://files.example/a/..', '..', '%2e%2e', 'folder/', ''])('%j is no file name', (from) => {
  expect(() => fileName(from)).toThrow('Not a file name');
});

// An existing "%20" stays, while a lone "%" becomes "%25"; brackets are encoded in the path, but
// not in the host.
test.each([
  ['https://example.com/a?b=1', 'https://example.com/a?b=1'],
  ['http://example.com', 'http://example.com/'],
  ['http://[::1]/plan [1]%20 50%.doc?a={1|2}#[b]', 'http://[::1]/plan%20%5B1%5D%20%2050%25.doc?a=%7B1%7C2%7D#[b]'],
  ['javascript:alert(1)', null],
  [' JavaScript:alert(1)', null],
  ['data:text/html,<script>', null],
  ['file:///etc/passwd', null],
  ['page/without/host', null],
])('%j opens as %j', (address, opened) => expect(webAddress(address)).toBe(opened));
