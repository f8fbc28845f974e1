import type { Address, Coding, ContactPoint, Patient } from 'fhir/r4';
import { dateFormatInParam } from '@/base/helpers/dates';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { givenNames } from '@/base/helpers/fhirPatient';
import { isEmailAddressIsValid, isNameValid } from '@/base/helpers/validators';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { isFormer } from '@/server/network/normalizeClinicalAnswer';
import { getAddressID, getAddressLabel } from '@/server/session/pickedRecords';
import { keepUnchanged } from '../../shared/keepUnchanged';
import { leftBehind } from '../../shared/leftBehind';
import type { DocumentForm, DocumentPhoto } from './documentForm';
import { ID_TYPE } from './documentKinds';
import { attachmentOf, dayOf, withDocument } from './documentRecord';

/** An entry of a list. If it comes from a record, it has only its label until the list is read. */
export interface Choice {
  label: string;
  value: string | number;
}

/** The fields of a profile, besides the identity document. */
export interface ProfileFields {
  firstName: string;
  lastName: string;
  email: string;
  /** Its value is the code of two letters. */
  nationality: Choice;
  country: Choice;
  state: Choice;
  city: Choice;
  area: string;
  /** Only set if a new one has been chosen. */
  profileImage?: DocumentPhoto;
}

/** Those that are chosen from a list. */
export type ChosenField = 'nationality' | 'country' | 'state' | 'city';
export type ProfileField = Exclude<keyof ProfileFields, 'profileImage'>;
export type ProfileFaults = Partial<Record<ProfileField, string>>;

export const nothingChosen: Choice = { label: '', value: '' };
const named = (label = ''): Choice => ({ ...nothingChosen, label });

const isEmail = ({ system }: ContactPoint) => system === 'email';

export const emailOf = ({ telecom }: Pick<Patient, 'telecom'>) => telecom?.find(isEmail)?.value?.trim() ?? '';

/** Reads the first name in the list. The others may be in other letters. */
const nameOf = ({ name }: Pick<Patient, 'name'>) => ({
  firstName: givenNames({ name }),
  lastName: name?.[0]?.family?.trim() ?? '',
});

/** Reads the address. In some records the country and the place share one field. */
export function homeOf({ address }: Pick<Patient, 'address'>) {
  const { text, city, state, country } = address?.[0] ?? {};
  return {
    area: getAddressLabel(text).trim(),
    city: getAddressLabel(city),
    state: getAddressLabel(state),
    country: getAddressID(country),
  };
}

export function profileFieldsOf(patient: Patient): ProfileFields {
  const { area, city, state, country } = homeOf(patient);
  const nationality = getExtension(patient.extension, 'nationality')?.code ?? '';
  return {
    ...nameOf(patient),
    email: emailOf(patient),
    nationality: { ...nothingChosen, value: nationality },
    country: named(country),
    state: named(state),
    city: named(city),
    area,
  };
}

/**
 * What changes with a choice: another country, state or city empties what lay in the former one. If the state was
 * missing, the city may well lie in it.
 */
export function changesBy(shown: ProfileFields, name: ChosenField, chosen: Choice): Partial<ProfileFields> {
  const { country, state, city, area } = shown;
  const labels = { country: country.label, state: state.label, city: city.label, area };
  const isAddition = name === 'nationality' || (name === 'state' && !state.label);
  const emptied = isAddition ? [] : leftBehind(labels, name, chosen.label);
  const nothing = emptied.map(part => [part, part === 'area' ? '' : nothingChosen]);
  return { ...Object.fromEntries(nothing), [name]: chosen };
}

/** A name that the hospital has on record is valid, also if it has a single letter or an accent. */
function nameFault(typed: string, recorded: string, missing: TextKey, wrong: TextKey) {
  const name = typed.trim();
  if (name && name === recorded) return '';
  const { errorMessageName } = isNameValid(name, getLocalizedText(missing), getLocalizedText(wrong));
  return errorMessageName || (name.length < 2 ? getLocalizedText('Validator.inValidName') : '');
}

/**
 * Whether the nationality doesn't fit the type of ID: only Saudis have the one for citizens, and only others the one
 * for residents.
 */
export const isForeignTo = (idType: string, nationality: string) =>
  (idType === ID_TYPE.CITIZEN && nationality !== 'SA') ||
  (idType === ID_TYPE.RESIDENCE && nationality === 'SA');

