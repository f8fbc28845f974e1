import { loadTexts } from '@/base/texts/textBundles';
import { textsOf } from './texts/features';

/** What draws the blocks of editors in the middle of other screens, with all words that these may need. */
export async function pageBlocks() {
  // The home can hold each of them.
  const [{ PageBlocks }] = await Promise.all([
    import('@/features/content/shared/PageBlocks'),
    loadTexts(textsOf('home')),
  ]);
  return PageBlocks;
}
