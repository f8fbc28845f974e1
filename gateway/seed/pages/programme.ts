import type { Block } from './blocks.ts';

/** Shows itself to members of the care programme while a consultation is due. Its words are the programme's. */
export const careBanner: Block = ({ origin, language }) => ({
  __component: 'banner.wellness-programme',
  type: 'CDM',
  media: { mobile: { url: `${origin}/static/banners/care.${language}.svg` } },
});
