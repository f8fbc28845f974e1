// What `blocks.ts` loads after the first sight of a page.
export { InstantBookingBanner, QuickBookingBanner } from './BookingBanner';
export { Categories } from './Categories';
export { CustomHTML } from './CustomHTML';
export { ExpressBanner } from './ExpressBanner';
export { Facilities } from './Facilities';
export { FacilitiesNearBy } from './FacilitiesNearBy';
export { HTMLComponent } from './HTMLComponent';
export { HealthProfileTouchPoint } from './HealthProfileTouchPoint';
export { HomecarePackages, HomecareServices } from './HomeCareServiceCarousels';
export { HorizantalPackageList } from './HorizantalPackageList';
export { InfoContainer } from './InfoContainer';
export { MyDoctors } from './MyDoctors';
export { NewDoctors } from './NewDoctors';
export { Products } from './Products';
export { QuickLinks } from './QuickLinks';
export { WellnessProgramBanner } from './WellnessProgramBanner';
export { WidgetsContainer } from './WidgetsContainer';
export { UpcomingActivityCards } from '@/features/activities/shared/UpcomingActivityCards';
