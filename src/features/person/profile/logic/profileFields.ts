import type { Patient } from 'fhir/r4';
import { dateFormatInParam } from '@/base/helpers/dates';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { getFullNameOfUser } from '@/base/helpers/fhirPatient';
import { isEmailAddressIsValid, isNameValid } from '@/base/helpers/validators';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { getAddressID, getAddressLabel } from '@/server/session/pickedRecords';
import { leftBehind } from '../../shared/leftBehind';
import type { DocumentForm, DocumentPhoto } from './documentForm';
import { ID_TYPE } from './documentKinds';
import { attachmentOf, withDocument } from './documentRecord';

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

export const emailOf = ({ telecom }: Patient) =>
  telecom?.find(({ system }) => system === 'email')?.value ?? '';

/** Reads the address. In some records the country and the place share one field. */
export function homeOf({ address }: Patient) {
  const { text, city, state, country } = address?.[0] ?? {};
  return {
    area: getAddressLabel(text),
    city: getAddressLabel(city),
    state: getAddressLabel(state),
    country: getAddressID(country),
  };
}

export function profileFieldsOf(patient: Patient): ProfileFields {
  const { firstName = '', lastName = '' } = getFullNameOfUser(patient.name);
  const { area, city, state, country } = homeOf(patient);
  const nationality = getExtension(patient.extension, 'nationality')?.code ?? '';
  return {
    firstName,
    lastName,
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

function nameFault(name: string, missing: TextKey, wrong: TextKey) {
  const { errorMessageName } = isNameValid(name.trim(), getLocalizedText(missing), getLocalizedText(wrong));
  return errorMessageName || (name.trim().length < 2 ? getLocalizedText('Validator.inValidName') : '');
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

/** The errors of the fields, as texts to show. */
export function profileFaults(
  fields: ProfileFields,
  { division, idType = '', hasEmail = true }: Around,
): ProfileFaults {
  const { nationality, country, state, city } = fields;
  const unless = (isThere: unknown, missing: TextKey) => (isThere ? '' : getLocalizedText(missing));
  const faults: Record<ProfileField, string> = {
    firstName: nameFault(fields.firstName, 'Validator.enterFirstName', 'Validator.invalidFirstName'),
    lastName: nameFault(fields.lastName, 'Validator.enterLastName', 'Validator.invalidLastName'),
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

type Registered = Pick<ProfileFields, 'firstName' | 'lastName' | 'email'>;

/** The patient's record with the name, the e-mail address and the document of a form. */
export function withRegistration(patient: Patient, fields: Registered, document: DocumentForm): Patient {
  const [given, family] = [fields.firstName.trim(), fields.lastName.trim()];
  const others = (patient.telecom ?? []).filter(({ system }) => system !== 'email');
  const email = fields.email.trim();
  return {
    ...patient,
    name: [{ ...patient.name?.[0], text: `${given} ${family}`, given: [given], family }],
    telecom: email ? [...others, { system: 'email', value: email }] : others,
    birthDate: dateFormatInParam(document.dob),
    extension: withDocument(patient.extension, document),
  };
}

/** Likewise, with all fields of the profile. */
export function withProfile(patient: Patient, fields: ProfileFields, document: DocumentForm): Patient {
  const { area, city, state, country, profileImage, nationality } = fields;
  const registered = withRegistration(patient, fields, document);
  return {
    ...registered,
    address: [
      { text: area.trim(), city: city.label, state: state.label || undefined, country: country.label },
    ],
    photo: profileImage ? [attachmentOf(profileImage)] : patient.photo,
    extension: withExtension(registered.extension, 'nationality', { code: String(nationality.value) }),
  };
}
