import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import { getLocalizedText } from '@/base/texts/text';

/** A saved payment card, as either of the two card services sends it. Its number is always masked. */
export interface SavedCardRecord {
  maskedCardNumber?: string;
  maskedCard?: string;
  /** "2027-3", or the year and the month. */
  expiry?: string | { year: string | number; month: string | number };
  isExpired?: boolean;
  isDefault?: boolean;
  isSelected?: boolean;
  /** The network, for example "VISA". */
  cardType?: string;
  network?: string;
  cardIssuerLogo?: string;
  cardIssuerLogoPNG?: string;
}

export const lastDigits = (card?: SavedCardRecord | null) =>
  (card?.maskedCardNumber ?? card?.maskedCard ?? '').slice(-4);

export const networkOf = (card?: SavedCardRecord | null) =>
  card?.cardType || card?.network || getLocalizedText('SavedCard.card');

/** The name of the card for screen readers: "VISA ending in 1234". */
export const getCardLabel = (card?: SavedCardRecord | null) =>
  getLocalizedText('SavedCard.endingIn', { name: networkOf(card), digits: lastDigits(card) });

/** The expiry date of the card with its label. Some services don't send the date. */
export function expiryOf(card: SavedCardRecord) {
  const { isExpired } = card;
  const date = formatExpiryMonth(card);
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

/** The expiry date of the card with its label, as one text. */
export function getExpiryText(card: SavedCardRecord) {
  const expiry = expiryOf(card);
  return expiry && `${expiry.label} ${expiry.date}`.trim();
}

/** The expiry date in the format "2027-3". */
export const getExpiryDate = ({ expiry }: SavedCardRecord) =>
  typeof expiry === 'object' ? `${expiry.year}-${expiry.month}` : expiry;

/** The expiry date in the format "03/27". */
function formatExpiryMonth(card: SavedCardRecord) {
  const text = getExpiryDate(card);
  const month = dayjs(text || null, 'YYYY-M');
  return month.isValid() ? month.format(DATE_FORMATTER.mmyy) : text;
}
