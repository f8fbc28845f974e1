import { getLocalizedText, type TextKey } from '@/base/texts/text';

type Text = string | null | undefined;

const addressLabels = new Map<Text, TextKey>([
  ['Home', 'EpharmacyAddress.home'],
  ['Office', 'EpharmacyAddress.office'],
  ['Other', 'EpharmacyAddress.other'],
]);

/** The types of saved addresses, as the server stores them. */
export const ADDRESS_TYPES = {
  HOME: 'Home',
  OFFICE: 'Office',
  OTHER: 'Other',
  /** A name that the user has typed isn't translated. */
  getLocalized<Type extends Text>(type: Type): Type | string {
    const label = addressLabels.get(type);
    return label ? getLocalizedText(label) : type;
  },
} as const;
