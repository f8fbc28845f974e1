import { useSelector } from 'react-redux';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { accountHolder, nextBookingPatientId } from '@/base/store/patient';
import { useMember } from './useMember';

/**
 * The patient for whom a page books something. At first this is the patient from the page before, or else the patient
 * who is chosen for new bookings. For a guest, `patient` is undefined.
 */
export function usePatientToBookFor(initialPatientId?: string) {
  const nextPatientId = useSelector(nextBookingPatientId);
  const [patientId, setPatientId] = useRestorableState('patient', initialPatientId ?? nextPatientId);
  const holder = useSelector(accountHolder);
  return {
    patient: useMember(patientId) ?? holder,
    choose: ({ id }: { id?: string }) => setPatientId(id),
  };
}
