import type { Appointment } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { CheckoutParams, ConfirmationParams, ExpiredSlotParams } from './logic/params';

declare module '@/base/navigation/routes' {
  interface Routes {
    RegularBookingCheckout: CheckoutParams;
    QuickBookingCheckoutNewFlow: CheckoutParams;
    DodCheckout: CheckoutParams;
    /** Without an appointment, the screen shows the one that was last booked. */
    Checkout: { appointmentData?: Partial<Appointment> } | undefined;
    ExpiredSlotIntermediateScreen: ExpiredSlotParams;
    BookingConfirmationScreen: ConfirmationParams;
  }
}

/** The screen's state is reset for each time, so that an order for one time isn't paid for another. */
export const getTimeId = ({ selectedSlotResource }: Partial<CheckoutParams>) =>
  selectedSlotResource?.selectedResource?.slotId;

export const checkoutScreens: readonly ScreenEntry[] = [
  {
    name: 'RegularBookingCheckout',
    getContentId: getTimeId,
    screen: async () => (await import('./screens/RegularBookingCheckout')).RegularBookingCheckout,
  },
  {
    name: 'QuickBookingCheckoutNewFlow',
    getContentId: getTimeId,
    screen: async () => (await import('./screens/RegularBookingCheckout')).QuickBookingCheckout,
  },
  {
    name: 'DodCheckout',
    getContentId: getTimeId,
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

/** This screen belongs to the home tab, so that going back opens the home page. */
export const confirmationScreens: readonly ScreenEntry[] = [
  {
    name: 'BookingConfirmationScreen',
    screen: async () => (await import('./screens/BookingConfirmation')).BookingConfirmation,
  },
];
