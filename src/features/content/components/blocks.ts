import type { ComponentType } from 'react';
import { afterFirstRender, hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { ActivitiesPlaceholder } from '@/features/activities/shared/ActivitiesPlaceholder';
import { CMS_COMPONENTS, type BlockProps } from '../logic/components';
import {
  BusinessUnits,
  EightInOne,
  FiveInOneBanner,
  FourInOneBanner,
  SixInOne,
  ThreeInOne,
  TwelveInOne,
  TwoInOne,
} from './grids';
import { HeaderBanners } from './HeaderBanners';
import { HeroBannerCarousel } from './HeroBannerCarousel';

interface Block {
  /** A function, so that only the modules of blocks on the page are run. */
  draw: () => ComponentType<BlockProps>;
  /** Its state is reset for another account, so that nobody sees data of the former one. */
  isPersonal?: boolean;
}

type Further = typeof import('./furtherBlocks');

/** A block that is loaded after the home has opened. */
function further(name: keyof Further, Loading = hiddenWhileLoading.Loading): Block['draw'] {
  const load = () => import('./furtherBlocks');
  const states = { ...hiddenWhileLoading, Loading };
  const Further = lazyComponent<BlockProps>(async () => (await afterFirstRender(load))[name], states);
  return () => Further;
}

/** The component for each kind of block. Unknown kinds aren't drawn. */
export const blocks: Record<string, Block> = {
  // If it is the first block it becomes the page's header, and isn't drawn from here.
  [CMS_COMPONENTS.HEADER_BANNER]: { draw: () => HeaderBanners },
  [CMS_COMPONENTS.HERO_BANNER]: { draw: () => HeroBannerCarousel },
  'banner.promotional-banner': { draw: () => HeroBannerCarousel },
  'banner.express-banner': { draw: further('ExpressBanner') },
  'banner.instant-booking': { draw: further('InstantBookingBanner'), isPersonal: true },
  'banner.quick-booking': { draw: further('QuickBookingBanner') },
  'banner.wellness-programme': { draw: further('WellnessProgramBanner'), isPersonal: true },
  'grid.two-in-one': { draw: () => TwoInOne },
  'grid.three-in-one': { draw: () => ThreeInOne },
  'grid.four-in-one': { draw: () => FourInOneBanner },
  'grid.five-in-one': { draw: () => FiveInOneBanner },
  'grid.six-in-one': { draw: () => SixInOne },
  'grid.eight-in-one': { draw: () => EightInOne },
  'grid.twelve-in-one': { draw: () => TwelveInOne },
  'grid.business-units': { draw: () => BusinessUnits },
  'block.info-cards': { draw: further('InfoContainer') },
  'block.html': { draw: further('HTMLComponent') },
  'block.html-card': { draw: further('CustomHTML') },
  'block.quick-links': { draw: further('QuickLinks') },
  'block.activities': { draw: further('UpcomingActivityCards', ActivitiesPlaceholder), isPersonal: true },
  'block.health-feed': { draw: further('WidgetsContainer'), isPersonal: true },
  'block.health-profile': { draw: further('HealthProfileTouchPoint'), isPersonal: true },
  'block.referral': { draw: further('ReferralBlock'), isPersonal: true },
  'block.my-doctors': { draw: further('MyDoctors'), isPersonal: true },
  'block.new-doctors': { draw: further('NewDoctors') },
  'block.clinics-near-by': { draw: further('FacilitiesNearBy') },
  'block.facilities': { draw: further('Facilities') },
  'block.prescription': { draw: further('PrescriptionBanner') },
  'block.categories': { draw: further('CategoryList') },
  'block.products': { draw: further('CommonProductCarousel') },
  'block.brands': { draw: further('ShopByBrand') },
  'block.promotions': { draw: further('Promotions'), isPersonal: true },
  'block.health-packages': { draw: further('HorizantalPackageList') },
  'block.partner-packages': { draw: further('PartnerPackages') },
  'block.homecare-services': { draw: further('HomecareServices') },
  'block.homecare-packages': { draw: further('HomecarePackages') },
};
