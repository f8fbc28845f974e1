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

/** Each time has a checkout of its own: what was ordered at one isn't paid for by the next. */
export const aboutTime = ({ selectedSlotResource }: Partial<CheckoutParams>) =>
  selectedSlotResource?.selectedResource?.slotId;

export const checkoutScreens: readonly ScreenEntry[] = [
  {
    name: 'RegularBookingCheckout',
    getContentId: aboutTime,
    screen: async () => (await import('./screens/RegularBookingCheckout')).RegularBookingCheckout,
  },
  {
    name: 'QuickBookingCheckoutNewFlow',
    getContentId: aboutTime,
    screen: async () => (await import('./screens/RegularBookingCheckout')).QuickBookingCheckout,
  },
  {
    name: 'DodCheckout',
    getContentId: aboutTime,
    screen: async () => (await import('./screens/RegularBookingCheckout')).DodCheckout,
  },
  {
    name: 'Checkout',
    getContentId: ({ appointmentData }) => appointmentData?.id,
    screen: async () => (await import('./screens/PayNow')).PayNow,
  },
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
