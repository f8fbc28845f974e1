import type { LocalizedText } from '../../refusals.ts';
import { grid, type Block } from './blocks.ts';
import { homecareTiles } from './tiles.ts';

/** Services that an editor has put together, as they are offered where somebody is. */
const offered =
  (kind: 'services' | 'packages', title: LocalizedText): Block =>
  ({ language }) => ({
    __component: `block.homecare-${kind}`,
    title: title[language],
    source_id: 'at-home',
    viewAll: { showViewAllLink: true },
  });

/** The first page of care at home. */
export const homecareHome = {
  title: { en: 'Care at home', ar: 'الرعاية المنزلية' },
  blocks: [
    grid(
      'six-in-one',
      'peach',
      homecareTiles,
      { en: 'What can we do for you?', ar: 'كيف يمكننا رعايتك؟' },
      'home-care/services',
    ),
    () => ({ __component: 'block.prescription', isHomecare: true }),
    offered('services', { en: 'We come to you', ar: 'نأتي إليك' }),
    offered('packages', { en: 'Packages at home', ar: 'باقات الرعاية المنزلية' }),
  ],
};
