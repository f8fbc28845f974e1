import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { withExtension, getExtension } from '@/base/helpers/fhir';
import { isRelationshipGenderValid } from '@/base/helpers/validators';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import type { MemberField } from '@/features/person/profile/logic/useProfileForm';

type Errors = Partial<Record<MemberField, string>>;

/**
 * The gender and relationship of a member. If the user changes one of them, they have to match, as "female" and "sister"
 * do.
 */
export function useGenderAndRelationship(patient: Patient) {
  const t = useText();
  const [gender, setGender] = useRestorableState('gender', patient.gender);
  const recordedRelationship = getExtension(patient.extension, 'relationShip') ?? '';
  const [relationship, setRelationship] = useRestorableState('relationship', recordedRelationship);
  const [checkedFields, setCheckedFields] = useState<readonly MemberField[]>([]);

  const isChanged = gender !== patient.gender || relationship !== recordedRelationship;
  const isMatching = !isChanged || isRelationshipGenderValid(relationship, capitalizeFirstLetter(gender));
  const allErrors: Errors = {
    ...(!gender && { gender: t('Validator.validGender') }),
    ...(!isMatching && { gender: t('Validator.validGenderRelationship') }),
    ...(!relationship && { relationship: t('Validator.validRalationship') }),
  };
  const getVisibleError = (field: MemberField) =>
    checkedFields.includes(field) || !isMatching ? allErrors[field] : undefined;
  return {
    gender,
    relationship,
    allErrors,
    isChanged,
    errors: { gender: getVisibleError('gender'), relationship: getVisibleError('relationship') } as Errors,
    setGender,
    setRelationship,
    /**
     * Called when the user opens the relationships, which depend on the gender. Shows an error if there is no gender
     * yet.
     */
    requireGender: () => setCheckedFields(before => [...before, 'gender']),
    showErrors: () => setCheckedFields(['gender', 'relationship']),
    /** Writes the gender and the relationship into a record. */
    addToRecord: (body: Patient): Patient => ({
      ...body,
      gender,
      extension: withExtension(body.extension, 'relationShip', relationship),
    }),
  };
}

export type GenderAndRelationship = ReturnType<typeof useGenderAndRelationship>;
