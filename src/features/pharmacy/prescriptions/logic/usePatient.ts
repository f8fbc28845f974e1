/*
 * Determines the patient from the id in the draft, so the choice is shared by whatever uses the
 * draft of the same kind.
 */
import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { useMember } from '@/features/person/shared/useMember';
import { deviceEvents } from '@/platform/events';
import { changeDraft, useDraft, type RxKind } from './draft';

/** The patient of a prescription. The default is the account holder. Undefined for a guest. */
export function usePatient(kind: RxKind) {
  const { patientId } = useDraft(kind);
  const accountHolderProfile = useSelector(accountHolder);
  const patient = useMember(patientId) ?? accountHolderProfile;
  return {
    patient,
    isGuest: !useSelector(accountHolderId),
    // The draft changes before the event is emitted, so a listener that reads the draft already
    // finds the new patient.
    selectPatient(newPatient: Patient) {
      changeDraft(kind, () => ({ patientId: newPatient.id }));
      deviceEvents.emit('profileSwitch', { resource: newPatient });
    },
  };
}
