import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { needsCompleting } from '@/server/session/profileEntry';
import { useMember } from '@/features/person/shared/useMember';
import { idOfCart, visitAtHome } from '../../data/cartRecord';

/** Who is to be visited, and how to choose somebody else. */
export function useVisitPatient() {
  const holder = useSelector(accountHolder);
  const chosen = useSelector(idOfCart);
  return {
    isGuest: !useSelector(accountHolderId),
    patient: useMember(chosen) ?? holder,
    choose: ({ id }: { id?: string }) => visitAtHome(id),
    /** The account holder's profile has to be complete before anybody of the account is visited. */
    needsCompleting:
      !!holder && (!getExtension(holder.extension, 'status') || needsCompleting({ resource: holder })),
  };
}
