import { defineConfig } from '@playwright/test';
import { findBrowser } from './e2e/browser.mjs';
import { APP_PORT, HOST_RULE, serverPort, WORKERS } from './e2e/ports';

// The journeys run the exported browser build (`npm test browser` makes it) against back ends of their own.
export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.journey.ts',
  workers: WORKERS,
  fullyParallel: true,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  forbidOnly: Boolean(process.env.CI),
  reporter: [['list']],
  use: {
    baseURL: `http://localhost:${APP_PORT}`,
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    locale: 'zh-CN',
    launchOptions: { executablePath: findBrowser(), args: [HOST_RULE] },
    screenshot: 'only-on-failure', // `npx playwright test --trace on` records every step
  },
  webServer: [
    ...Array.from({ length: WORKERS }, (_, worker) => ({
      command: 'npx --no-install tsx server/index.ts',
      port: serverPort(worker),
      env: { PORT: String(serverPort(worker)) },
      stdout: 'ignore' as const,
    })),
    { command: `npx --no-install tsx e2e/serve.ts dist ${APP_PORT}`, port: APP_PORT },
  ],
});
