/*
 * Takes a doctor's appointment through the booking checkout for the shared payment tests. A new
 * appointment opens one checkout with parameters for a free time, while an existing one is paid on
 * another that receives the appointment itself. Cancelling, losing and repricing are done in the
 * gateway's state.
 */
import { act } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { appointmentScreens } from '@/features/appointments/routes';
import { withExtensions } from '../../gateway/bookings/extensions';
import { bookingScreens, getCheckoutParams } from '../booking';
import { press } from '../userActions';
import { getChild, describeById, chooseNewCard, type PurchaseCase, type Gateway } from './purchaseCase';

/**
 * Lost appointments still pass, because losing one only puts its id on a separate list.
 * describeOrders filters them out itself, while countOrders includes them.
 */
const activeAppointments = ({ state }: Gateway) =>
  Object.values(state.appointments).filter(({ status }) => status !== 'cancelled');

export const visit: PurchaseCase = {
  kind: 'visit',
  screens: bookingScreens,
  amount: 15_000,
  async openCheckout(gateway) {
    const params = await getCheckoutParams(gateway);
    await act(() => navigationRef.navigate('RegularBookingCheckout', params));
    await chooseNewCard();
  },
  async payOnOtherPhone(gateway) {
    // Needs an appointment that isn't cancelled. The first one found is paid.
    const appointmentData = activeAppointments(gateway)[0]!;
    await act(() => navigationRef.navigate('Checkout', { appointmentData }));
    await chooseNewCard();
    await press('Pay now');
  },
  async orderAgain(gateway, variant) {
    // The same visit is the existing appointment, so its payment is opened again and nothing new
    // is booked. If it has been cancelled, the app stays on its current screen.
    if (variant === 'the same') {
      const [appointmentData] = activeAppointments(gateway);
      if (appointmentData) await act(() => navigationRef.navigate('Checkout', { appointmentData }));
      return;
    }
    // The first free time can be taken by now, so the test asks a second time.
    const params = await getCheckoutParams(gateway).catch(() => getCheckoutParams(gateway));
    // Only a child changes the person. For 'something else', the difference comes from the time in
    // the new parameters.
    const selectedProfile = variant === 'for a child' ? getChild() : params.selectedProfile;
    await act(() => navigationRef.navigate('RegularBookingCheckout', { ...params, selectedProfile }));
  },
  buyButton: 'Book appointment',
  orderRequest: ['POST', 'appointment-service/Appointment'],
  paymentRequest: ['POST', '/payment'],
  confirmationRequest: ['PUT', 'appointment-service/Appointment'],
  paidText: 'Your appointment is confirmed',
  refundedText: /Your money is on its way back/,
  detailsPage: { name: 'MyAppointmentsDetails', params: id => ({ id }), screens: appointmentScreens },
  countOrders: gateway => activeAppointments(gateway).length,
  describeOrders: gateway =>
    describeById(
      activeAppointments(gateway).filter(({ id }) => !gateway.state.lostAppointments.includes(id!)),
      ({ id, start, participant }) => [id!, start, participant],
    ),
  takeover: {
    giveToOther: gateway =>
      gateway.state.lostAppointments.push(...activeAppointments(gateway).map(({ id }) => id!)),
    lostText: 'Choose another time',
    refundButton: 'Ask for a refund',
    refundPath: 'appointment-service/Appointment',
  },
  cancel(gateway) {
    for (const appointment of activeAppointments(gateway)) appointment.status = 'cancelled';
  },
  // Sets a fixed price on all appointments, cancelled ones included, so repeating it raises
  // nothing further. The text is in major units: 160.00 is 10 above the 15,000 minor units of
  // `amount`.
  raisePrice({ state }) {
    for (const [id, appointment] of Object.entries(state.appointments))
      state.appointments[id] = withExtensions(appointment, [{ url: 'paymentAmount', valueString: '160.00' }]);
  },
};
