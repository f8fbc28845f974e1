/*
 * Holds a member's gender and relationship as restorable state and derives their faults from it on
 * each render. Faults exist as soon as a value is missing, but are shown only once the field has
 * been asked about or the two values disagree. The asking methods change only what is shown, and
 * addTo returns a new record with both values.
 */
import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { withExtension, getExtension } from '@/base/helpers/fhir';
import { isRelationshipGenderValid } from '@/base/helpers/validators';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import type { MemberField } from '@/features/person/profile/logic/useProfileForm';

type Faults = Partial<Record<MemberField, string>>;

/** The gender and relationship of a member. They have to match, as in "female" and "sister". */
export function useMemberKind(patient: Patient) {
  const t = useText();
  const [gender, setGender] = useRestorableState('gender', patient.gender);
  // An absent relationship counts as an empty one, so a member without it is not reported as
  // changed before the user picks something.
  const known = getExtension(patient.extension, 'relationShip') ?? '';
  const [relationship, setRelationship] = useRestorableState('relationship', known);
  // A field can be listed more than once, which does no harm, as only its presence is tested.
  const [asked, setAsked] = useState<readonly MemberField[]>([]);

  const agree = isRelationshipGenderValid(relationship, capitalizeFirstLetter(gender));
  // Later entries win: if the gender is missing and the match fails too, the mismatch text
  // replaces the one for the missing gender.
  const faults: Faults = {
    ...(!gender && { gender: t('Validator.validGender') }),
    ...(!agree && { gender: t('Validator.validGenderRelationship') }),
    ...(!relationship && { relationship: t('Validator.validRalationship') }),
  };
  // With no gender, nothing asked and no disagreement, the gender fault exists but this returns
  // undefined; after askGender it returns the text.
  const shown = (field: MemberField) => (asked.includes(field) || !agree ? faults[field] : undefined);
  return {
    gender,
    relationship,
    faults,
    isChanged: gender !== patient.gender || relationship !== known,
    errors: { gender: shown('gender'), relationship: shown('relationship') } as Faults,
    setGender,
    setRelationship,
    /** Called when relationships are asked for before the gender, which decides what can be chosen. */
    askGender: () => setAsked(before => [...before, 'gender']),
    showFaults: () => setAsked(['gender', 'relationship']),
    /** Writes both into the record. */
    addTo: (body: Patient): Patient => ({
      ...body,
      gender,
      extension: withExtension(body.extension, 'relationShip', relationship),
    }),
  };
}

export type MemberKind = ReturnType<typeof useMemberKind>;
