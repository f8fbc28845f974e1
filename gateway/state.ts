import type { Patient } from 'fhir/r4';
import type { ProviderName } from '../src/App/network/endpoints/loginService.ts';
import { flags } from './seed/flags.ts';
import { people } from './seed/people.ts';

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
}

export interface SentCode {
  code: string;
  sentAt: number;
  wrongTries: number;
  /** When the codes of the last quarter of an hour went out. */
  sendings: number[];
  lockedUntil: number;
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

export const seedState = () => ({
  ...people(),
  lastPatientNumber: 20_000_000,
  /** Numbers whose account was deleted: they are new, whatever their last digit. */
  deletedNumbers: [] as string[],

  sessions: {} as Record<string, Session>,
  signIns: {} as Record<string, SignIn>,
  codes: {} as Record<string, SentCode>,
  /** Where a person has come to at a provider's page, by the code that the page hands back. */
  providerCodes: {} as Record<string, { provider: ProviderName; email: string; mobile: string }>,
  /** Links in e-mails that set a password, by their token. */
  passwordLinks: {} as Record<string, { accountId: string; sentAt: number }>,
  /** Phones registered for biometric sign-in, by device id. */
  devices: {} as Record<string, { accountId: string; publicKey: string }>,
  outbox: [] as Message[],

  notificationSettings: {} as Record<string, { isSMS: boolean; isEmail: boolean; isInApp: boolean }>,
  pushTokens: {} as Record<string, Record<string, string>>,
  locales: {} as Record<string, { languageCode?: string; countryCode?: string }>,

  flags: flags(),
  flagTraits: {} as Record<string, Record<string, unknown>>,
});

/** Everything the gateway remembers. Plain data, so that it can be written to a file. */
export type State = ReturnType<typeof seedState>;

export type Patients = Record<string, Patient>;
