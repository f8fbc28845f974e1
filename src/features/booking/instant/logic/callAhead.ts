import { ALERT_NATIVE } from '@/base/constants/app';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { familyMemberName } from '@/base/helpers/relationships';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { openDialog } from '@/base/store/slices/commonUI';
import { getLocalizedText } from '@/base/texts/text';
import type { AppointmentView } from '@/features/appointments/shared/readAppointment';
import { renderDate } from '@/features/doctors/shared/cards/freeTimes';
import { comingVisits, forgetLostAt } from '../../logic/ownVisit';

const family = () => store.getState().userReducer.loggedInUser.userProfileList;

/**
 * The family's video calls that are underway or still to come: the patient's own first, then the soonest. Somebody whose
 * visits nobody can read has none. They are waited for as long as the search for a `doctor` takes, and a while longer.
 */
export async function callsAhead(patientId: string | undefined, doctor: Promise<unknown>) {
  const visits = await Promise.all(
    family().map(async ({ resource: { id = '' } }) => {
      const read = comingVisits(id, false).catch(() => []);
      await doctor;
      return withTimeout(SHORT_TIMEOUT_MS, read).catch(() => []);
    }),
  );
  const place = ({ patient }: AppointmentView) => (patient.id === patientId ? 0 : 1);
  return visits
    .flat()
    .filter(({ isOnline }) => isOnline)
    .sort((a, b) => place(a) - place(b) || Date.parse(a.start) - Date.parse(b.start));
}

/**
 * Asks whether somebody means this call: its doctor may be waiting, and another one has to be paid, too. That one may be free
 * only during this call, so it says when.
 */
export const askWhether = (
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
        // They know of this call, so what they order next isn't taken for it.
        forgetLostAt(patient.id, start);
        findAnother();
      },
      acceptBtnText: getLocalizedText('Booking.seeOther'),
      onAcceptClick: () => navigationRef.navigate('MyAppointmentsDetails', { id }),
    }),
  );
