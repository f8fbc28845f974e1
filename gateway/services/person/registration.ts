import { randomUUID } from 'node:crypto';
import { genderKeys, refusalCodes } from '../../../src/server/network/endpoints/loginService.ts';
import { findAccountByEmail, endSessions } from '../../accounts.ts';
import { hashPassword, isStrongPassword } from '../../passwords.ts';
import { patientRecord, setExtension } from '../../patientRecord.ts';
import type { Account } from '../../records.ts';
import { refuseLogin } from '../../refusals.ts';
import { getBody, type Service } from '../../routers.ts';
import { signIn } from '../../sessions.ts';
import { getSignIn } from '../../signIns.ts';
import { sendVerificationLink } from './contacts.ts';
import { weakPassword } from './emailLogin.ts';
import { answerExistingEmail } from './providers.ts';

/** E-mail addresses with this ending are refused, because they can't receive mail. */
const UNREACHABLE = /@.*\.invalid$/;

const today = (now: number) => new Date(now).toISOString().slice(0, 10);

/** The fields of a registration. */
interface Registration {
  firstName: string;
  lastName: string;
  gender: 'female' | 'male';
  nationality: string;
  dob: string;
  emailVerified?: boolean;
  password?: string;
}

export const registration: Service = ({ anyone }, endpoints) => {
  anyone.post(endpoints.BASE_URL + endpoints.AUTH_USER_REGISTER, call => {
    const { state, now, body } = call;
    const signInStep = getSignIn(call);
    const { firstName, lastName, gender, nationality, dob, emailVerified, password } =
      getBody<Registration>(call);
    const email = String(body.email ?? '').toLowerCase();

    const isComplete =
      firstName &&
      lastName &&
      genderKeys.includes(gender) &&
      /^[A-Z]{2}$/.test(nationality) &&
      /^\d{4}-\d\d-\d\d$/.test(dob) &&
      dob <= today(now);
    if (!isComplete) {
      throw refuseLogin({ en: 'Please fill in all fields.', ar: 'يرجى تعبئة جميع الحقول.' }, 'AUTH-USR-0013');
    }
    const isConfirmed = emailVerified && signInStep.confirmedEmail === email;
    if (!/^\S+@\S+\.\S+$/.test(email) || UNREACHABLE.test(email) || (emailVerified && !isConfirmed)) {
      throw refuseLogin(
        { en: 'This e-mail address cannot be used.', ar: 'لا يمكن استخدام هذا البريد الإلكتروني.' },
        refusalCodes.EMAIL_REFUSED,
      );
    }
    if (!isConfirmed && !isStrongPassword(password)) throw weakPassword();
    const existing = findAccountByEmail(state, email);
    if (existing) return { body: answerExistingEmail(call, existing) };

    // The phone number belonged to someone else before.
    const previousOwner = Object.values(state.accounts).find(({ mobile }) => mobile === signInStep.mobile);
    if (previousOwner) {
      previousOwner.mobile = '';
      endSessions(state, previousOwner.id);
    }

    const patientId = String((state.lastPatientNumber += 1));
    const person = { first: firstName, last: lastName, gender, born: dob, nationality };
    const patient = patientRecord(patientId, person, signInStep.mobile, email);
    setExtension(patient, 'emailVerification', Boolean(isConfirmed));
    state.patients[patientId] = patient;

    const account: Account = {
      id: randomUUID(),
      mobile: signInStep.mobile,
      email,
      patientId,
      familyIds: [],
      providers: isConfirmed ? [signInStep.confirmedProvider!] : [],
      codeIsEnough: false,
      registered: true,
    };
    if (password) account.passwordHash = hashPassword(password);
    state.accounts[account.id] = account;
    signInStep.accountId = account.id;
    if (!isConfirmed) sendVerificationLink(call, patient);
    return { body: signIn(call, account) };
  });
};
