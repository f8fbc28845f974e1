import type { CountryCode } from '@/base/constants/app';

/** The country that somebody has chosen before the application was there to set it up. */
let answer: CountryCode | undefined;

export const earlyAnswer = () => answer;
export const answerEarly = (country: CountryCode) => void (answer = country);

export function takeEarlyAnswer() {
  const taken = answer;
  answer = undefined;
  return taken;
}
