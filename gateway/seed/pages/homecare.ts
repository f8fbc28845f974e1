import type { LocalizedText } from '../../refusals.ts';
import { grid, type Block } from './blocks.ts';
import { homecareTiles } from './tiles.ts';

/** Services or packages that editors have chosen. The app shows those that are offered at the user's location. */
const serviceRow =
  (kind: 'services' | 'packages', title: LocalizedText): Block =>
  ({ language }) => ({
    __component: `block.homecare-${kind}`,
    title: title[language],
    source_id: 'at-home',
    viewAll: { showViewAllLink: true },
  });

/** The home page of home care. */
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
    serviceRow('services', { en: 'We come to you', ar: 'نأتي إليك' }),
    serviceRow('packages', { en: 'Packages at home', ar: 'باقات الرعاية المنزلية' }),
  ],
};
