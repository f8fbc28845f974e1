import { ALERT_NATIVE } from '@/base/constants/app';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { familyMemberName } from '@/base/helpers/relationships';
import { navigationRef } from '@/base/navigation/ref';
import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import type { AppointmentView } from '@/features/appointments/shared/readAppointment';
import { renderDate } from '@/features/doctors/shared/cards/freeTimes';
import { fetchUpcomingVisits, forgetUnansweredVisit } from '../../logic/ownVisit';

const family = () => store.getState().userReducer.loggedInUser.userProfileList;

/**
 * The family's current and future video calls: the patient's own first, then the earliest. If the visits of a family
 * member can't be read, they count as having no calls. The visits have as much time to load as the search for a
 * `doctor`, and a little more.
 */
export async function findUpcomingCalls(patientId: string | undefined, doctor: Promise<unknown>) {
  const visits = await Promise.all(
    family().map(async ({ resource: { id = '' } }) => {
      const request = fetchUpcomingVisits(id, false).catch(() => []);
      await doctor;
      return withTimeout(SHORT_TIMEOUT_MS, request).catch(() => []);
    }),
  );
  const rank = ({ patient }: AppointmentView) => (patient.id === patientId ? 0 : 1);
  return visits
    .flat()
    .filter(({ isOnline }) => isOnline)
    .sort((a, b) => rank(a) - rank(b) || Date.parse(a.start) - Date.parse(b.start));
}

/**
 * Asks whether the user has come for this call: its doctor may be waiting, and another doctor would have to be paid,
 * too. The other doctor may be free only during this call, so the dialog also shows that time.
 */
export const askAboutCall = (
  { id, patient, doctor, start }: AppointmentView,
  nextFree: string | undefined,
  findAnother: () => void,
) =>
  void store.dispatch(
    openDialog({
      type: ALERT_NATIVE,
      title: getLocalizedText('InstantGP.hasCall'),
      message: [
        familyMemberName(family(), patient),
        doctor.name,
        renderDate(start),
        nextFree && getLocalizedText('InstantGP.nextFree', { time: renderDate(nextFree) }),
      ]
        .filter(Boolean)
        .join('\n'),
      rejectBtnText: getLocalizedText('InstantGP.another'),
      onRejectClick() {
        // The user knows about this call, so the next order mustn't be mistaken for it.
        forgetUnansweredVisit(patient.id, start);
        findAnother();
      },
      acceptBtnText: getLocalizedText('Booking.seeOther'),
      onAcceptClick: () => navigationRef.navigate('MyAppointmentsDetails', { id }),
    }),
  );
