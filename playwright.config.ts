import { defineConfig } from '@playwright/test';

/** One that began last would keep everybody waiting. */
const long = /(dayOf|States|everybody|twoWindows|weight).*\.spec/;

export default defineConfig({
  testDir: 'e2e',
  outputDir: '.build/journeys',
  projects: [
    { name: 'long', testMatch: long },
    { name: 'short', testIgnore: long },
  ],
  reporter: 'list',
  fullyParallel: true,
  // A journey mostly waits: for pages to be loaded, drawn and left.
  workers: '100%',
  // What a slow machine needs for the longest journey. A hung one ends within minutes.
  timeout: 180_000,
  // Where a change lands, a browser that the machine held up for once gets a second try.
  retries: process.env.CI ? 1 : 0,
  expect: { timeout: 60_000 },
  use: {
    actionTimeout: 60_000,
    viewport: { width: 390, height: 844 },
    launchOptions: {
      executablePath: process.env.CHROMIUM_PATH,
      // The payment page stands in a frame without an origin. Chromium gives such a frame a process of its own, and for a
      // moment sends the presses on it to the page around it.
      args: ['--disable-site-isolation-trials'],
    },
    contextOptions: { reducedMotion: 'reduce' },
  },
});
