import { existsSync } from 'node:fs';
import { defineConfig } from '@playwright/test';
import { findBrowser } from './e2e/browser.mjs';
import { APP_PORT, SERVER_PORT } from './e2e/ports';

// The journeys run the exported browser build (`npm test` makes it) against a back end of their own.
export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.journey.ts',
  workers: 1,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  forbidOnly: Boolean(process.env.CI),
  reporter: [['list']],
  use: {
    baseURL: `http://localhost:${APP_PORT}`,
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    locale: 'zh-CN',
    launchOptions: { executablePath: findBrowser() },
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
  },
  webServer: [
    {
      command: 'npx --no-install tsx server/index.ts',
      port: SERVER_PORT,
      env: { PORT: String(SERVER_PORT) },
      stdout: 'ignore',
    },
    {
      command: `npx --no-install tsx e2e/serve.ts ${existsSync('dist') ? 'dist' : '.'} ${APP_PORT}`,
      port: APP_PORT,
    },
  ],
});
