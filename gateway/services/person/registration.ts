import { randomUUID } from 'node:crypto';
import { genderKeys, refusalCodes } from '../../../src/server/network/endpoints/loginService.ts';
import { findAccountByEmail, endSessions } from '../../accounts.ts';
import { getBody, type Service } from '../../routers.ts';
import { hashPassword, isStrongPassword } from '../../passwords.ts';
import { patientRecord, setExtension } from '../../patientRecord.ts';
import { refuseLogin } from '../../refusals.ts';
import { signIn } from '../../sessions.ts';
import type { Account } from '../../records.ts';
import { getSignIn } from '../../signIns.ts';
import { sendVerificationLink } from './contacts.ts';
import { weakPassword } from './emailLogin.ts';
import { answerKnownEmail } from './providers.ts';

/** Addresses at such hosts are refused: nobody can be reached there. */
const UNREACHABLE = /@.*\.invalid$/;

const today = (now: number) => new Date(now).toISOString().slice(0, 10);

/** A new account, and with it the profile that its first sign-in looks for. */
interface Wanted {
  firstName: string;
  lastName: string;
  gender: 'female' | 'male';
  nationality: string;
  /** The day of birth. */
  dob: string;
  emailVerified?: boolean;
  password?: string;
}

export const registration: Service = ({ anyone }, at) => {
  anyone.post(at.BASE_URL + at.AUTH_USER_REGISTER, call => {
    const { state, now, body } = call;
    const step = getSignIn(call);
    const { firstName, lastName, gender, nationality, dob, emailVerified, password } = getBody<Wanted>(call);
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
    const isConfirmed = emailVerified && step.confirmedEmail === email;
    if (!/^\S+@\S+\.\S+$/.test(email) || UNREACHABLE.test(email) || (emailVerified && !isConfirmed)) {
      throw refuseLogin(
        { en: 'This e-mail address cannot be used.', ar: 'لا يمكن استخدام هذا البريد الإلكتروني.' },
        refusalCodes.EMAIL_REFUSED,
      );
    }
    if (!isConfirmed && !isStrongPassword(password)) throw weakPassword();
    const known = findAccountByEmail(state, email);
    if (known) return { body: answerKnownEmail(call, known) };

    // Somebody else had the number before.
    const former = Object.values(state.accounts).find(({ mobile }) => mobile === step.mobile);
    if (former) {
      former.mobile = '';
      endSessions(state, former.id);
    }

    const patientId = String((state.lastPatientNumber += 1));
    const person = { first: firstName, last: lastName, gender, born: dob, nationality };
    const patient = patientRecord(patientId, person, step.mobile, email);
    setExtension(patient, 'emailVerification', Boolean(isConfirmed));
    state.patients[patientId] = patient;

    const account: Account = {
      id: randomUUID(),
      mobile: step.mobile,
      email,
      patientId,
      familyIds: [],
      providers: isConfirmed ? [step.confirmedProvider!] : [],
      codeIsEnough: false,
      registered: true,
    };
    if (password) account.passwordHash = hashPassword(password);
    state.accounts[account.id] = account;
    step.accountId = account.id;
    if (!isConfirmed) sendVerificationLink(call, patient);
    return { body: signIn(call, account) };
  });
};
