import { defineConfig } from '@playwright/test';

/** These journeys start first. Otherwise all others would be finished, and wait for the last long one. */
const longJourneys = /(dayOf|States|accessibility|twoWindows|weight).*\.spec/;

export default defineConfig({
  testDir: 'e2e',
  outputDir: '.build/journeys',
  projects: [
    { name: 'long', testMatch: longJourneys },
    { name: 'short', testIgnore: longJourneys },
  ],
  reporter: 'list',
  fullyParallel: true,
  // Journeys spend most of their time waiting for pages.
  workers: '100%',
  // Enough for the longest journey on a slow machine, while a journey that hangs still ends within minutes.
  timeout: 180_000,
  // On the build server, a journey gets a second try, since a busy machine may have delayed the browser.
  retries: process.env.CI ? 1 : 0,
  expect: { timeout: 60_000 },
  use: {
    actionTimeout: 60_000,
    viewport: { width: 390, height: 844 },
    launchOptions: {
      executablePath: process.env.CHROMIUM_PATH,
      // The payment page is in a frame without an origin. Chromium gives such a frame its own process, and for a moment
      // sends the presses on it to the page around it.
      args: ['--disable-site-isolation-trials'],
    },
    contextOptions: { reducedMotion: 'reduce' },
  },
});
