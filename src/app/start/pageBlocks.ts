import { loadTexts } from '@/base/texts/textBundles';
import { getTextBundles } from './texts/features';

/** Loads the component that shows editors' content blocks inside other screens, and all texts that it may need. */
export async function pageBlocks() {
  // The home page can contain every kind of block.
  const [{ PageBlocks }] = await Promise.all([
    import('@/features/content/shared/PageBlocks'),
    loadTexts(getTextBundles('home')),
  ]);
  return PageBlocks;
}
