import { isPage } from './scans';

test.each([
  ['http://school.example/a', true],
  ['HTTP://SCHOOL.EXAMPLE', true],
  ['https://school.example/code/7', false],
  ['javascript:alert("http://")', false],
  ['ADMLOCK-7', false],
])('%s is a page: %s', (text, expected) => expect(isPage(text)).toBe(expected));
