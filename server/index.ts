import { serve } from '@hono/node-server';
import { accounts, SMS_CODE } from './accounts';
import { createApp, loadFeatures } from './app';
import { userByLogin } from './data/people';

const port = Number(process.env.PORT) || 8790;
// The demo logins are public, so the network only gets access if HOST is set to this machine's address.
const hostname = process.env.HOST ? '0.0.0.0' : '127.0.0.1';

loadFeatures().then((features) => {
  serve({ fetch: createApp(features).fetch, port, hostname }, () => {
    console.log(`Development back end on http://localhost:${port}`);
    if (process.env.HIDE_ACCOUNTS) return;
    for (const { account, password, who } of accounts) {
      console.log(`  ${account.padEnd(11)}${password.padEnd(10)}${userByLogin(account).phone_full}  ${who}`);
    }
    console.log(`  Login by phone: the picture code and the text message code are ${SMS_CODE}`);
  });
});
