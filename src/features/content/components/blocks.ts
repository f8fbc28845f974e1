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
  /** Returns the component. It is a function, so that only the modules of blocks on the page are run. */
  draw: () => ComponentType<BlockProps>;
  /** The block's state is reset when another user signs in, so that nobody sees data of the previous user. */
  isPersonal?: boolean;
}

type LazyBlocks = typeof import('./furtherBlocks');

/** Declares a block whose code is loaded after the first page has opened. */
function loadLater(name: keyof LazyBlocks, Loading = hiddenWhileLoading.Loading): Block['draw'] {
  const load = () => import('./furtherBlocks');
  const states = { ...hiddenWhileLoading, Loading };
  const Component = lazyComponent<BlockProps>(async () => (await afterFirstRender(load))[name], states);
  return () => Component;
}

/** The component for each kind of block. Unknown kinds are left out. */
export const blocks: Record<string, Block> = {
  // As the first block of a page it is the page's header, which `HeaderContainer` shows instead.
  [CMS_COMPONENTS.HEADER_BANNER]: { draw: () => HeaderBanners },
  [CMS_COMPONENTS.HERO_BANNER]: { draw: () => HeroBannerCarousel },
  'banner.promotional-banner': { draw: () => HeroBannerCarousel },
  'banner.express-banner': { draw: loadLater('ExpressBanner') },
  'banner.instant-booking': { draw: loadLater('InstantBookingBanner'), isPersonal: true },
  'banner.quick-booking': { draw: loadLater('QuickBookingBanner') },
  'banner.wellness-programme': { draw: loadLater('WellnessProgramBanner'), isPersonal: true },
  'grid.two-in-one': { draw: () => TwoInOne },
  'grid.three-in-one': { draw: () => ThreeInOne },
  'grid.four-in-one': { draw: () => FourInOneBanner },
  'grid.five-in-one': { draw: () => FiveInOneBanner },
  'grid.six-in-one': { draw: () => SixInOne },
  'grid.eight-in-one': { draw: () => EightInOne },
  'grid.twelve-in-one': { draw: () => TwelveInOne },
  'grid.business-units': { draw: () => BusinessUnits },
  'block.info-cards': { draw: loadLater('InfoContainer') },
  'block.html': { draw: loadLater('HTMLComponent') },
  'block.html-card': { draw: loadLater('CustomHTML') },
  'block.quick-links': { draw: loadLater('QuickLinks') },
  'block.activities': { draw: loadLater('UpcomingActivityCards', ActivitiesPlaceholder), isPersonal: true },
  'block.health-feed': { draw: loadLater('WidgetsContainer'), isPersonal: true },
  'block.health-profile': { draw: loadLater('HealthProfileTouchPoint'), isPersonal: true },
  'block.referral': { draw: loadLater('ReferralBlock'), isPersonal: true },
  'block.my-doctors': { draw: loadLater('MyDoctors'), isPersonal: true },
  'block.new-doctors': { draw: loadLater('NewDoctors') },
  'block.clinics-near-by': { draw: loadLater('FacilitiesNearBy') },
  'block.facilities': { draw: loadLater('Facilities') },
  'block.prescription': { draw: loadLater('PrescriptionBanner') },
  'block.categories': { draw: loadLater('CategoryList') },
  'block.products': { draw: loadLater('CommonProductCarousel') },
  'block.brands': { draw: loadLater('ShopByBrand') },
  'block.promotions': { draw: loadLater('Promotions'), isPersonal: true },
  'block.health-packages': { draw: loadLater('HorizantalPackageList') },
  'block.partner-packages': { draw: loadLater('PartnerPackages') },
  'block.homecare-services': { draw: loadLater('HomecareServices') },
  'block.homecare-packages': { draw: loadLater('HomecarePackages') },
};
