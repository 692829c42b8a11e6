// Lists the routes whose screens are still to be built: npx tsx scripts/open-routes.ts
Object.assign(globalThis, { __DEV__: false });

import('../src/app/routeTable').then(({ routeTable }) => {
  const open = Object.entries(routeTable).filter(([, row]) => !row.screen);
  for (const [name] of open) console.log(name);
  console.log(`${open.length} of ${Object.keys(routeTable).length} routes are open`);
});
