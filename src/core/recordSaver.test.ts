import { recordSaver } from './recordSaver';
import type { Outcome } from './reply';
import { memoryStore } from './testing/memoryStore';

const outcome = (more: Partial<Outcome>): Outcome => ({
  ok: true,
  message: '',
  data: undefined,
  rows: [],
  total: 0,
  ...more,
});
const lost = outcome({ ok: false, unanswered: true });

test.each([
  ['arrived is updated', outcome({}), 'new', ['一', '二 new', '三 new']],
  ['never arrived is created again', outcome({}), undefined, ['一', '二', '三']],
  ['can’t be looked for now waits, so that no second one is created', lost, undefined, ['一']],
])('a new record whose first save %s', async (_what, found, id, expected) => {
  memoryStore();
  const sent: string[] = [];
  const save = recordSaver<string>({
    save: async (body, known) => {
      sent.push([body, known].filter(Boolean).join(' '));
      return lost;
    },
    find: async () => ({ ...found, id }),
  });
  for (const body of ['一', '二', '三']) await save(body);
  expect(sent).toEqual(expected);
});
