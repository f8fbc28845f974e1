import { getLocalizedText, type TextKey } from '@/base/texts/text';

type Text = string | null | undefined;

const addressLabels = new Map<Text, TextKey>([
  ['Home', 'EpharmacyAddress.home'],
  ['Office', 'EpharmacyAddress.office'],
  ['Other', 'EpharmacyAddress.other'],
]);

/** The kinds of saved addresses, as they are stored. */
export const ADDRESS_TYPES = {
  HOME: 'Home',
  OFFICE: 'Office',
  OTHER: 'Other',
  /** A name that the user has given stays as it was typed. */
  getLocalized<Type extends Text>(type: Type): Type | string {
    const label = addressLabels.get(type);
    return label ? getLocalizedText(label) : type;
  },
} as const;
