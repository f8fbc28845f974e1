import type { Address, Coding, ContactPoint, Patient } from 'fhir/r4';
import { dateFormatInParam } from '@/base/helpers/dates';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { getGivenNames } from '@/base/helpers/fhirPatient';
import { isEmailAddressIsValid, isNameValid } from '@/base/helpers/validators';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { isFormer } from '@/server/network/normalizeClinicalAnswer';
import { getAddressID, getAddressLabel } from '@/server/session/pickedRecords';
import { addressPartsToClear } from '../../shared/addressPartsToClear';
import { keepUnchanged } from '../../shared/keepUnchanged';
import type { DocumentForm, DocumentPhoto } from './documentForm';
import { ID_TYPE } from './documentKinds';
import { attachmentOf, parseDay, withDocument } from './documentRecord';

/** An entry of a list. A choice that comes from a record has only its label until the list has been read. */
export interface Choice {
  label: string;
  value: string | number;
}

/** The fields of a profile, besides the identity document. */
export interface ProfileFields {
  firstName: string;
  lastName: string;
  email: string;
  /** The value is the country code of two letters. */
  nationality: Choice;
  country: Choice;
  state: Choice;
  city: Choice;
  area: string;
  /** Only set if the user has chosen a new picture. */
  profileImage?: DocumentPhoto;
}

/** The fields whose value is chosen from a list. */
export type SelectField = 'nationality' | 'country' | 'state' | 'city';
export type ProfileField = Exclude<keyof ProfileFields, 'profileImage'>;
export type ProfileErrors = Partial<Record<ProfileField, string>>;

export const emptyChoice: Choice = { label: '', value: '' };
const toChoice = (label = ''): Choice => ({ ...emptyChoice, label });

const isEmail = ({ system }: ContactPoint) => system === 'email';

export const emailOf = ({ telecom }: Pick<Patient, 'telecom'>) => telecom?.find(isEmail)?.value?.trim() ?? '';

/** Uses the first name in the list. The other names may be in another script. */
const nameOf = ({ name }: Pick<Patient, 'name'>) => ({
  firstName: getGivenNames({ name }),
  lastName: name?.[0]?.family?.trim() ?? '',
});

/** Reads the home address. In some records, one field contains both the country and the place. */
export function homeAddressOf({ address }: Pick<Patient, 'address'>) {
  const { text, city, state, country } = address?.[0] ?? {};
  return {
    area: getAddressLabel(text).trim(),
    city: getAddressLabel(city),
    state: getAddressLabel(state),
    country: getAddressID(country),
  };
}

export function profileFieldsOf(patient: Patient): ProfileFields {
  const { area, city, state, country } = homeAddressOf(patient);
  const nationality = getExtension(patient.extension, 'nationality')?.code ?? '';
  return {
    ...nameOf(patient),
    email: emailOf(patient),
    nationality: { ...emptyChoice, value: nationality },
    country: toChoice(country),
    state: toChoice(state),
    city: toChoice(city),
    area,
  };
}

/**
 * Returns the fields that change with a choice: another country, state or city clears the parts of the address that lay
 * in the former one. If the record had a city but no state, the city is kept, since it may lie in the chosen state.
 */
export function getChangesAfterChoice(
  fields: ProfileFields,
  name: SelectField,
  choice: Choice,
): Partial<ProfileFields> {
  const { country, state, city, area } = fields;
  const labels = { country: country.label, state: state.label, city: city.label, area };
  const isAddition = name === 'nationality' || (name === 'state' && !state.label);
  const partsToClear = isAddition ? [] : addressPartsToClear(labels, name, choice.label);
  const clearedFields = partsToClear.map(part => [part, part === 'area' ? '' : emptyChoice]);
  return { ...Object.fromEntries(clearedFields), [name]: choice };
}

function getNameError(typed: string, minLength: number, missing: TextKey, invalid: TextKey) {
  const name = typed.trim();
  const { errorMessageName } = isNameValid(name, getLocalizedText(missing), getLocalizedText(invalid));
  return errorMessageName || (name.length < minLength ? getLocalizedText('Validator.inValidName') : '');
}

/** Whether the nationality doesn't match the type of ID: only Saudis have a national ID, and only others an Iqama. */
export const isNationalityMismatch = (idType: string, nationality: string) =>
  (idType === ID_TYPE.CITIZEN && nationality !== 'SA') ||
  (idType === ID_TYPE.RESIDENCE && nationality === 'SA');

/** Returns this type of ID if it matches the nationality, or else the one that does. A passport always matches. */
export function getMatchingIdType(idType: string, nationality: string) {
  if (!isNationalityMismatch(idType, nationality)) return idType;
  return nationality === 'SA' ? ID_TYPE.CITIZEN : ID_TYPE.RESIDENCE;
}

export type Division = 'emirate' | 'region';

interface Options {
  /** The name for the parts of the country, if it has any. */
  division?: Division;
  idType?: string;
  /** The hospital has accepted the profile, even if it has no last name or no e-mail address on record. */
  isAccepted?: boolean;
  /** Family members have no e-mail address of their own, and their names may be initials. */
  isMember?: boolean;
}

