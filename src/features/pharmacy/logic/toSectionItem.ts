import type { LandingSection } from '../data/landing';
import type { PharmacyBanner } from '../data/types';

/** Converts a banner of the pharmacy to an item of a page section. */
export const toSectionItem = ({
  name,
  mobile,
  redirectionUrl,
  ...banner
}: PharmacyBanner): LandingSection['items'][number] => ({
  id: banner.bannerId ?? banner.id,
  name: name || banner.bannerName,
  imageUrlNative: banner.appImage || mobile,
  redirectNative: banner.ctaAppDeepLink || banner.ctaWebLink || redirectionUrl,
});
