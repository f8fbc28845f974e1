import analytics from '@/common/analytics/texts/ar.json';
import cards from '@/common/components/cards/texts/ar.json';
import media from '@/common/components/media/texts/ar.json';
import status from '@/common/components/status/texts/ar.json';
import constants from '@/common/constants/texts/ar.json';
import formats from '@/common/helpers/formatTexts/ar.json';
import picking from '@/common/helpers/picking/texts/ar.json';
import common from '@/common/texts/ar.json';

/** The Arabic texts of all rooms. A new room adds its line here and in `en.ts`. */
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
