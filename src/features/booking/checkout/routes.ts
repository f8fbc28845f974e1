import type { Appointment } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { CheckoutParams, ConfirmationParams, ExpiredSlotParams } from './logic/params';

declare module '@/base/navigation/routes' {
  interface Routes {
    RegularBookingCheckout: CheckoutParams;
    QuickBookingCheckoutNewFlow: CheckoutParams;
    DodCheckout: CheckoutParams;
    /** Without an appointment it is the one that was last booked. */
    Checkout: { appointmentData?: Partial<Appointment> } | undefined;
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
    screen: async () => (await import('./screens/RegularBookingCheckout')).DodCheckout,
  },
  { name: 'Checkout', screen: async () => (await import('./screens/PayNow')).PayNow },
  {
    name: 'ExpiredSlotIntermediateScreen',
    screen: async () =>
      (await import('./screens/ExpiredSlotIntermediateScreen')).ExpiredSlotIntermediateScreen,
    options: { gestureEnabled: false },
  },
];

/** It is in the home tab, so that going back opens the home. */
export const confirmationScreens: readonly ScreenEntry[] = [
  {
    name: 'BookingConfirmationScreen',
    screen: async () => (await import('./screens/BookingConfirmation')).BookingConfirmation,
  },
];
