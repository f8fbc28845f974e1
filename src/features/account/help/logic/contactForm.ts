import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import {
  formatAfterCallingCode,
  isGulfCallingCode,
  parseNationalNumber,
} from '@/base/helpers/parseNationalNumber';
import { isEmailAddressIsValid, isValidMobileNumber } from '@/base/helpers/validators';
import { getLocalizedText, type TextKey } from '@/base/texts/text';

export const MESSAGE_LENGTH = 280;

/** A message to the service desk. The app fills in the contact details of signed-in users. */
export interface ContactFields {
  name: string;
  email: string;
  /** "+" and the calling code. */
  countryCode: string;
  mobile: string;
  service: string;
  topic: string;
  message: string;
}
export type ContactErrors = Partial<Record<keyof ContactFields, string>>;

/** The longest mobile numbers of any country, with "+" and the calling code. */
const MAX_MOBILE_LENGTH = 16;
function getMaxMobileLength({ countryCode, mobile }: ContactFields) {
  // `parseNationalNumber` removes the calling code only when the number behind it is complete, and another country's
  // code only when that country is chosen.
  const hasCode = mobile.startsWith(countryCode.slice(1)) || mobile.startsWith('+');
  if (!isGulfCallingCode(countryCode) || hasCode) return MAX_MOBILE_LENGTH;
  return mobile.startsWith('0') ? 10 : 9;
}

/** Converts the typed text to the value of a field. Undefined if the field doesn't accept the text. */
export function normalizeInput(field: keyof ContactFields, text: string, fields: ContactFields) {
  if (field === 'email') return text.trim();
  // The service desk can read only Latin letters.
  if (field === 'name') return /^[A-Za-z ]*$/.test(text) ? text : undefined;
  if (field === 'message') return /^\s/.test(text) ? undefined : text;
  if (field !== 'mobile') return text;
  const mobile = parseNationalNumber(text, fields.countryCode);
  return mobile.length > getMaxMobileLength({ ...fields, mobile }) ? undefined : mobile;
}

/** The errors of all fields, as texts for the user. */
export function validateContactForm(
  fields: ContactFields,
  isGuest: boolean,
  { hasServices = true, hasTopics = true } = {},
): ContactErrors {
  const requireValue = (isValid: unknown, text: TextKey) => (isValid ? '' : getLocalizedText(text));
  const errors: ContactErrors = {
    service: requireValue(!hasServices || fields.service, 'ContactUs.SelectServiceError'),
    topic: requireValue(!hasTopics || !fields.service || fields.topic, 'ContactUs.SelectTopicError'),
    message: requireValue(fields.message.trim(), 'ContactUs.messageError'),
    ...(isGuest && {
      name: requireValue(fields.name.trim(), 'Validator.validName'),
      email: isEmailAddressIsValid(fields.email).errorMessage,
      mobile: requireValue(
        isValidMobileNumber(fields.countryCode, fields.mobile),
        'Validator.phoneNumberError',
      ),
    }),
  };
  return Object.fromEntries(Object.entries(errors).filter(([, error]) => error));
}

/** The request in the format of the service desk. Leave out the patient for a guest. */
export function createContactRequest(fields: ContactFields, patient?: Pick<Patient, 'id' | 'extension'>) {
  const { name, email, countryCode, service, topic, message } = fields;
  const request = { templateType: 'default_request', subject: `QMX Support Request - ${topic}` };
  if (!patient) {
    const mobile = `${countryCode.slice(1)}-${formatAfterCallingCode(countryCode, fields.mobile)}`;
    const description = `Name:${name} Email:${email} Mobile Number:${mobile} Message: ${message}`;
    return { ...request, description };
  }
  const hospital = getExtension(patient.extension, 'hisSystem');
  return {
    ...request,
    description: `Name :${name} Message : ${message}`,
    hisSystemId: hospital?.value ?? '',
    hisSystemName: hospital?.system ?? '',
    userType: 'Patient',
    userId: patient.id,
    serviceType: service,
  };
}
