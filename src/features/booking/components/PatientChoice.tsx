import type { Patient } from 'fhir/r4';
import { useText } from '@/base/texts/text';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import type { useBookingPatient } from '../logic/useBookingPatient';
import { usePediatricianActions } from '../logic/usePediatricianActions';
import { noMemberMessage, type Speciality } from '../shared/eligibility';

interface Props {
  person: ReturnType<typeof useBookingPatient>;
  speciality: Speciality;
  onChange?: (patient: Patient) => void;
}

/** Chooses the patient, among those whom the speciality treats. Guests have no patients yet, so they don't see this. */
export function PatientChoice({ person, speciality, onChange }: Props) {
  const t = useText();
  const pediatricianActions = usePediatricianActions(person.tooYoungChildren);
  return person.patient ? (
    <PatientPicker
      label={t('quickBooking.Patient')}
      patient={person.patient}
      eligible={person.eligible}
      otherActions={pediatricianActions}
      emptyTexts={noMemberMessage(speciality)}
      addMemberContext={{ isFromBookingFlow: true }}
      onChoose={newPatient => {
        onChange?.(newPatient);
        person.choose(newPatient);
      }}
    />
  ) : null;
}
