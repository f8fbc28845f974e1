import { store } from '@/base/store/handle';
import { navigationRef } from '@/base/navigation/ref';

/**
 * The last run has ended before its patient heard how a payment ended. The confirmation finds it out, and goes on from
 * there.
 */
export function takeUpPayments() {
  const payments = Object.values(store.getState().unsettledPayments);
  const payment = payments.find(({ isUnderway }) => isUnderway);
  if (!payment) return;
  const params = {
    ...payment.booking,
    appointmentData: payment.appointment,
    paymentType: payment.method,
    isNormalBookingFlow: true,
    isPaymentUnknown: true,
  };
  const confirmation = { screen: 'BookingConfirmationScreen', initial: false, params };
  navigationRef.navigate('TabBar', { screen: 'Home', params: confirmation }, { pop: true });
}
