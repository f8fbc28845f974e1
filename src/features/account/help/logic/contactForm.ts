import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { formatAfterCallingCode, isGulfCallingCode, parseNationalNumber } from '@/base/helpers/parseNationalNumber';
import { isEmailAddressIsValid, isValidMobileNumber } from '@/base/helpers/validators';
import { getLocalizedText, type TextKey } from '@/base/texts/text';

export const MESSAGE_LENGTH = 280;

/** What somebody writes to the service desk. Those who are signed in are known. */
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
export type ContactFaults = Partial<Record<keyof ContactFields, string>>;

/** No country has longer numbers. */
const LONGEST_MOBILE = 14;
const maxMobileLength = ({ countryCode, mobile }: ContactFields) =>
  isGulfCallingCode(countryCode) ? (mobile.startsWith('0') ? 10 : 9) : LONGEST_MOBILE;

/** What a field takes up of what is typed into it; nothing when the change doesn't count. */
export function typedInto(field: keyof ContactFields, text: string, fields: ContactFields) {
  if (field === 'email') return text.trim();
  // The service desk reads Latin names only.
  if (field === 'name') return /^[A-Za-z ]*$/.test(text) ? text : undefined;
  if (field === 'message') return /^\s/.test(text) ? undefined : text;
  if (field !== 'mobile') return text;
  const mobile = parseNationalNumber(text, fields.countryCode);
  return mobile.length > maxMobileLength({ ...fields, mobile }) ? undefined : mobile;
}

/** What is wrong with each field, for the person to read. */
export function contactFaults(fields: ContactFields, isGuest: boolean): ContactFaults {
  const unless = (isRight: unknown, text: TextKey) => (isRight ? '' : getLocalizedText(text));
  const faults: ContactFaults = {
    service: unless(fields.service, 'ContactUs.SelectServiceError'),
    topic: unless(!fields.service || fields.topic, 'ContactUs.SelectTopicError'),
    message: unless(fields.message.trim(), 'ContactUs.messageError'),
    ...(isGuest && {
      name: unless(fields.name.trim(), 'Validator.validName'),
      email: isEmailAddressIsValid(fields.email).errorMessage,
      mobile: unless(isValidMobileNumber(fields.countryCode, fields.mobile), 'Validator.phoneNumberError'),
    }),
  };
  return Object.fromEntries(Object.entries(faults).filter(([, fault]) => fault));
}

/** The request as the service desk reads it. Without a person it is a guest's. */
export function contactRequest(fields: ContactFields, person?: Pick<Patient, 'id' | 'extension'>) {
  const { name, email, countryCode, service, topic, message } = fields;
  const request = { templateType: 'default_request', subject: `QMX Support Request - ${topic}` };
  if (!person) {
    const mobile = `${countryCode.slice(1)}-${formatAfterCallingCode(countryCode, fields.mobile)}`;
    const description = `Name:${name} Email:${email} Mobile Number:${mobile} Message: ${message}`;
    return { ...request, description };
  }
  const hospital = getExtension(person.extension, 'hisSystem');
  return {
    ...request,
    description: `Name :${name} Message : ${message}`,
    hisSystemId: hospital?.value ?? '',
    hisSystemName: hospital?.system ?? '',
    userType: 'Patient',
    userId: person.id,
    serviceType: service,
  };
}
