import type { ComponentType } from 'react';
import { unseen, whenOpened } from '@/base/navigation/whenOpened';
import { UpcomingActivityCards } from '@/features/home/shared/UpcomingActivityCards';
import { CMS_COMPONENTS, type BlockProps } from '../logic/components';
import { InstantBookingBanner, QuickBookingBanner } from './BookingBanner';
import { Categories } from './Categories';
import { CustomHTML } from './CustomHTML';
import { ExpressBanner } from './ExpressBanner';
import { Facilities } from './Facilities';
import { FacilitiesNearBy } from './FacilitiesNearBy';
import {
  BusinessUnits,
  EightInOne,
  FiveInOne,
  FourInOne,
  SixInOne,
  ThreeInOne,
  TwelveInOne,
  TwoInOne,
} from './grids';
import { HeaderBanners } from './HeaderBanners';
import { HeroBannerCarousel } from './HeroBannerCarousel';
import { HTMLComponent } from './HTMLComponent';
import { InfoContainer } from './InfoContainer';
import { MyDoctors } from './MyDoctors';
import { NewDoctors } from './NewDoctors';
import { Products } from './Products';
import { QuickLinks } from './QuickLinks';
import { WellnessProgramBanner } from './WellnessProgramBanner';
import { WidgetsContainer } from './WidgetsContainer';

interface Block {
  /** A function, so that a page runs the modules of its own blocks alone. */
  draw: () => ComponentType<BlockProps>;
  /** Begins anew for another person, so that nobody sees what the former one was shown. */
  isPersonal?: boolean;
}

// No home has these, so the start does without them.
const HealthProfileTouchPoint = whenOpened(
  async () => (await import('./HealthProfileTouchPoint')).HealthProfileTouchPoint,
  unseen,
);
const HorizantalPackageList = whenOpened(
  async () => (await import('./HorizantalPackageList')).HorizantalPackageList,
  unseen,
);
const HomecareServices = whenOpened(
  async () => (await import('./HomeCareServiceCarousels')).HomecareServices,
  unseen,
);
const HomecarePackages = whenOpened(
  async () => (await import('./HomeCareServiceCarousels')).HomecarePackages,
  unseen,
);

/** What each kind of block is drawn by. A kind that isn't here draws nothing. */
export const blocks: Record<string, Block> = {
  // The first one opens the page and isn't among its blocks.
  [CMS_COMPONENTS.HEADER_BANNER]: { draw: () => HeaderBanners },
  [CMS_COMPONENTS.HERO_BANNER]: { draw: () => HeroBannerCarousel },
  'banner.promotional-banner': { draw: () => HeroBannerCarousel },
  'banner.express-banner': { draw: () => ExpressBanner },
  'banner.instant-booking': { draw: () => InstantBookingBanner, isPersonal: true },
  'banner.quick-booking': { draw: () => QuickBookingBanner },
  'banner.wellness-programme': { draw: () => WellnessProgramBanner, isPersonal: true },
  'grid.two-in-one': { draw: () => TwoInOne },
  'grid.three-in-one': { draw: () => ThreeInOne },
  'grid.four-in-one': { draw: () => FourInOne },
  'grid.five-in-one': { draw: () => FiveInOne },
  'grid.six-in-one': { draw: () => SixInOne },
  'grid.eight-in-one': { draw: () => EightInOne },
  'grid.twelve-in-one': { draw: () => TwelveInOne },
  'grid.business-units': { draw: () => BusinessUnits },
  'block.info-cards': { draw: () => InfoContainer },
  'block.html': { draw: () => HTMLComponent },
  'block.html-card': { draw: () => CustomHTML },
  'block.quick-links': { draw: () => QuickLinks },
  'block.activities': { draw: () => UpcomingActivityCards, isPersonal: true },
  'block.health-feed': { draw: () => WidgetsContainer, isPersonal: true },
  'block.health-profile': { draw: () => HealthProfileTouchPoint, isPersonal: true },
  'block.my-doctors': { draw: () => MyDoctors, isPersonal: true },
  'block.new-doctors': { draw: () => NewDoctors },
  'block.clinics-near-by': { draw: () => FacilitiesNearBy },
  'block.facilities': { draw: () => Facilities },
  'block.categories': { draw: () => Categories },
  'block.products': { draw: () => Products },
  'block.health-packages': { draw: () => HorizantalPackageList },
  'block.homecare-services': { draw: () => HomecareServices },
  'block.homecare-packages': { draw: () => HomecarePackages },
};
