import { handleAppEnvConfiguration } from '@/server/network/environment';
import { updateWindowObject } from '@/server/session/windowValues';
import { acrossSessions } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { hasTexts, updateLocaleCheck } from '@/base/texts/language';
import { loadFonts } from '@/base/theme/fonts';
import { readRestart } from '@/platform/restart';
import { shortcuts } from '@/platform/shortcuts';
import { preloadData, restored } from './preloadData';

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
    // Shortcuts are an extra.
  }
}

const FONTS_MS = 2000;

const NEXT_TRY_MS = 2000;

/** Texts, text direction and fonts are ready before anything is drawn. */
async function prepareTexts() {
  const language = store.getState().userReducer.storedLanguageCode;
  // A browser loads the texts, and may lose its network before it has them. Its page offers to reload meanwhile.
  while (!(await hasTexts(language ?? ''))) await acrossSessions.delay(NEXT_TRY_MS);
  await updateLocaleCheck(language, false);
  await acrossSessions.withTimeout(FONTS_MS, loadFonts(language ?? '')).catch(() => {
    // The device's own fonts serve.
  });
}

/** The steps before anything is shown. Whatever fails in them, the application starts. */
export async function initializeApp() {
  await readRestart();
  const isInTime = await preloadData();
  const texts = isInTime && prepareTexts();
  await handleAppEnvConfiguration();
  await updateWindowObject(true);
  await addShortcuts();
  if (!isInTime) {
    // Above, the stored country and language weren't known yet, so the defaults were used.
    await restored();
    await handleAppEnvConfiguration();
    await updateWindowObject();
  }
  await (texts || prepareTexts());
}
