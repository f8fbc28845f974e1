import type { PatientCall } from '../doors.ts';
import type { Account, SavedCard } from '../records.ts';
import { refuse } from '../refusals.ts';
import type { State } from '../state.ts';

/** A card is good until its last month is over. */
function isExpired({ expiry }: SavedCard, now: number) {
  const [year, month] = expiry.split('-').map(Number);
  return now >= Date.UTC(year!, month!);
}

/** The cards that an account keeps for the next payment. */
export const savedCardsOf = ({ savedCards }: State, { patientId }: Account, now: number) =>
  (savedCards[patientId] ?? []).map(card => ({ ...card, isExpired: isExpired(card, now) }));

/** Each payment gives a card another token; its number and its end stay. */
export const isSameCard = (one: SavedCard, other: SavedCard) =>
  one.cardToken === other.cardToken ||
  (one.maskedCardNumber === other.maskedCardNumber && one.expiry === other.expiry);

export function refuseExpired(card: SavedCard, now: number) {
  if (isExpired(card, now))
    throw refuse(409, {
      en: 'This card has expired. Please choose another.',
      ar: 'انتهت صلاحية هذه البطاقة. يرجى اختيار بطاقة أخرى.',
    });
}

/** Keeps a card for the next payment, once. It is the main one where no other can be. */
export function keepCard({ state, account, now }: PatientCall, card: SavedCard) {
  const kept = (state.savedCards[account.patientId] ??= []);
  if (kept.some(other => isSameCard(other, card))) return kept;
  const isDefault = kept.every(other => isExpired(other, now));
  if (isDefault) for (const other of kept) other.isDefault = false;
  kept.push({ ...card, isDefault });
  return kept;
}
