import { getExtension } from '../src/base/helpers/fhir.ts';
import type { Account } from './records.ts';
import { refuseLogin } from './refusals.ts';
import { createAccount } from './seed/people.ts';
import type { State } from './state.ts';

/** The phone number in a login request, in the format of the accounts. */
export function toMobile({ countryCode, mobileNumber }: { countryCode?: string; mobileNumber?: unknown }) {
  const national = String(mobileNumber ?? '').replace(/^0+/, '');
  if (!/^\+\d{1,4}$/.test(countryCode ?? '') || !/^\d{5,14}$/.test(national)) {
    throw refuseLogin({ en: 'This is not a mobile number.', ar: 'رقم الجوال غير صحيح.' }, 'AUTH-USR-0002');
  }
  return `${countryCode}-${national}`;
}

const findAccount = ({ accounts }: State, matches: (account: Account) => boolean) =>
  Object.values(accounts).find(matches);

/** The account whose holder is this patient. */
export const findAccountOfHolder = (state: State, patientId: string | undefined) =>
  findAccount(state, account => account.patientId === patientId);

/** Whether the e-mail address of an account was confirmed. Those of the seed data are. */
export const isEmailConfirmed = ({ patients }: State, { patientId }: Account) =>
  getExtension(patients[patientId]?.extension, 'emailVerification') !== false;

/** The account with this e-mail address. Unconfirmed addresses are ignored, since they may belong to someone else. */
export const findAccountByEmail = (state: State, email: string) =>
  findAccount(
    state,
    account => account.email === email.trim().toLowerCase() && isEmailConfirmed(state, account),
  );

/** The last digit of a number determines how a sign-in goes, until the user has registered or deleted the account. */
export function getLastDigit(state: State, mobile: string) {
  const account = findAccount(state, candidate => candidate.mobile === mobile);
  return account?.registered || state.deletedNumbers.includes(mobile) ? '' : mobile.at(-1)!;
}

/** The account of a number. It is created with the first request, except for numbers of new users. */
export function getAccountByMobile(state: State, mobile: string) {
  const existing = findAccount(state, account => account.mobile === mobile);
  if (existing || getLastDigit(state, mobile) === '1' || state.deletedNumbers.includes(mobile))
    return existing;
  const { account, members } = createAccount(mobile);
  state.accounts[account.id] = account;
  for (const member of members) state.patients[member.id!] = member;
  return account;
}

export const patientIdsOf = (account: Account) => [account.patientId, ...account.familyIds];

/**
 * Ends all sessions of an account, except for one. The biometric keys are deleted, too: their signatures never change, so
 * they would still be able to sign in.
 */
export function endSessions({ sessions, devices }: State, accountId: string, keptId?: string) {
  for (const [id, device] of Object.entries(devices)) if (device.accountId === accountId) delete devices[id];
  for (const [id, session] of Object.entries(sessions)) {
    if (session.accountId === accountId && id !== keptId) delete sessions[id];
  }
}

/** Deletes a patient and their health data. */
export function removePatient(state: State, id: string) {
  delete state.patients[id];
  delete state.healthProfiles[id];
  delete state.healthViews[id];
  delete state.skinReports[id];
  delete state.readingImports[id];
}

/** Deletes an account and its patients. Its phone number counts as new from then on. */
export function removeAccount(state: State, account: Account) {
  endSessions(state, account.id);
  for (const id of patientIdsOf(account)) removePatient(state, id);
  delete state.addresses[account.patientId];
  delete state.accounts[account.id];
  if (!state.deletedNumbers.includes(account.mobile)) state.deletedNumbers.push(account.mobile);
}

export const maskEmail = (email: string) => email.replace(/(?<=^.)[^@]*(?=.@)/, '***');
