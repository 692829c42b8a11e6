// CI has no phone. Here the phones' code draws every screen as Android does, with the rows of the development back end.
// The walk presses rows and buttons as a user would and goes on to the screens that they open, with the parameters that
// they hand over, until no press leads on. It fails when something throws or React complains, and names each screen that
// it didn't get to.
import { begin, drawn, faults, routes, walk } from './walker';

beforeAll(begin);

test.each(['admin', 'principal', 'teacher', 'parent'])(
  'nothing fails on a phone on the way of %s',
  async (account) => {
    await walk(account);
    const found = [...faults].map(([what, way]) => `${way}\n${what}`);
    faults.clear();
    if (found.length) throw new Error(found.join('\n\n'));
  },
  600_000,
);

test('every screen was drawn', () => {
  const missed = [...routes.keys()].filter((name) => !drawn.has(name));
  if (missed.length === 0) return;
  throw new Error(`No demo account came to: ${missed.join(', ')}.
Give each a way that a user would take: a button on another screen, a demo record from which it opens, or a tile of the
workbench (a row in src/app/home/workbench/menuRegistry.ts and one in server/data/menus.ts). For a screen that opens in
another way, such as from a web page, put its parameters into scripts/walk/unreached.ts.`);
});
