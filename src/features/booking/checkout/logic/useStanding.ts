import type { Appointment } from 'fhir/r4';
import { useEffect, useRef } from 'react';
import { ALERT_NATIVE, DATE_FORMATTER } from '@/base/constants/app';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { signedInAccount } from '@/base/store/patient';
import { openDialog } from '@/base/store/slices/commonUI';
import { getLocalizedText } from '@/base/texts/text';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { VISIT } from '@/features/appointments/shared/shownState';
import { chargedAmount } from '@/features/payment/data/charges';
import { mainPaymentFor } from '@/features/payment/data/openPayments';
import { needsBuyerAction } from '@/features/payment/shared/purchaseAdapter';

function tell(appointment: Appointment) {
  const { id, start, isOnline } = readAppointment(appointment);
  // Their session may have ended, which closes the checkout too.
  const state = store.getState();
  if (!signedInAccount(state).userId) return;
  // Money that has come meanwhile, or may still, is told of by its payment.
  const payment = mainPaymentFor(VISIT, id);
  if (chargedAmount(state, VISIT, id) || (payment && !needsBuyerAction(payment.state))) return;
  const time = formatMarketTimeWithZone(start, DATE_FORMATTER.dddDDMMMYYYYhhmmA);
  store.dispatch(
    openDialog({
      type: ALERT_NATIVE,
      title: getLocalizedText('BookingConfirmation.apptBooked'),
      message: getLocalizedText(isOnline ? 'Checkout.standsUnpaid' : 'Checkout.stands', { time }),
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
 * A visit is booked before it is paid. Whoever leaves the checkout without paying reads that it stands, or they would
 * book another and have two. The result takes the visit of which that is true, or nothing.
 */
export function useStanding() {
  const standing = useRef<Appointment>(undefined);
  const isLeft = useRef(false);
  useEffect(() => {
    isLeft.current = false;
    return () => {
      isLeft.current = true;
      if (standing.current) tell(standing.current);
    };
  }, []);
  return (visit?: Appointment) => {
    standing.current = visit;
    if (visit && isLeft.current) tell(visit);
  };
}
