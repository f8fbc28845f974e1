import type { Patient } from 'fhir/r4';
import type { ProviderName } from '../src/App/network/endpoints/loginService.ts';

export type Patients = Record<string, Patient>;

/** What the login service knows of a person. */
export interface Account {
  id: string;
  /** Calling code, "-" and national number, as in "+971-501234567". */
  mobile: string;
  email: string;
  /** The account holder's own profile. */
  patientId: string;
  familyIds: string[];
  passwordHash?: string;
  providers: ProviderName[];
  /** The code sent to the phone is all that this person is asked for. */
  codeIsEnough: boolean;
  /** Such a person has registered here, so the last digit of the number plays no part any more. */
  registered: boolean;
}

export interface Session {
  accountId: string;
  market: string;
  refreshToken: string;
  expiresAt: number;
}

/** A sign-in between the code sent to the phone and the last step. */
export interface SignIn {
  mobile: string;
  /** Absent for a new person. */
  accountId?: string;
  startedAt: number;
  /** An address that a provider has vouched for during a registration. */
  confirmedEmail?: string;
  confirmedProvider?: ProviderName;
  /** A provider knew the person by another address, so the birth date may settle who it is. */
  asksBirthDate?: boolean;
}

/** Guesses at a secret. */
export interface Tries {
  wrongTries: number;
  lockedUntil: number;
}

export interface SentCode extends Tries {
  code: string;
  sentAt: number;
  /** When the codes of the last quarter of an hour went out. */
  sendings: number[];
}

/** Somebody whom a hospital knows under a number. */
export interface HospitalProfile {
  hisSystemId: string;
  firstName: string;
  lastName: string;
  nameInitials: string;
  gender: 'male' | 'female';
  dateOfBirth: string;
  nationality: string;
}

export interface Message {
  to: string;
  channel: 'sms' | 'email';
  text: string;
  code: string;
}

export interface FlagSetting {
  enabled: boolean;
  value?: unknown;
  /** Values that hold in one country only. */
  byCountry?: Record<string, unknown>;
}
