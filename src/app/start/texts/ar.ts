import testBuild from '@/app/container/testBuild/texts/ar.json';
import container from '@/app/container/texts/ar.json';
import splash from '@/app/splash/texts/ar.json';
import analytics from '@/base/analytics/texts/ar.json';
import addresses from '@/components/addresses/texts/ar.json';
import bookingParts from '@/components/booking/texts/ar.json';
import cards from '@/components/cards/texts/ar.json';
import carousel from '@/components/carousel/texts/ar.json';
import codeEntry from '@/components/codeEntry/texts/ar.json';
import fields from '@/components/fields/texts/ar.json';
import headers from '@/components/headers/texts/ar.json';
import images from '@/components/images/texts/ar.json';
import media from '@/components/media/texts/ar.json';
import money from '@/components/money/texts/ar.json';
import picking from '@/components/picking/texts/ar.json';
import ratings from '@/components/ratings/texts/ar.json';
import screen from '@/components/screen/texts/ar.json';
import search from '@/components/search/texts/ar.json';
import sheets from '@/components/sheets/texts/ar.json';
import status from '@/components/status/texts/ar.json';
import constants from '@/base/constants/texts/ar.json';
import formats from '@/base/helpers/texts/ar.json';
import common from '@/base/texts/ar.json';
import settings from '@/base/texts/settings/ar.json';

/** The Arabic texts of the same rooms as in `en.ts`. */
export default {
  ...testBuild,
  ...container,
  ...splash,
  ...analytics,
  ...addresses,
  ...bookingParts,
  ...cards,
  ...carousel,
  ...codeEntry,
  ...fields,
  ...headers,
  ...images,
  ...media,
  ...money,
  ...picking,
  ...ratings,
  ...screen,
  ...search,
  ...sheets,
  ...status,
  ...constants,
  ...formats,
  ...common,
  ...settings,
};
