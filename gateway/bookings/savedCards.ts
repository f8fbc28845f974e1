import type { Account, SavedCard } from '../records.ts';
import { refuse } from '../refusals.ts';
import type { PatientCall } from '../routers.ts';
import type { State } from '../state.ts';

/** A card is valid until the end of its last month. */
function isExpired({ expiry }: SavedCard, now: number) {
  const [year, month] = expiry.split('-').map(Number);
  return now >= Date.UTC(year!, month!);
}

/** The saved cards of an account. */
export const savedCardsOf = ({ savedCards }: State, { patientId }: Account, now: number) =>
  (savedCards[patientId] ?? []).map(card => ({ ...card, isExpired: isExpired(card, now) }));

/** Each payment gives the same card a new token. Its number and its expiry date stay the same. */
export const isSameCard = (first: SavedCard, second: SavedCard) =>
  first.cardToken === second.cardToken ||
  (first.maskedCardNumber === second.maskedCardNumber && first.expiry === second.expiry);

export function refuseExpiredCard(card: SavedCard, now: number) {
  if (isExpired(card, now))
    throw refuse(409, {
      en: 'This card has expired. Please choose another.',
      ar: 'انتهت صلاحية هذه البطاقة. يرجى اختيار بطاقة أخرى.',
    });
}

/** Saves a card for later payments, if it isn't saved yet. It becomes the default if all other cards have expired. */
export function saveCard({ state, account, now }: PatientCall, card: SavedCard) {
  const savedCards = (state.savedCards[account.patientId] ??= []);
  if (savedCards.some(other => isSameCard(other, card))) return savedCards;
  const isDefault = savedCards.every(other => isExpired(other, now));
  if (isDefault) for (const other of savedCards) other.isDefault = false;
  savedCards.push({ ...card, isDefault });
  return savedCards;
}
