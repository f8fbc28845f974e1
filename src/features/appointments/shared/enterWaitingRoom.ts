import { StackActions } from '@react-navigation/native';
import { analyticsWaitingRoom, type WayIn } from '@/base/analytics/events/waitingRoom';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { WAITING_ROOM_URL } from '@/base/constants/websites';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { familyMemberById } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { doctorDetailOf } from './doctorDetail';
import type { AppointmentView } from './readAppointment';

/** Doctors have to know the patient's country. A patient who is no longer in the account's list can't be asked. */
function isCountryKnown({ patient }: AppointmentView) {
  const profile = familyMemberById(patient.id)(store.getState());
  return !profile || !!profile.address?.[0]?.country;
}

const shows =
  (uri: string) =>
  ({ name, params }: { name: string; params?: object }) =>
    name === 'Webview' && (params as { uri?: string }).uri === uri;

/** Whether somebody is in the waiting room of this visit, also if other pages lie over it. */
export const isWaitingRoomOpen = (appointmentId: string) =>
  !!navigationRef.getRootState()?.routes.some(shows(WAITING_ROOM_URL(appointmentId)));

/** Goes back to this page if it lies open below others. A second one would outlive the call, and hold the camera. */
function isBackAt(uri: string) {
  const { key, routes } = navigationRef.getRootState()!;
  const above = routes.length - 1 - routes.findLastIndex(shows(uri));
  if (above === routes.length) return false;
  if (above) navigationRef.dispatch({ ...StackActions.pop(above), target: key });
  return true;
}

/** Leads to the page of the website where the doctor of a video visit calls, once it is known where the patient is. */
export function enterWaitingRoom(booking: AppointmentView, from: WayIn) {
  const { appointment, id, doctor } = booking;
  const uri = WAITING_ROOM_URL(id);
  if (isBackAt(uri)) return;
  if (from !== 'country' && !isCountryKnown(booking))
    return navigationRef.navigate('AddCountryModal', { appoitmentDetail: appointment });
  analyticsWaitingRoom(booking, from);
  navigationRef.navigate('Webview', {
    title: getLocalizedText('WaitingRoom.headerTitle'),
    uri,
    isSignedIn: true,
    pellioCategory: GA_APPOINTMENTS.DOCTOR_CONSULT,
    appoitmentDetail: appointment,
    doctorDetail: doctorDetailOf(doctor),
    serviceType: GA_APPOINTMENTS.APPT_VIDEO,
    isCDM: booking.isCDP,
  });
}
