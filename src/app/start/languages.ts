import { getCallCentreNumber } from '@/base/helpers/getCallCentreNumber';
import { setUpLanguages } from '@/base/texts/language';
import { loadTexts } from '@/base/texts/textBundles';
import { registerOutsideTexts } from '@/base/texts/text';
import { preloadData } from './preloadData';
import { featureTexts } from './texts/features';

/** Each language is a file of its own, and only the one in use is loaded. */
export const startLanguages = () =>
  setUpLanguages({
    texts: { en: () => import('./texts/made/en'), ar: () => import('./texts/made/ar') },
    preloadData: async () => void (await preloadData()),
  });

/** From now on a text that isn't there is loaded, with all others. Before the first texts have come, all are missing. */
export const startOutsideTexts = () =>
  registerOutsideTexts({ load: () => loadTexts(Object.values(featureTexts)), values: { callCentre: getCallCentreNumber } });
