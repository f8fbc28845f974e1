// Creates the app's icons from its logo. Run this after a change of the logo: node tools/icons.mjs
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium as browsers } from '@playwright/test';
import { green, neutral, teal } from '../src/base/theme/colors.ts';
import { chromium } from './chromium.mjs';
import { root } from './run.mjs';

const source = readFileSync(join(root, 'src/base/pictures/logo.tsx'), 'utf8');
const shape = name => new RegExp(`const ${name} =\\s*'([^']+)'`).exec(source)[1];
const mark = shape('letter') + shape('cross');

const { white } = neutral;
const brand = `<linearGradient id="brand" gradientUnits="userSpaceOnUse" x2="48" y2="48">
  <stop stop-color="${teal._700}"/><stop offset=".6" stop-color="${green._700}"/></linearGradient>`;

/** The logo in the middle of a 48 by 48 box. `size` is its share of the width. */
const markAt = (size, color) =>
  `<g transform="translate(24 24) scale(${size}) translate(-25.5 -23.9)">
    <path d="${mark}" fill="${color}" fill-rule="evenodd"/></g>`;
const background = '<path d="M0 0h48v48H0z" fill="url(#brand)"/>';

/** The symbols in the menu of the app's icon. */
const createSymbol = path =>
  `<path transform="translate(12 12)" d="${path}" fill="none" stroke="${white}" stroke-width="2"
    stroke-linecap="round" stroke-linejoin="round"/>`;

const icons = {
  icon: [1024, background + markAt(0.72, white)],
  'icon-dark': [1024, markAt(0.72, 'url(#brand)')],
  'icon-tinted': [1024, markAt(0.72, white)],
  // Android crops icons to a shape, and only the inner two thirds are sure to stay.
  'adaptive-foreground': [1024, markAt(0.5, white)],
  'adaptive-background': [1024, background],
  splash: [512, markAt(1, 'url(#brand)')],
  // Android uses only the shape, and gives it a colour.
  notification: [96, markAt(1, white)],
  favicon: [96, markAt(1.08, 'url(#brand)')],
  'shortcuts/search': [256, createSymbol('M11 4a7 7 0 1 1 0 14a7 7 0 0 1 0-14M16 16l5 5')],
  'shortcuts/cart': [256, createSymbol('M3 9h18l-2 11H5ZM8 9l4-6l4 6M9 13v3M15 13v3')],
  'shortcuts/orders': [256, createSymbol('M5 5h14v16H5ZM9 3h6v4H9ZM9 12h6M9 16h4')],
};

const browser = await browsers.launch({ executablePath: await chromium() });
for (const [name, [side, drawing]] of Object.entries(icons)) {
  const page = await browser.newPage({ viewport: { width: side, height: side } });
  await page.setContent(`<!doctype html><style>body { margin: 0 }</style>
    <svg viewBox="0 0 48 48" style="display: block">${brand}${drawing}</svg>`);
  await page.screenshot({ path: join(root, `assets/${name}.png`), omitBackground: true });
  await page.close();
}
await browser.close();

// The page shows the logo before any script is loaded.
const page = join(root, 'public/index.html');
const html = readFileSync(page, 'utf8');
writeFileSync(page, html.replace(/(id="mark"[^>]* d=")[^"]*/s, `$1${mark}`));
