/*
 * Takes a clinic appointment through the shared payment tests. A new booking starts from a free
 * time found by `chosenTime`, while a payment for an existing one opens the checkout with the
 * appointment from the gateway's records. A lost appointment keeps its status and is only noted in
 * a separate list, so whoever asks what stands has to look at both.
 */
import { act } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { appointmentScreens } from '@/features/appointments/routes';
import { withExtensions } from '../../gateway/bookings/extensions';
import { bookingScreens, chosenTime } from '../booking';
import { press } from '../person';
import { child, named, newCard, type Bought, type Gateway } from './kind';

/**
 * Includes appointments that were lost to somebody else; the member of the same name below takes
 * those out.
 */
const standing = ({ state }: Gateway) =>
  Object.values(state.appointments).filter(({ status }) => status !== 'cancelled');

export const visit: Bought = {
  kind: 'visit',
  screens: bookingScreens,
  amount: 15_000,
  async open(gateway) {
    const params = await chosenTime(gateway);
    await act(() => navigationRef.navigate('RegularBookingCheckout', params));
    await newCard();
  },
  async openElsewhere(gateway) {
    const appointmentData = standing(gateway)[0]!;
    await act(() => navigationRef.navigate('Checkout', { appointmentData }));
    await newCard();
    await press('Pay now');
  },
  async want(gateway, wish) {
    // Goes back to the appointment already made instead of choosing a time. If none is left, it
    // stays on the current page.
    if (wish === 'the same') {
      const [appointmentData] = standing(gateway);
      if (appointmentData) await act(() => navigationRef.navigate('Checkout', { appointmentData }));
      return;
    }
    // The first free time is another one by now.
    const params = await chosenTime(gateway).catch(() => chosenTime(gateway));
    // Only the person changes for a child; the clinic and the time remain as chosen.
    const selectedProfile = wish === 'for a child' ? child() : params.selectedProfile;
    await act(() => navigationRef.navigate('RegularBookingCheckout', { ...params, selectedProfile }));
  },
  buy: 'Book appointment',
  orders: ['POST', 'appointment-service/Appointment'],
  pays: ['POST', '/payment'],
  confirms: ['PUT', 'appointment-service/Appointment'],
  paid: 'Your appointment is confirmed',
  returned: /Your money is on its way back/,
  page: { name: 'MyAppointmentsDetails', params: id => ({ id }), screens: appointmentScreens },
  count: gateway => standing(gateway).length,
  // The calls inside reach the function at the top, not this member. A lost appointment is missing
  // here but still in `count`.
  standing: gateway =>
    named(
      standing(gateway).filter(({ id }) => !gateway.state.lostAppointments.includes(id!)),
      ({ id, start, participant }) => [id!, start, participant],
    ),
  loss: {
    lose: gateway => gateway.state.lostAppointments.push(...standing(gateway).map(({ id }) => id!)),
    gone: 'Choose another time',
    refund: 'Ask for a refund',
    refunds: 'appointment-service/Appointment',
  },
  cancel(gateway) {
    for (const one of standing(gateway)) one.status = 'cancelled';
  },
  // Puts a new record in place of each appointment, cancelled ones too. The price goes from 150.00
  // to 160.00, which is the rise by 10 that the tests expect.
  raise({ state }) {
    for (const [id, one] of Object.entries(state.appointments))
      state.appointments[id] = withExtensions(one, [{ url: 'paymentAmount', valueString: '160.00' }]);
  },
};
