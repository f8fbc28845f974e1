import type { Patient } from 'fhir/r4';
import { useText } from '@/base/texts/text';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import type { useBookingPatient } from '../logic/useBookingPatient';
import { usePediatrician } from '../logic/usePediatrician';
import { noMemberMessage, type Speciality } from '../shared/eligibility';

interface Props {
  person: ReturnType<typeof useBookingPatient>;
  speciality: Speciality;
  onChange?: (patient: Patient) => void;
}

/** Chooses the patient, among those whom the speciality treats. A guest has none yet, so it is hidden. */
export function PatientChoice({ person, speciality, onChange }: Props) {
  const t = useText();
  const pediatrician = usePediatrician(person.tooSmall);
  return person.patient ? (
    <PatientPicker
      label={t('quickBooking.Patient')}
      patient={person.patient}
      eligible={person.eligible}
      otherActions={pediatrician}
      emptyTexts={noMemberMessage(speciality)}
      addMemberContext={{ isFromBookingFlow: true }}
      onChoose={chosen => {
        onChange?.(chosen);
        person.choose(chosen);
      }}
    />
  ) : null;
}
