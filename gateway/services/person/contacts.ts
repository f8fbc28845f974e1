import type { Patient } from 'fhir/r4';
import { getExtension } from '../../../src/base/helpers/fhir.ts';
import { findAccountByEmail, findAccountOfHolder, patientIdsOf } from '../../accounts.ts';
import { checkCode, getCodeText, sendCode } from '../../codes.ts';
import { setExtension, telecomOf } from '../../patientRecord.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type Call, type Service } from '../../routers.ts';

const emailKey = (patientId: string) => `e-mail of ${patientId}`;
const phoneKey = (patientId: string) => `phone of ${patientId}`;

const tooMany = () =>
  refuse(429, { en: 'Too many codes. Please wait.', ar: 'عدد كبير من الرموز. يرجى الانتظار.' });

/**
 * E-mails a link that confirms the patient's address. The e-mail names the patient, since a stranger may receive it.
 */
export function sendVerificationLink(call: Call, patient: Patient) {
  const name = patient.name?.[0]?.text;
  const digits = telecomOf(patient, 'phone')?.slice(-3);
  const text = (code: string) => {
    const token = Buffer.from(`code=${code}&&PatientId=${patient.id}`).toString('base64');
    const link = `${call.appUrl}/verify?code=${encodeURIComponent(token)}`;
    return call.translate({
      en: `At Pellio this is the e-mail address of ${name}, whose phone number ends in ${digits}. If that is you, please confirm it: ${link}`,
      ar: `هذا البريد الإلكتروني مسجل في بيليو باسم ${name}، ورقم الجوال المسجل ينتهي بـ ${digits}. إن كان الحساب لك، فأكّده: ${link}`,
    });
  };
  const to = telecomOf(patient, 'email') ?? '';
  return sendCode(call, { to, channel: 'email', text }, emailKey(patient.id!));
}

/**
 * Reads the code and the patient's id from the URL. A typed code is sent in plain Base64, whose "+" the query parser
 * would turn into a blank. The code of a link is URL-encoded.
 */
function getCodeFromUrl({ url }: Call) {
  const raw = /[?&]code=([^&]*)/.exec(url.search)?.[1] ?? '';
  const text = Buffer.from(decodeURIComponent(raw), 'base64').toString();
  return /^code=(?<code>.*)&&PatientId=(?<patientId>.*)$/.exec(text)?.groups ?? {};
}

/**
 * The account holder may have changed the address since the link was sent, or another account has confirmed it first.
 */
function isStillOwnAddress({ state }: Call, { id }: Patient, address: string) {
  const account = findAccountOfHolder(state, id);
  if (!account) return true;
  return (
    account.email === address.trim().toLowerCase() &&
    (findAccountByEmail(state, address) ?? account) === account
  );
}

/** Confirms phone numbers and e-mail addresses, and says whether an address has an account. */
export const contacts: Service = ({ visitors, patients }, endpoints) => {
  const { BASE_URL } = endpoints;

  visitors.get(BASE_URL + endpoints.CHECK_EMAIL, ({ state, query, account, translate }) => {
    const owner = findAccountByEmail(state, query.email ?? '');
    const isEmailExist = Boolean(owner && owner !== account);
    const message = isEmailExist
      ? translate({
          en: 'This e-mail address belongs to another account.',
          ar: 'هذا البريد الإلكتروني مرتبط بحساب آخر.',
        })
      : '';
    return { data: { isEmailExist }, message };
  });

  patients.post(BASE_URL + endpoints.SEND_OTP, call => {
    const { patientId = '', phoneNumber = '', email } = getBody<Partial<Record<string, string>>>(call);
    const patient = patientIdsOf(call.account).includes(patientId) && call.state.patients[patientId];
    if (!patient) throw notYours();
    const { locked } = email
      ? sendVerificationLink(call, patient)
      : sendCode(call, { to: phoneNumber, channel: 'sms', text: getCodeText(call) }, phoneKey(patientId));
    if (locked) throw tooMany();
    return { message: 'sent' };
  });

  // Accepts both typed codes and those of the links in e-mails.
  visitors.get(BASE_URL + endpoints.VERIFY_OTP, call => {
    const { code, patientId = '' } = getCodeFromUrl(call);
    const patient = call.state.patients[patientId];
    if (!patient) return { verified: false };
    const phone = call.state.codes[phoneKey(patientId)]?.to;
    if (checkCode(call, phoneKey(patientId), code).right) {
      call.state.confirmedNumbers.push(`${patientId} ${phone}`);
      return { verified: true };
    }
    if (getExtension(patient.extension, 'emailVerification'))
      return { verified: false, emailAlreadyVerified: true };
    const email = call.state.codes[emailKey(patientId)]?.to ?? '';
    const verified =
      checkCode(call, emailKey(patientId), code).right && isStillOwnAddress(call, patient, email);
    if (verified) setExtension(patient, 'emailVerification', true);
    return { verified, emailAlreadyVerified: false };
  });
};
