import { getExtension } from '../src/base/helpers/fhir.ts';
import { accountFor } from './seed/people.ts';
import { refuseLogin } from './refusals.ts';
import type { Account } from './records.ts';
import type { State } from './state.ts';

/** The number that a login request is about, as the accounts keep it. */
export function mobileOf({ countryCode, mobileNumber }: { countryCode?: string; mobileNumber?: unknown }) {
  const national = String(mobileNumber ?? '').replace(/^0+/, '');
  if (!/^\+\d{1,4}$/.test(countryCode ?? '') || !/^\d{5,14}$/.test(national)) {
    throw refuseLogin({ en: 'This is not a mobile number.', ar: 'رقم الجوال غير صحيح.' }, 'AUTH-USR-0002');
  }
  return `${countryCode}-${national}`;
}

const findAccount = ({ accounts }: State, wanted: (account: Account) => boolean) =>
  Object.values(accounts).find(wanted);

/** The account of which a patient is the holder. */
export const accountHeldBy = (state: State, patientId: string | undefined) =>
  findAccount(state, account => account.patientId === patientId);

/** Whether somebody who reads the mail of an account has said that it's theirs. The ready-made patients have. */
export const isEmailConfirmed = ({ patients }: State, { patientId }: Account) =>
  getExtension(patients[patientId]?.extension, 'emailVerification') !== false;

/** The account that an address leads to. One that nobody has confirmed may be a stranger's, and leads nowhere. */
export const accountByEmail = (state: State, email: string) =>
  findAccount(
    state,
    account => account.email === email.trim().toLowerCase() && isEmailConfirmed(state, account),
  );

/** The last digit of a number chooses how it answers, until its owner has registered or left. */
export function lastDigitOf(state: State, mobile: string) {
  const account = findAccount(state, candidate => candidate.mobile === mobile);
  return account?.registered || state.deletedNumbers.includes(mobile) ? '' : mobile.at(-1)!;
}

/** The account of a number. Any number gets one when it is first used, except that of a new person. */
export function accountByMobile(state: State, mobile: string) {
  const known = findAccount(state, account => account.mobile === mobile);
  if (known || lastDigitOf(state, mobile) === '1' || state.deletedNumbers.includes(mobile)) return known;
  const { account, members } = accountFor(mobile);
  state.accounts[account.id] = account;
  for (const member of members) state.patients[member.id!] = member;
  return account;
}

export const patientIdsOf = (account: Account) => [account.patientId, ...account.familyIds];

/**
 * Ends every session of an account but the given one. The signatures for a finger go too: they are always the same, and
 * would sign in for ever.
 */
export function endSessions({ sessions, devices }: State, accountId: string, keptId?: string) {
  for (const [id, device] of Object.entries(devices)) if (device.accountId === accountId) delete devices[id];
  for (const [id, session] of Object.entries(sessions)) {
    if (session.accountId === accountId && id !== keptId) delete sessions[id];
  }
}

/** Deletes a person and what is known of their health. */
export function removePatient(state: State, id: string) {
  delete state.patients[id];
  delete state.healthProfiles[id];
  delete state.healthViews[id];
  delete state.skinReports[id];
  delete state.readingImports[id];
}

/** Deletes an account and its people. Its number counts as new from then on. */
export function removeAccount(state: State, account: Account) {
  endSessions(state, account.id);
  for (const id of patientIdsOf(account)) removePatient(state, id);
  delete state.addresses[account.patientId];
  delete state.accounts[account.id];
  if (!state.deletedNumbers.includes(account.mobile)) state.deletedNumbers.push(account.mobile);
}

export const maskEmail = (email: string) => email.replace(/(?<=^.)[^@]*(?=.@)/, '***');
