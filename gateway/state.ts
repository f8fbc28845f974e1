import type { ProviderName } from '../src/App/network/endpoints/loginService.ts';
import type { Message, SentCode, Session, SignIn, Tries } from './records.ts';
import { flags } from './seed/flags.ts';
import { hospitalProfiles, people } from './seed/people.ts';

export const seedState = () => ({
  ...people(),
  hospitalProfiles: hospitalProfiles(),
  lastPatientNumber: 20_000_000,
  /** Numbers whose account was deleted: they are new, whatever their last digit. */
  deletedNumbers: [] as string[],

  sessions: {} as Record<string, Session>,
  signIns: {} as Record<string, SignIn>,
  codes: {} as Record<string, SentCode>,
  /** Wrong passwords and birth dates, by account. */
  tries: {} as Record<string, Tries>,
  /** Where a person has come to at a provider's page, by the code that the page hands back. */
  providerCodes: {} as Record<string, { provider: ProviderName; email: string; mobile: string }>,
  /** Links in e-mails that set a password, by their token. */
  passwordLinks: {} as Record<string, { accountId: string; sentAt: number }>,
  /** Phones registered for biometric sign-in, by device id. */
  devices: {} as Record<string, { accountId: string; publicKey: string }>,
  outbox: [] as Message[],

  notificationSettings: {} as Record<string, { isSMS: boolean; isEmail: boolean; isInApp: boolean }>,
  /** Phones that pushes go to, and whether the phone lets them through, by device id. */
  pushTokens: {} as Record<string, { userId: string; pnsHandle: string }>,
  pushPermissions: {} as Record<string, boolean>,
  locales: {} as Record<string, { languageCode?: string; countryCode?: string }>,

  /** The friend's code with which somebody has come, by patient. */
  referredBy: {} as Record<string, string>,

  /** People who asked for a service where there is none yet. */
  areaLeads: [] as object[],

  /** Which versions of the application are still served. */
  versions: { minVersion: '1.0.0', specificVersion: '' },
  flags: flags(),
  flagTraits: {} as Record<string, Record<string, unknown>>,
});

/** Everything the gateway remembers. Plain data, so that it can be written to a file. */
export type State = ReturnType<typeof seedState>;
