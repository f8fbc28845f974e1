import { defineConfig } from '@playwright/test';

const gallery = 'http://localhost:8090';

export default defineConfig({
  testDir: 'e2e',
  outputDir: '.build/journeys',
  reporter: 'list',
  fullyParallel: true,
  use: {
    viewport: { width: 390, height: 844 },
    launchOptions: { executablePath: process.env.CHROMIUM_PATH },
    contextOptions: { reducedMotion: 'reduce' },
  },
  projects: [
    { name: 'gallery', testMatch: 'gallery.spec.ts', use: { baseURL: gallery } },
    // Each starts a gateway of its own, with the browser build in front of it.
    { name: 'journeys', testIgnore: 'gallery.spec.ts' },
  ],
  webServer: [
    {
      command: 'node tools/gallery.mjs',
      url: gallery,
      reuseExistingServer: !process.env.CI,
      timeout: 300_000,
    },
  ],
});
