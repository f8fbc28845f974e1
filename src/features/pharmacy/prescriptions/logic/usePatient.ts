import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { useMember } from '@/features/person/shared/useMember';
import { deviceEvents } from '@/platform/events';
import { changeDraft, useDraft, type RxKind } from './draft';

/** The patient of a prescription: at first the account holder. Undefined for a guest. */
export function usePatient(kind: RxKind) {
  const { patientId } = useDraft(kind);
  const holder = useSelector(accountHolder);
  const patient = useMember(patientId) ?? holder;
  return {
    patient,
    isGuest: !useSelector(accountHolderId),
    choose(chosen: Patient) {
      changeDraft(kind, () => ({ patientId: chosen.id }));
      deviceEvents.emit('profileSwitch', { resource: chosen });
    },
  };
}
