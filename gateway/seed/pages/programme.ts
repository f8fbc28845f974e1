import type { Block } from './blocks.ts';

/**
 * The app shows this banner only to members of the care programme while a consultation is due, with texts of the
 * programme.
 */
export const careBanner: Block = ({ origin, language }) => ({
  __component: 'banner.wellness-programme',
  type: 'CDM',
  media: { mobile: { url: `${origin}/static/banners/care.${language}.svg` } },
});
