import { acrossSessions } from '@/base/helpers/promises';
import { store } from '@/base/store/store';
import { hasTexts, updateLocaleCheck } from '@/base/texts/language';
import { loadFonts } from '@/base/theme/fonts';
import { readRestart } from '@/platform/restart';
import { shortcuts } from '@/platform/shortcuts';
import { handleAppEnvConfiguration } from '@/server/network/environment';
import { updateWindowObject } from '@/server/session/windowValues';
import { preloadData, waitForStoredState } from './preloadData';

const SHORTCUTS = [
  { id: 'com.pellio.search', title: 'Search', icon: 'search', link: 'pellio://core/search' },
  { id: 'com.pellio.basket', title: 'Basket', icon: 'cart', link: 'pellio://online-pharmacy/mycart' },
  {
    id: 'com.pellio.orders',
    title: 'View Orders',
    icon: 'orders',
    link: 'pellio://online-pharmacy/myorders',
  },
];

async function addShortcuts() {
  try {
    if (await shortcuts.isSupported()) await shortcuts.set(SHORTCUTS);
  } catch {
    // The app works without shortcuts.
  }
}

const FONTS_TIMEOUT_MS = 2000;

const RETRY_DELAY_MS = 2000;

/** Loads texts and fonts and sets the text direction, before anything is rendered. */
async function prepareTexts() {
  const language = store.getState().userReducer.storedLanguageCode;
  // A browser may lose its network before it has loaded the texts. Its page offers to reload meanwhile.
  while (!(await hasTexts(language ?? ''))) await acrossSessions.delay(RETRY_DELAY_MS);
  await updateLocaleCheck(language, false);
  await acrossSessions.withTimeout(FONTS_TIMEOUT_MS, loadFonts(language ?? '')).catch(() => {
    // The device's own fonts are used instead.
  });
}

/** The steps before the first screen. The app starts even if some of them fail. */
export async function initializeApp() {
  await readRestart();
  const isInTime = await preloadData();
  const texts = isInTime && prepareTexts();
  await handleAppEnvConfiguration();
  await updateWindowObject(true);
  await addShortcuts();
  if (!isInTime) {
    // The stored country and language weren't known yet, so the steps above used the defaults.
    await waitForStoredState();
    await handleAppEnvConfiguration();
    await updateWindowObject();
  }
  await (texts || prepareTexts());
}
