import { StackActions } from '@react-navigation/native';
import { analyticsWaitingRoom, type EntryPoint } from '@/base/analytics/events/waitingRoom';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { WAITING_ROOM_URL } from '@/base/constants/websites';
import { navigationRef } from '@/base/navigation/ref';
import { familyMemberById } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { doctorDetailOf } from './doctorDetail';
import type { AppointmentView } from './readAppointment';

/**
 * Doctors have to know the patient's country. The app can't ask for it if the patient has left the account's family
 * list.
 */
function isCountryKnown({ patient }: AppointmentView) {
  const profile = familyMemberById(patient.id)(store.getState());
  return !profile || !!profile.address?.[0]?.country;
}

const showsWebPage =
  (uri: string) =>
  ({ name, params }: { name: string; params?: object }) =>
    name === 'Webview' && (params as { uri?: string }).uri === uri;

/** Whether the waiting room of this visit is open, even if other screens cover it. */
export const isWaitingRoomOpen = (appointmentId: string) =>
  !!navigationRef.getRootState()?.routes.some(showsWebPage(WAITING_ROOM_URL(appointmentId)));

/**
 * Returns to this page if other screens cover it. A second page would stay open after the call, and keep the camera.
 */
function returnToPage(uri: string) {
  const { key, routes } = navigationRef.getRootState()!;
  const screensAbove = routes.length - 1 - routes.findLastIndex(showsWebPage(uri));
  if (screensAbove === routes.length) return false;
  if (screensAbove) navigationRef.dispatch({ ...StackActions.pop(screensAbove), target: key });
  return true;
}

/**
 * Opens the web page on which the doctor of a video visit calls. If the patient's country is unknown, asks for it
 * first.
 */
export function enterWaitingRoom(booking: AppointmentView, from: EntryPoint) {
  const { appointment, id, doctor } = booking;
  const uri = WAITING_ROOM_URL(id);
  if (returnToPage(uri)) return;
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
