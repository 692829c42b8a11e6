/*
 * Checks reading text from HTML, detecting blank content and removing editor fillers.
 */
import { isBlankHtml, plainText, withoutFillers } from './html';
import { brPlaceHolder, emailPlaceHolder } from './strings';

// References are decoded once, so `&amp;lt;` stops at `&lt;`. A picture without text isn't blank.
test.each([
  ['<p>甲</p><p>乙&nbsp;&amp;lt; 1&lt;2</p>', '甲 乙 &lt; 1<2', false],
  ['<style>p{color:red}</style><div><br></div>&nbsp; \n', '', true],
  ['<img src="a.png">', '', false],
  [emailPlaceHolder, '', true],
])('%j reads %j', (html, text, isBlank) => {
  expect([plainText(html), isBlankHtml(html)]).toEqual([text, isBlank]);
});

test.each([emailPlaceHolder, emailPlaceHolder.replaceAll('<br/>', '<br>'), brPlaceHolder])(
  'a filler goes',
  (filler) => {
    expect(withoutFillers(`<p>甲<br/></p>${filler}`)).toBe('<p>甲<br/></p>');
  },
);
