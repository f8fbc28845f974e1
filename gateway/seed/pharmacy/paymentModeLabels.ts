import type { LocalizedText } from '../../refusals.ts';
import type { IconName } from '../pages/pictures.ts';

/** Can't be selected in the pharmacy: insurances pay only for prescriptions that were sent to the pharmacists. */
export const insuranceLabel: LocalizedText = { en: 'Insurance', ar: 'التأمين' };

/** The pharmacy's payment modes, with their names and icons. */
export const paymentModeLabels = {
  CARD: { name: { en: 'Credit or debit card', ar: 'بطاقة ائتمان أو خصم' }, icon: 'credit-card' },
  SAVED_CARD: { name: { en: 'Saved card', ar: 'بطاقة محفوظة' }, icon: 'wallet' },
  APPLE_PAY: { name: { en: 'Apple Pay', ar: 'Apple Pay' }, icon: 'smartphone' },
  COD: { name: { en: 'Cash on delivery', ar: 'الدفع عند الاستلام' }, icon: 'banknote' },
  LOYALTY: { name: { en: 'Points', ar: 'النقاط' }, icon: 'gift' },
} satisfies Record<string, { name: LocalizedText; icon: IconName }>;
