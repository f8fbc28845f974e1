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
  getComponent: () => ComponentType<BlockProps>;
  /** The block's state is reset when another user signs in, so that nobody sees data of the previous user. */
  isPersonal?: boolean;
}

type LazyBlocks = typeof import('./lazyBlocks');

/** Declares a block whose code is loaded after the first page has opened. */
function loadLater(name: keyof LazyBlocks, Loading = hiddenWhileLoading.Loading): Block['getComponent'] {
  const load = () => import('./lazyBlocks');
  const states = { ...hiddenWhileLoading, Loading };
  const Component = lazyComponent<BlockProps>(async () => (await afterFirstRender(load))[name], states);
  return () => Component;
}

/** The component for each kind of block. Unknown kinds are left out. */
export const blocks: Record<string, Block> = {
  // As the first block of a page it is the page's header, which `HeaderContainer` shows instead.
  [CMS_COMPONENTS.HEADER_BANNER]: { getComponent: () => HeaderBanners },
  [CMS_COMPONENTS.HERO_BANNER]: { getComponent: () => HeroBannerCarousel },
  'banner.promotional-banner': { getComponent: () => HeroBannerCarousel },
  'banner.express-banner': { getComponent: loadLater('ExpressBanner') },
  'banner.instant-booking': { getComponent: loadLater('InstantBookingBanner'), isPersonal: true },
  'banner.quick-booking': { getComponent: loadLater('QuickBookingBanner') },
  'banner.wellness-programme': { getComponent: loadLater('WellnessProgramBanner'), isPersonal: true },
  'grid.two-in-one': { getComponent: () => TwoInOne },
  'grid.three-in-one': { getComponent: () => ThreeInOne },
  'grid.four-in-one': { getComponent: () => FourInOneBanner },
  'grid.five-in-one': { getComponent: () => FiveInOneBanner },
  'grid.six-in-one': { getComponent: () => SixInOne },
  'grid.eight-in-one': { getComponent: () => EightInOne },
  'grid.twelve-in-one': { getComponent: () => TwelveInOne },
  'grid.business-units': { getComponent: () => BusinessUnits },
  'block.info-cards': { getComponent: loadLater('InfoContainer') },
  'block.html': { getComponent: loadLater('HTMLComponent') },
  'block.html-card': { getComponent: loadLater('CustomHTML') },
  'block.quick-links': { getComponent: loadLater('QuickLinks') },
  'block.activities': {
    getComponent: loadLater('UpcomingActivityCards', ActivitiesPlaceholder),
    isPersonal: true,
  },
  'block.health-feed': { getComponent: loadLater('WidgetsContainer'), isPersonal: true },
  'block.health-profile': { getComponent: loadLater('HealthProfileTouchPoint'), isPersonal: true },
  'block.referral': { getComponent: loadLater('ReferralBlock'), isPersonal: true },
  'block.my-doctors': { getComponent: loadLater('MyDoctors'), isPersonal: true },
  'block.new-doctors': { getComponent: loadLater('NewDoctors') },
  'block.clinics-near-by': { getComponent: loadLater('FacilitiesNearBy') },
  'block.facilities': { getComponent: loadLater('Facilities') },
  'block.prescription': { getComponent: loadLater('PrescriptionBanner') },
  'block.categories': { getComponent: loadLater('CategoryList') },
  'block.products': { getComponent: loadLater('CommonProductCarousel') },
  'block.brands': { getComponent: loadLater('ShopByBrand') },
  'block.promotions': { getComponent: loadLater('Promotions'), isPersonal: true },
  'block.health-packages': { getComponent: loadLater('HorizantalPackageList') },
  'block.partner-packages': { getComponent: loadLater('PartnerPackages') },
  'block.homecare-services': { getComponent: loadLater('HomecareServices') },
  'block.homecare-packages': { getComponent: loadLater('HomecarePackages') },
};
