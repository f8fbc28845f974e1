import { useSelector } from 'react-redux';
import { useKept } from '@/base/navigation/useKept';
import { accountHolder, nextBookingFor } from '@/base/store/patient';
import { useMember } from './useMember';

/**
 * For whom a page books something. It begins with `handedOn`, the patient from the page before, and otherwise with
 * whoever is chosen for new bookings. A guest is nobody yet.
 */
export function useBookedFor(handedOn?: string) {
  const next = useSelector(nextBookingFor);
  const [chosen, choose] = useKept('patient', handedOn ?? next);
  const holder = useSelector(accountHolder);
  return {
    patient: useMember(chosen) ?? holder,
    choose: ({ id }: { id?: string }) => choose(id),
  };
}
