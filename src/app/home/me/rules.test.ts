/*
 * Pins down the pure rules behind the feedback, committee and help screens, without rendering or
 * requests. Small literal inputs go in and the whole result is compared, so a change of order, of
 * a separator or of a length limit shows up here.
 */
import { newcomers } from './committee';
import { feedbackRecord, withPhoto } from './feedback';
import { aroundMatch, type HelpItem, shareInfo } from './help';

/**
 * Names follow from the url, so two photos share a name only if a case passes one itself.
 */
const photo = (url: string, name = `${url}.jpg`) => ({ url, name, thumb_fullUrl: `/small/${url}` });
const names = (photos: { url: string }[]) => photos.map(({ url }) => url).join('');

describe('photos of a feedback', () => {
  const held = [photo('a'), photo('b'), photo('c')];
  // `tapped` is an index into a, b, c: x at 1 gives axc. In the third case b is already held, so
  // nothing changes although a was tapped. In the fourth, x bears the name of a, so a goes and x
  // is appended: bcx.
  test.each([
    ['a further one comes last', photo('x'), undefined, 'abcx'],
    ['a tapped one is replaced', photo('x'), 1, 'axc'],
    ['the same one is left out', photo('b'), 0, 'abc'],
    ['one of a known name takes its turn at the end', photo('x', 'a.jpg'), undefined, 'bcx'],
  ])('%s', (_case, added, tapped, result) => {
    expect(names(withPhoto(held, added, tapped))).toBe(result);
  });

  test('are sent in their order, each address with a comma after it', () => {
    // The leading space and the final line break must survive: the text is sent untrimmed.
    const form = { id: '1', type: '2', text: ' 两行\n', photos: held };
    expect(feedbackRecord(form)).toEqual({
      FeedbackID: '1',
      FeedbackType: '2',
      FeedbackContent: ' 两行\n',
      FeedbackAttachment: 'a,b,c,',
    });
    expect(feedbackRecord({ ...form, photos: [] }).FeedbackAttachment).toBe('');
  });
});

test('only people who are not in the committee list yet are added, in the order of choosing', () => {
  const member = (user_id: string) => ({ id: `entry ${user_id}`, user_id, is_manager: 0, createdRealName: '' });
  const chosen = ['3', '1', '2'].map((selectedKey) => ({ selectedKey, selectedLabel: '' }));
  // 1 is a member already and drops out, and 9 was not chosen. The entry ids differ from the user
  // ids, so comparing the wrong one would fail here.
  expect(newcomers(chosen, [member('1'), member('9')])).toEqual(['3', '2']);
});

// The parts are the text before the match, the match and the rest. A repeated word is split at its
// first occurrence; without a match the whole title is the first part.
test.each([
  ['如何登录系统', '登录', ['如何', '登录', '系统']],
  ['登录后再登录', '登录', ['', '登录', '后再登录']],
  ['忘记密码怎么办', '登录', ['忘记密码怎么办', '', '']],
])('%s, searched for %s, reads as it is written', (title, word, parts) => {
  expect(aroundMatch(title, word)).toEqual(parts);
});

test('a question is shared with its page and a short description', () => {
  const question = (wxcontent: string): HelpItem => ({ id: 'q7', title: '如何登录系统', infoType: 1, wxcontent });
  expect(shareInfo(question('字'.repeat(81)))).toMatchObject({
    title: '如何登录系统',
    description: '字'.repeat(80),
    webpageUrl: 'share_helpinfo?id=q7',
  });
  expect(shareInfo(question('')).description).toBe('澄屿教育帮助中心分享详情');
});
