import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { writeBarcodeVideo } from './barcodeVideo';
import { openScreen } from './everyScreen';

const folder = join(__dirname, '../.build');
const videoFile = join(folder, 'barcode.y4m');
mkdirSync(folder, { recursive: true });
writeBarcodeVideo('6290000213119', videoFile);

test.use({
  launchOptions: {
    executablePath: process.env.CHROMIUM_PATH,
    args: [
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      `--use-file-for-fake-video-capture=${videoFile}`,
    ],
  },
});

test('a buyer scans the barcode of a package, and sees the product', async ({ page, gateway }) => {
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab', { name: 'Categories' }).click();
  // The home page has the same button, and is still visible for a moment.
  await page.getByRole('heading', { name: 'Categories' }).waitFor();
  await page.getByRole('button', { name: 'Scan a barcode' }).click();
  await expect(page.getByRole('heading', { name: 'Omvita Magnesium 300 mg, 30 tablets' })).toBeVisible();
});

test('a buyer adds a product that the skin advisor recommends, and shares the report', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['SkinAI']);
  const journey = page.frameLocator('iframe').frameLocator('iframe');
  const press = (name: string) => journey.getByRole('button', { name, exact: true }).click();
  for (const name of ['Begin', 'Dry', 'Redness', 'Continue', 'A woman', '30 to 49', 'Use the camera'])
    await press(name);
  for (const name of ['Take the picture', 'Continue', 'Continue', 'Dark spots', 'Continue'])
    await press(name);
  await journey.getByRole('button', { name: 'Add to the cart' }).first().click();
  await expect
    .poll(() => Object.values(gateway.state.carts).flatMap(({ lines }) => Object.keys(lines)))
    .toHaveLength(1);

  await page.getByRole('button', { name: 'Your skin reports' }).click();
  await page.getByRole('button', { name: /Skin report/ }).click();
  await expect(page.getByText(/^Radiance \(\d+\)$/)).toBeVisible();
  await page.getByRole('tab', { name: 'Products for your skin' }).click();
  await expect(page.getByRole('button', { name: /to the cart$/ }).first()).toBeVisible();

  await page.getByRole('tab', { name: 'Your skin', exact: true }).click();
  const file = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Share' }).click();
  expect((await file).suggestedFilename()).toBe('skin-report.png');
});
