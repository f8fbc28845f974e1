import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { convertStringtoTitleCase } from '@/base/helpers/capitals';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { accountHolder, nextBookingPatientId, signedInAccount } from '@/base/store/patient';
import { nameOf } from '@/server/session/profileEntry';
import { useMember } from './useMember';

/**
 * The patient for whom a page books something. At first this is the patient from the page before, or else the patient
 * who is chosen for new bookings. For a guest, `patient` is undefined.
 *
 * If the page continues an earlier visit, pass the patient's name in its record: the hospital may have given a relative
 * another id since, and the booking must not go to the account holder instead. Without relatives, the visit was always
 * the account holder's.
 */
export function usePatientToBookFor(initialPatientId?: string, nameInVisit?: string) {
  const nextPatientId = useSelector(nextBookingPatientId);
  const [patientId, setPatientId] = useRestorableState('patient', initialPatientId ?? nextPatientId);
  const holder = useSelector(accountHolder);
  const hasRelatives = useSelector(signedInAccount).userProfileList.length > 1;
  // Hospitals can spell the account holder's name differently, for example in capitals.
  const isRelative =
    !!holder &&
    hasRelatives &&
    !!nameInVisit &&
    convertStringtoTitleCase(nameInVisit) !== convertStringtoTitleCase(nameOf(holder));
  const relative: Patient | undefined = isRelative
    ? { resourceType: 'Patient', id: patientId, name: [{ text: nameInVisit }] }
    : undefined;
  return {
    patient: useMember(patientId) ?? relative ?? holder,
    choose: ({ id }: { id?: string }) => setPatientId(id),
  };
}
