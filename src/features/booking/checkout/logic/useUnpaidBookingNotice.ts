import type { Appointment } from 'fhir/r4';
import { useEffect, useRef } from 'react';
import { ALERT_NATIVE, DATE_FORMATTER } from '@/base/constants/app';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { navigationRef } from '@/base/navigation/ref';
import { signedInAccount } from '@/base/store/patient';
import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { VISIT } from '@/features/appointments/shared/bookingState';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { chargedAmount } from '@/features/payment/data/charges';
import { mainPaymentFor } from '@/features/payment/data/openPayments';
import { needsBuyerAction } from '@/features/payment/shared/purchaseAdapter';

function showNotice(appointment: Appointment) {
  const { id, start, isOnline } = readAppointment(appointment);
  // The session may have ended, which closes the checkout, too.
  const state = store.getState();
  if (!signedInAccount(state).userId) return;
  // If money has arrived, or may still arrive, the payment itself informs the patient.
  const payment = mainPaymentFor(VISIT, id);
  if (chargedAmount(state, VISIT, id) || (payment && !needsBuyerAction(payment.state))) return;
  const time = formatMarketTimeWithZone(start, DATE_FORMATTER.dddDDMMMYYYYhhmmA);
  store.dispatch(
    openDialog({
      type: ALERT_NATIVE,
      title: getLocalizedText('BookingConfirmation.apptBooked'),
      message: getLocalizedText(isOnline ? 'Checkout.bookedUnpaid' : 'Checkout.bookedPayLater', { time }),
      rejectBtnText: getLocalizedText('BookingConfirmation.appointmentBtn'),
      acceptBtnText: getLocalizedText('MyAppointments.checkOkBtn'),
      onRejectClick: () =>
        navigationRef.navigate('MyAppointmentsDetails', {
          id,
          selectedAppoinmentType: APPOINTMENT_TYPE.UPCOMING,
        }),
    }),
  );
}

/**
 * A visit is booked before it is paid. If the patient leaves the checkout without paying, this tells them that the
 * visit is still booked. Otherwise they might book a second one. Call the returned function with the visit that is
 * booked and unpaid, or without a visit when there is none.
 */
export function useUnpaidBookingNotice() {
  const unpaidVisit = useRef<Appointment>(undefined);
  const hasLeft = useRef(false);
  useEffect(() => {
    hasLeft.current = false;
    return () => {
      hasLeft.current = true;
      if (unpaidVisit.current) showNotice(unpaidVisit.current);
    };
  }, []);
  return (visit?: Appointment) => {
    unpaidVisit.current = visit;
    if (visit && hasLeft.current) showNotice(visit);
  };
}
