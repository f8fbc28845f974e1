import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { capitalizeFirstLetter } from './capitals';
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
