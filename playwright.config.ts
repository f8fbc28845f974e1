import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  outputDir: '.build/journeys',
  reporter: 'list',
  fullyParallel: true,
  // A journey mostly waits: for pages to be loaded, drawn and left.
  workers: '100%',
  // Only what never comes takes as long: other work on the machine must not fail a journey.
  timeout: 600_000,
  // A browser that the machine held up for once gets a second try; the report calls that journey flaky.
  retries: 1,
  expect: { timeout: 120_000 },
  use: {
    actionTimeout: 120_000,
    viewport: { width: 390, height: 844 },
    launchOptions: { executablePath: process.env.CHROMIUM_PATH },
    contextOptions: { reducedMotion: 'reduce' },
  },
});
