import type { Patient } from 'fhir/r4';
import { getExtension } from '../../../src/base/helpers/fhir.ts';
import { findAccountByEmail, findAccountOfHolder, patientIdsOf } from '../../accounts.ts';
import { checkCode, getCodeText, sendCode } from '../../codes.ts';
import { getBody, type Call, type Service } from '../../routers.ts';
import { setExtension, telecomOf } from '../../patientRecord.ts';
import { notYours, refuse } from '../../refusals.ts';

const emailKey = (patientId: string) => `e-mail of ${patientId}`;
const phoneKey = (patientId: string) => `phone of ${patientId}`;

const tooMany = () =>
  refuse(429, { en: 'Too many codes. Please wait.', ar: 'عدد كبير من الرموز. يرجى الانتظار.' });

/** E-mails a link that confirms the patient's address. It says whose it would be, since a stranger may read it. */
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

/** A typed code comes in plain Base64, whose "+" a query would turn into a blank; one from a link comes encoded. */
function codeInAddress({ url }: Call) {
  const raw = /[?&]code=([^&]*)/.exec(url.search)?.[1] ?? '';
  const text = Buffer.from(decodeURIComponent(raw), 'base64').toString();
  return /^code=(?<code>.*)&&PatientId=(?<patientId>.*)$/.exec(text)?.groups ?? {};
}

/** The holder may have changed the address since the link went out, or somebody else has confirmed it first. */
function isStillTheirs({ state }: Call, { id }: Patient, address: string) {
  const account = findAccountOfHolder(state, id);
  if (!account) return true;
  return (
    account.email === address.trim().toLowerCase() &&
    (findAccountByEmail(state, address) ?? account) === account
  );
}

/** Phone numbers and e-mail addresses: confirming them, and what is known of them. */
export const contacts: Service = ({ visitors, patients }, at) => {
  const { BASE_URL } = at;

  visitors.get(BASE_URL + at.CHECK_EMAIL, ({ state, query, account, translate }) => {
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

  patients.post(BASE_URL + at.SEND_OTP, call => {
    const { patientId = '', phoneNumber = '', email } = getBody<Partial<Record<string, string>>>(call);
    const patient = patientIdsOf(call.account).includes(patientId) && call.state.patients[patientId];
    if (!patient) throw notYours();
    const { locked } = email
      ? sendVerificationLink(call, patient)
      : sendCode(call, { to: phoneNumber, channel: 'sms', text: getCodeText(call) }, phoneKey(patientId));
    if (locked) throw tooMany();
    return { message: 'sent' };
  });

  // Answers both a code that was typed and the link of an e-mail.
  visitors.get(BASE_URL + at.VERIFY_OTP, call => {
    const { code, patientId = '' } = codeInAddress(call);
    const patient = call.state.patients[patientId];
    if (!patient) return { verified: false };
    const phone = call.state.codes[phoneKey(patientId)]?.to;
    if (checkCode(call, phoneKey(patientId), code).right) {
      call.state.confirmedNumbers.push(`${patientId} ${phone}`);
      return { verified: true };
    }
    if (getExtension(patient.extension, 'emailVerification'))
      return { verified: false, emailAlreadyVerified: true };
    const address = call.state.codes[emailKey(patientId)]?.to ?? '';
    const verified =
      checkCode(call, emailKey(patientId), code).right && isStillTheirs(call, patient, address);
    if (verified) setExtension(patient, 'emailVerification', true);
    return { verified, emailAlreadyVerified: false };
  });
};
