import { useSelector } from 'react-redux';
import { accountHolder, holderId, memberCalled, nextBookingFor } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { needsCompleting } from '@/server/session/profileEntry';
import { patientAtHome, visitAtHome } from '../../data/cartRecord';

/** Who is to be visited. The cart remembers it, whoever other things are booked for meanwhile. */
export function useVisitPatient() {
  const holder = useSelector(accountHolder);
  const chosen = useSelector((state: RootState) => patientAtHome(state) ?? nextBookingFor(state));
  return {
    isGuest: !useSelector(holderId),
    patient: useSelector(memberCalled(chosen)) ?? holder,
    choose: ({ id }: { id?: string }) => visitAtHome(id),
    /** The account holder's profile has to be complete before anybody of the account is visited. */
    needsCompleting: !!holder && needsCompleting({ resource: holder }),
  };
}