/** The errors of the fields, as texts to show. `recorded` contains the fields as they were read. */
export function getProfileErrors(
  fields: ProfileFields,
  recorded: ProfileFields,
  { division, idType = '', isAccepted, isMember }: Options = {},
): ProfileErrors {
  const { nationality, country, state, city } = fields;
  const minLength = isMember ? 1 : 2;
  const requireValue = (isValid: unknown, missing: TextKey) => (isValid ? '' : getLocalizedText(missing));
  const errors: Record<ProfileField, string> = {
    firstName: getNameError(
      fields.firstName,
      minLength,
      'Validator.enterFirstName',
      'Validator.invalidFirstName',
    ),
    lastName: getNameError(
      fields.lastName,
      minLength,
      'Validator.enterLastName',
      'Validator.invalidLastName',
    ),
    email: isMember ? '' : isEmailAddressIsValid(fields.email.trim()).errorMessage,
    nationality:
      requireValue(nationality.value, 'Validator.validNationality') ||
      requireValue(
        !isNationalityMismatch(idType, String(nationality.value)),
        'Validator.selectCorrectNationality',
      ),
    country: requireValue(country.label, 'Validator.validCountry'),
    // The city is enough to know its state.
    state: requireValue(
      !division || state.label || city.label,
      division === 'emirate' ? 'Validator.validState' : 'Validator.validRegion',
    ),
    city: requireValue(city.label, 'Validator.validCity'),
    area: requireValue(fields.area.trim(), 'Validator.validArea'),
  };
  // What the hospital has on record is valid, for example a name with a single letter or an accent.
  for (const name of ['firstName', 'lastName', 'email'] as const) {
    const canBeMissing = isAccepted && name !== 'firstName';
    if (fields[name].trim() === recorded[name] && (recorded[name] || canBeMissing)) errors[name] = '';
  }
  return Object.fromEntries(Object.entries(errors).filter(([, error]) => error));
}

/** The entry in which a new value is written. The new value is a current one, even if the entry was a former one. */
const asCurrent = <Entry extends Parameters<typeof isFormer>[0]>(entry?: Entry) =>
  entry && isFormer(entry) ? { ...entry, use: undefined, period: undefined } : entry;

type RegistrationValues = Pick<ProfileFields, 'firstName' | 'lastName' | 'email'>;

/** Returns the patient's record with the name, the e-mail address and the document of a form. */
export function withRegistration(
  patient: Patient,
  fields: RegistrationValues,
  document: DocumentForm,
): Patient {
  const [firstName, lastName] = [fields.firstName.trim(), fields.lastName.trim()];
  const [recordedName, ...otherNames] = patient.name ?? [];
  const name = {
    ...asCurrent(recordedName),
    text: `${firstName} ${lastName}`.trim(),
    // If only the family name has changed, several given names stay a list.
    given: keepUnchanged(recordedName?.given, [firstName], given => getGivenNames({ name: [{ given }] })),
    family: lastName || undefined,
  };
  const telecom = [...(patient.telecom ?? [])];
  const index = telecom.findIndex(isEmail);
  const email = { ...asCurrent(telecom[index]), system: 'email', value: fields.email.trim() } as const;
  telecom.splice(index < 0 ? telecom.length : index, 1, email);
  return {
    ...patient,
    name: keepUnchanged(patient.name, [name, ...otherNames], names => nameOf({ name: names })),
    telecom: keepUnchanged(patient.telecom, telecom, contacts => emailOf({ telecom: contacts })),
    birthDate: keepUnchanged(patient.birthDate, dateFormatInParam(document.dob), parseDay),
    extension: withDocument(patient.extension, document),
  };
}

/** Returns the patient's record with all fields of the profile, and with the document of the form. */
export function withProfile(patient: Patient, fields: ProfileFields, document: DocumentForm): Patient {
  const { area, city, state, country, profileImage } = fields;
  const registered = withRegistration(patient, fields, document);
  const [home, ...otherAddresses] = patient.address ?? [];
  const newAddress = {
    text: area.trim(),
    city: city.label,
    state: state.label || undefined,
    country: country.label,
  };
  // An address that only lacked its state or country is completed. After a move, the street and the postal code on
  // record would be wrong.
  const address = keepUnchanged<Address>(
    { ...newAddress, ...home },
    { use: asCurrent(home)?.use, ...newAddress },
    entry => homeAddressOf({ address: [entry] }),
  );
  const nationality = keepUnchanged<Coding>(
    getExtension(patient.extension, 'nationality') ?? {},
    { code: String(fields.nationality.value) },
    ({ code }) => code,
  );
  return {
    ...registered,
    address: [address, ...otherAddresses],
    photo: profileImage ? [attachmentOf(profileImage), ...(patient.photo ?? []).slice(1)] : patient.photo,
    extension: withExtension(registered.extension, 'nationality', nationality),
  };
}
