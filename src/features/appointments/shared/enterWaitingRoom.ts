import { analyticsWaitingRoom, type WayIn } from '@/base/analytics/events/waitingRoom';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { WAITING_ROOM_URL } from '@/base/constants/websites';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { memberCalled } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { doctorDetailOf } from './doctorDetail';
import type { AppointmentView } from './readAppointment';

/** Doctors have to know the patient's country. A patient who is no longer in the account's list can't be asked. */
function isCountryKnown({ patient }: AppointmentView) {
  const profile = memberCalled(patient.id)(store.getState());
  return !profile || !!profile.address?.[0]?.country;
}

/** Leads to the page of the website where the doctor of a video visit calls, once it is known where the patient is. */
export function enterWaitingRoom(booking: AppointmentView, from: WayIn) {
  const { appointment, id, doctor } = booking;
  if (from !== 'country' && !isCountryKnown(booking))
    return navigationRef.navigate('AddCountryModal', { appoitmentDetail: appointment });
  analyticsWaitingRoom(booking, from);
  navigationRef.navigate('Webview', {
    title: getLocalizedText('WaitingRoom.headerTitle'),
    uri: WAITING_ROOM_URL(id),
    isSignedIn: true,
    pellioCategory: GA_APPOINTMENTS.DOCTOR_CONSULT,
    appoitmentDetail: appointment,
    doctorDetail: doctorDetailOf(doctor),
    serviceType: GA_APPOINTMENTS.APPT_VIDEO,
    isCDM: booking.isCDP,
  });
}
