import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { useMember } from '@/features/person/shared/useMember';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import { carePatientId, setCarePatient } from '../../data/cartRecord';

/** The patient who is visited, and a function to choose another one. */
export function useVisitPatient() {
  const holder = useSelector(accountHolder);
  const patientId = useSelector(carePatientId);
  return {
    isGuest: !useSelector(accountHolderId),
    patient: useMember(patientId) ?? holder,
    choose: ({ id }: { id?: string }) => setCarePatient(id),
    /** The account holder's profile has to be complete before anybody in the account can be visited. */
    needsCompleting:
      !!holder && (!getExtension(holder.extension, 'status') || isProfileIncomplete({ resource: holder })),
  };
}
