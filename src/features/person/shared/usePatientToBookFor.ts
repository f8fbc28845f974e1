import { useSelector } from 'react-redux';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { accountHolder, nextBookingPatientId } from '@/base/store/patient';
import { useMember } from './useMember';

/**
 * For whom a page books something. It begins with `handedOn`, the patient from the page before, and otherwise with
 * whoever is chosen for new bookings. A guest is nobody yet.
 */
export function usePatientToBookFor(handedOn?: string) {
  const next = useSelector(nextBookingPatientId);
  const [chosen, choose] = useRestorableState('patient', handedOn ?? next);
  const holder = useSelector(accountHolder);
  return {
    patient: useMember(chosen) ?? holder,
    choose: ({ id }: { id?: string }) => choose(id),
  };
}
