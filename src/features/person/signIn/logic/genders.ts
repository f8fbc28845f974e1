import { getLocalizedText } from '@/base/texts/text';
import { genderKeys } from '@/server/network/endpoints/loginService';

export interface GenderOption {
  /** The name that the login service uses. */
  key: string;
  label: string;
}

const labels = { male: 'LoginFlow.male', female: 'LoginFlow.female' } as const;

export const genderOptions = (): GenderOption[] =>
  genderKeys.map(key => ({ key, label: getLocalizedText(labels[key]) }));
