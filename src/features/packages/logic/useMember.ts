import { useSelector } from 'react-redux';
import { useKept } from '@/base/navigation/useKept';
import { accountHolder, memberCalled, nextBookingFor } from '@/base/store/patient';

/** The patient of a package. It begins with `first`, or with the one who is chosen for new bookings. */
export function useMember(first?: string) {
  const next = useSelector(nextBookingFor);
  const [chosen, setChosen] = useKept('member', first ?? next);
  const holder = useSelector(accountHolder);
  const patient = useSelector(memberCalled(chosen)) ?? holder;
  return { patient, choose: ({ id }: { id?: string }) => setChosen(id) };
}
