/*
 * Merges the English tables of the container, the splash, the shared components and the base into
 * one object. Its keys also become part of the `Texts` interface, so a key that is added to one of
 * these JSON files is known to the type checker without a further step. If two tables had the same
 * key, the one that is spread later would win.
 */
import testBuild from '@/app/container/testBuild/texts/en.json';
import container from '@/app/container/texts/en.json';
import splash from '@/app/splash/texts/en.json';
import analytics from '@/base/analytics/texts/en.json';
import addresses from '@/components/addresses/texts/en.json';
import bookingParts from '@/components/booking/texts/en.json';
import cards from '@/components/cards/texts/en.json';
import carousel from '@/components/carousel/texts/en.json';
import codeEntry from '@/components/codeEntry/texts/en.json';
import fields from '@/components/fields/texts/en.json';
import headers from '@/components/headers/texts/en.json';
import images from '@/components/images/texts/en.json';
import media from '@/components/media/texts/en.json';
import money from '@/components/money/texts/en.json';
import picking from '@/components/picking/texts/en.json';
import ratings from '@/components/ratings/texts/en.json';
import screen from '@/components/screen/texts/en.json';
import search from '@/components/search/texts/en.json';
import sheets from '@/components/sheets/texts/en.json';
import status from '@/components/status/texts/en.json';
import constants from '@/base/constants/texts/en.json';
import formats from '@/base/helpers/texts/en.json';
import common from '@/base/texts/en.json';
import settings from '@/base/texts/settings/en.json';

/** The English texts that are there from the start: those of every room below the features. */
const english = {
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
export default english;

/**
 * Interfaces of the same name are merged, so this adds to what `text` declares and to what
 * `features.ts` adds in the same way. The import above makes this file a module, which such an
 * addition needs.
 */
declare module '@/base/texts/text' {
  interface Texts extends Record<keyof typeof english, string> {}
}
