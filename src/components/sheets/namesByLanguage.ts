import { isRTL } from '@/base/texts/language';

/** What the server's lists call by a name in each language, under the language's code. */
export interface NamesByLanguage {
  en?: string;
  ar?: string;
}

export const nameInUse = ({ en, ar }: NamesByLanguage) => (isRTL() ? ar : en);
