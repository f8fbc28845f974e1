import { isRTL } from '@/base/texts/language';

/** The name of an entry in the server's lists, by language code. */
export interface NamesByLanguage {
  en?: string;
  ar?: string;
}

/** Some entries have no Arabic name, so Arabic readers get the English one. */
export const getLocalizedName = ({ en, ar }: NamesByLanguage) => (isRTL() && ar) || en;
