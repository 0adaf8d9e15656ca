import { defineConfig } from '@playwright/test';

export const wholeBrowser = process.env.BROWSER_PATH || '/usr/bin/chromium';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  fullyParallel: true,
  workers: '75%',
  // On a busy machine a browser may take longer than a test allows for. The end of the list names such a test as flaky.
  retries: 1,
  timeout: 150_000,
  expect: { timeout: 15_000 },
  reporter: 'list',
  use: {
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'zh-CN',
    // Wherever the phone is, the app goes by the time of the venue.
    timezoneId: 'America/New_York',
    launchOptions: {
      executablePath: process.env.SHELL_PATH || wholeBrowser,
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--no-first-run',
      ],
    },
  },
});
