import { defineConfig } from '@playwright/test';

export const fullBrowserPath = process.env.BROWSER_PATH || '/usr/bin/chromium';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  fullyParallel: true,
  workers: '75%',
  // Retry once: on a busy machine, the browser may exceed a test's timeouts. The report lists such a test as
  // flaky.
  retries: 1,
  timeout: 150_000,
  expect: { timeout: 15_000 },
  reporter: 'list',
  use: {
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'zh-CN',
    // Deliberately not the venue's time zone: the app has to use the venue's time wherever the phone is.
    timezoneId: 'America/New_York',
    launchOptions: {
      executablePath: process.env.SHELL_PATH || fullBrowserPath,
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--no-first-run',
      ],
    },
  },
});
