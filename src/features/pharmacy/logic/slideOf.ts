import type { LandingSection } from '../data/landing';
import type { PharmacyBanner } from '../data/types';

/** A banner in the form in which pages have theirs. */
export const slideOf = ({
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
