import { serve } from '@hono/node-server';
import { accounts } from './accounts';
import { createApp, loadFeatures } from './app';

const port = Number(process.env.PORT) || 8790;

loadFeatures().then((features) => {
  serve({ fetch: createApp(features).fetch, port }, () => {
    console.log(`Development back end on http://localhost:${port}`);
    console.table(accounts, ['account', 'password', 'who']);
  });
});