/** The type that fits somebody of this nationality. A passport does always. */
export function fittingType(idType: string, nationality: string) {
  if (!isForeignTo(idType, nationality)) return idType;
  return nationality === 'SA' ? ID_TYPE.CITIZEN : ID_TYPE.RESIDENCE;
}

export type Division = 'emirate' | 'region';

interface Around {
  /** The divisions of the country, if it has any. */
  division?: Division;
  idType?: string;
  hasEmail?: boolean;
}

/** The errors of the fields, as texts to show. `recorded` are the fields as they were read. */
export function profileFaults(
  fields: ProfileFields,
  recorded: ProfileFields,
  { division, idType = '', hasEmail = true }: Around = {},
): ProfileFaults {
  const { nationality, country, state, city } = fields;
  const unless = (isThere: unknown, missing: TextKey) => (isThere ? '' : getLocalizedText(missing));
  const faults: Record<ProfileField, string> = {
    firstName: nameFault(
      fields.firstName,
      recorded.firstName,
      'Validator.enterFirstName',
      'Validator.invalidFirstName',
    ),
    lastName: nameFault(
      fields.lastName,
      recorded.lastName,
      'Validator.enterLastName',
      'Validator.invalidLastName',
    ),
    email: hasEmail ? isEmailAddressIsValid(fields.email.trim()).errorMessage : '',
    nationality:
      unless(nationality.value, 'Validator.validNationality') ||
      unless(!isForeignTo(idType, String(nationality.value)), 'Validator.selectCorrectNationality'),
    country: unless(country.label, 'Validator.validCountry'),
    // A city implies its state.
    state: unless(
      !division || state.label || city.label,
      division === 'emirate' ? 'Validator.validState' : 'Validator.validRegion',
    ),
    city: unless(city.label, 'Validator.validCity'),
    area: unless(fields.area.trim(), 'Validator.validArea'),
  };
  return Object.fromEntries(Object.entries(faults).filter(([, fault]) => fault));
}

/** The entry that gets a new value. If it was a former one, the new value is current all the same. */
const renewed = <Entry extends Parameters<typeof isFormer>[0]>(entry?: Entry) =>
  entry && isFormer(entry) ? { ...entry, use: undefined, period: undefined } : entry;

type Registered = Pick<ProfileFields, 'firstName' | 'lastName' | 'email'>;

/** The patient's record with the name, the e-mail address and the document of a form. */
export function withRegistration(patient: Patient, fields: Registered, document: DocumentForm): Patient {
  const [firstName, lastName] = [fields.firstName.trim(), fields.lastName.trim()];
  const [recordedName, ...otherNames] = patient.name ?? [];
  const name = {
    ...renewed(recordedName),
    text: `${firstName} ${lastName}`,
    // With another family name, several given names stay a list.
    given: keepUnchanged(recordedName?.given, [firstName], given => givenNames({ name: [{ given }] })),
    family: lastName,
  };
  const telecom = [...(patient.telecom ?? [])];
  const index = telecom.findIndex(isEmail);
  const email = { ...renewed(telecom[index]), system: 'email', value: fields.email.trim() } as const;
  telecom.splice(index < 0 ? telecom.length : index, 1, email);
  return {
    ...patient,
    name: keepUnchanged(patient.name, [name, ...otherNames], names => nameOf({ name: names })),
    telecom: keepUnchanged(patient.telecom, telecom, contacts => emailOf({ telecom: contacts })),
    birthDate: keepUnchanged(patient.birthDate, dateFormatInParam(document.dob), dayOf),
    extension: withDocument(patient.extension, document),
  };
}

/** Likewise, with all fields of the profile. */
export function withProfile(patient: Patient, fields: ProfileFields, document: DocumentForm): Patient {
  const { area, city, state, country, profileImage } = fields;
  const registered = withRegistration(patient, fields, document);
  const [home, ...otherAddresses] = patient.address ?? [];
  const place = {
    text: area.trim(),
    city: city.label,
    state: state.label || undefined,
    country: country.label,
  };
  // An address that only lacked its state or country is completed. After a move, the street and the postal code on
  // record would be wrong.
  const address = keepUnchanged<Address>(
    { ...place, ...home },
    { use: renewed(home)?.use, ...place },
    entry => homeOf({ address: [entry] }),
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
