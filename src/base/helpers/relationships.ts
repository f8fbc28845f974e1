import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { capitalizeFirstLetter } from './capitals';
import { getExtension } from './fhir';
import { isRelationshipGenderValid } from './validators';

/** Relatives by the word that the hospital keeps for them, whatever the language. */
const names: Partial<Record<string, TextKey>> = {
  Father: 'Relationship.father',
  Mother: 'Relationship.mother',
  Husband: 'Relationship.husband',
  Wife: 'Relationship.wife',
  Son: 'Relationship.son',
  Daughter: 'Relationship.daughter',
  Brother: 'Relationship.brother',
  Sister: 'Relationship.sister',
};

/** What somebody of this gender can be to the account holder; without a gender all of it. */
export const relationshipsOf = (gender?: string) =>
  Object.keys(names).filter(name => isRelationshipGenderValid(name, capitalizeFirstLetter(gender)));

/** The word for a relative in the language in use. One that isn't known stays as it is. */
export function relationshipName(relationship?: string) {
  const word = capitalizeFirstLetter(relationship);
  const name = names[word];
  return name ? getLocalizedText(name) : word;
}

type Family = readonly { resource: Patient }[];

const relationOf = ({ extension }: Patient) => relationshipName(getExtension(extension, 'relationShip'));
const fullName = ({ name }: Patient) => name?.[0]?.text?.trim().toLowerCase();

/**
 * A name with what tells its bearer apart where somebody else of the family has the same one: the relationship, or the
 * year of birth if that is the same, too.
 */
export function familyMemberName(family: Family, { id, name }: { id?: string; name: string }) {
  const person = family.find(({ resource }) => resource.id === id)?.resource;
  if (!person) return name;
  const namesakes = family.filter(
    ({ resource }) => resource !== person && fullName(resource) === fullName(person),
  );
  if (!namesakes.length) return name;
  const relation = relationOf(person);
  const isShared = namesakes.some(({ resource }) => relationOf(resource) === relation);
  const mark = isShared ? person.birthDate?.slice(0, 4) : relation;
  return mark ? `${name} (${mark})` : name;
}

/** The same for the account that is signed in. */
export function useFamilyMemberName() {
  const { userProfileList: family } = useSelector(signedInAccount);
  return (person: { id?: string; name: string }) => familyMemberName(family, person);
}
