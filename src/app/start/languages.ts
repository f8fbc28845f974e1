import { getCallCentreNumber } from '@/base/helpers/getCallCentreNumber';
import { setUpLanguages } from '@/base/texts/language';
import { registerOutsideTexts } from '@/base/texts/text';
import { loadTexts } from '@/base/texts/textBundles';
import { preloadData } from './preloadData';
import { featureTexts } from './texts/features';

/** Each language has a file of its own. Only the one in use is loaded. */
export const startLanguages = () =>
  setUpLanguages({
    texts: { en: () => import('./texts/made/en'), ar: () => import('./texts/made/ar') },
    preloadData: async () => void (await preloadData()),
  });

/** After this call, the app loads all texts as soon as one is missing. Before the first texts are loaded, all are. */
export const startOutsideTexts = () =>
  registerOutsideTexts({
    load: () => loadTexts(Object.values(featureTexts)),
    values: { callCentre: getCallCentreNumber },
  });
