import type { Appointment } from 'fhir/r4';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { Reported } from '@/base/navigation/routes';
import type { CheckoutParams, ConfirmationParams, ExpiredSlotParams } from './logic/params';
import type { ProgrammeParams } from '../programme/logic/params';

declare module '@/base/navigation/routes' {
  interface Routes {
    RegularBookingCheckout: CheckoutParams;
    QuickBookingCheckoutNewFlow: CheckoutParams;
    DodCheckout: CheckoutParams;
    /** An instant consultation of the care programme. */
    CDMInstantGPCheckout: (ProgrammeParams & Reported) | undefined;
    Checkout: { appointmentData: Appointment };
    ExpiredSlotIntermediateScreen: ExpiredSlotParams;
    BookingConfirmationScreen: ConfirmationParams;
  }
}

export const checkoutScreens: readonly ScreenEntry[] = [
  {
    name: 'RegularBookingCheckout',
    screen: async () => (await import('./screens/RegularBookingCheckout')).RegularBookingCheckout,
  },
  {
    name: 'QuickBookingCheckoutNewFlow',
    screen: async () => (await import('./screens/RegularBookingCheckout')).QuickBookingCheckout,
  },
  {
    name: 'DodCheckout',
    screen: async () => (await import('./screens/RegularBookingCheckout')).InstantCheckout,
  },
  {
    name: 'CDMInstantGPCheckout',
    screen: async () => (await import('../programme/screens/ProgrammeCheckout')).ProgrammeCheckout,
    initialParams: {
      screen_name: GA_SCREEN_VIEW.INSTANTGP_CHECKOUT,
      page_type: GA_SCREEN_VIEW.INSTANTGP_PAGE,
      pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
    },
  },
  { name: 'Checkout', screen: async () => (await import('./screens/PayNow')).PayNow },
  {
    name: 'ExpiredSlotIntermediateScreen',
    screen: async () => (await import('./screens/ExpiredSlot')).ExpiredSlot,
    options: { gestureEnabled: false },
  },
];

/** It lies in the home tab: the way back from it leads home. */
export const confirmationScreens: readonly ScreenEntry[] = [
  {
    name: 'BookingConfirmationScreen',
    screen: async () => (await import('./screens/BookingConfirmation')).BookingConfirmation,
  },
];
