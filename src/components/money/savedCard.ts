import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import { getLocalizedText } from '@/base/texts/text';

/** A payment card that the account keeps, as either card service sends it. Its number is never whole. */
export interface SavedCardRecord {
  maskedCardNumber?: string;
  maskedCard?: string;
  /** "2027-3", or its parts. */
  expiry?: string | { year: string | number; month: string | number };
  isExpired?: boolean;
  isDefault?: boolean;
  isSelected?: boolean;
  /** The network: "VISA". */
  cardType?: string;
  network?: string;
  cardIssuerLogo?: string;
  cardIssuerLogoPNG?: string;
}

export const lastDigits = (card?: SavedCardRecord | null) =>
  (card?.maskedCardNumber ?? card?.maskedCard ?? '').slice(-4);

export const networkOf = (card?: SavedCardRecord | null) =>
  card?.cardType || card?.network || getLocalizedText('SavedCard.card');

/** As one says it: "VISA ending in 1234". */
export const spokenName = (card?: SavedCardRecord | null) =>
  getLocalizedText('SavedCard.endingIn', { name: networkOf(card), digits: lastDigits(card) });

/** Until when a card can pay, or could. Some services don't say it. */
export function expiryOf(card: SavedCardRecord) {
  const { isExpired } = card;
  const date = monthOf(card);
  if (date)
    return {
      label: getLocalizedText(
        isExpired ? 'SelectInsuranceProvider.ExpiredOn' : 'SelectInsuranceProvider.ExpiresOn',
      ),
      date,
    };
  if (!isExpired) return undefined;
  return {
    label: getLocalizedText('CardCheckout.cardExpired') + getLocalizedText('CardCheckout.expired'),
    date: '',
  };
}

/** The same in one line. */
export function expiryLine(card: SavedCardRecord) {
  const expiry = expiryOf(card);
  return expiry && `${expiry.label} ${expiry.date}`.trim();
}

/** "2027-3" */
export const writtenExpiry = ({ expiry }: SavedCardRecord) =>
  typeof expiry === 'object' ? `${expiry.year}-${expiry.month}` : expiry;

/** "03/27" */
function monthOf(card: SavedCardRecord) {
  const text = writtenExpiry(card);
  const month = dayjs(text || null, 'YYYY-M');
  return month.isValid() ? month.format(DATE_FORMATTER.mmyy) : text;
}
