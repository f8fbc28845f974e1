import analytics from '@/common/analytics/texts/en.json';
import cards from '@/common/components/cards/texts/en.json';
import media from '@/common/components/media/texts/en.json';
import status from '@/common/components/status/texts/en.json';
import constants from '@/common/constants/texts/en.json';
import formats from '@/common/helpers/formatTexts/en.json';
import picking from '@/common/helpers/picking/texts/en.json';
import common from '@/common/texts/en.json';

/** The English texts of all rooms. A new room adds its line here and in `ar.ts`. */
export default {
  ...common,
  ...constants,
  ...formats,
  ...picking,
  ...analytics,
  ...cards,
  ...status,
  ...media,
};
