import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { capitalizeFirstLetter } from './capitals';
import { getExtension } from './fhir';
import { isSameId } from './ids';
import { isRelationshipGenderValid } from './validators';

/** The texts for relationships, by the English word that the server stores. */
const relationshipTexts: Partial<Record<string, TextKey>> = {
  Father: 'Relationship.father',
  Mother: 'Relationship.mother',
  Husband: 'Relationship.husband',
  Wife: 'Relationship.wife',
  Son: 'Relationship.son',
  Daughter: 'Relationship.daughter',
  Brother: 'Relationship.brother',
  Sister: 'Relationship.sister',
};

/** The possible relationships of a person of this gender to the account holder; without a gender, all relationships. */
export const getRelationshipsForGender = (gender?: string) =>
  Object.keys(relationshipTexts).filter(name =>
    isRelationshipGenderValid(name, capitalizeFirstLetter(gender)),
  );

/** The translated name of a relationship. Unknown relationships stay unchanged. */
export function getRelationshipName(relationship?: string) {
  const relationshipKey = capitalizeFirstLetter(relationship);
  const textKey = relationshipTexts[relationshipKey];
  return textKey ? getLocalizedText(textKey) : relationshipKey;
}

type Family = readonly { resource: Patient }[];

const getRelationship = ({ extension }: Patient) =>
  getRelationshipName(getExtension(extension, 'relationShip'));
const getFullName = ({ name }: Patient) => name?.[0]?.text?.trim().toLowerCase();

/**
 * The name of a family member. If another member has the same name, the relationship is added, or the year of birth if
 * the relationship is also the same.
 */
export function familyMemberName(family: Family, { id, name }: { id?: string; name: string }) {
  const person = family.find(({ resource }) => isSameId(resource.id, id))?.resource;
  if (!person) return name;
  const namesakes = family.filter(
    ({ resource }) => resource !== person && getFullName(resource) === getFullName(person),
  );
  if (!namesakes.length) return name;
  const relationship = getRelationship(person);
  const isShared = namesakes.some(({ resource }) => getRelationship(resource) === relationship);
  const addition = isShared ? person.birthDate?.slice(0, 4) : relationship;
  return addition ? `${name} (${addition})` : name;
}

/** Returns `familyMemberName` for the family of the signed-in account. */
export function useFamilyMemberName() {
  const family = useSelector((state: RootState) => signedInAccount(state).userProfileList);
  return (person: { id?: string; name: string }) => familyMemberName(family, person);
}
