import type { Issue } from '@/base/helpers/errors';
import { getLocalizedText } from '@/base/texts/text';
import type { ApiError } from '@/server/network/send';

const codingsOf = (issue?: Issue | null) => issue?.details?.coding ?? [];

/**
 * Reads why the patient service has refused a request: the first of `orderedCodes` that the error contains, with its
 * coding. The codes are in the last issue, and the texts to show in the first.
 */
export function matchIssueCodes<const Code extends string>(error: ApiError, orderedCodes: readonly Code[]) {
  const issues = error.errorCode === 400 ? [error.data?.issue ?? []].flat() : [];
  const codings = codingsOf(issues.at(-1));
  const code = orderedCodes.find(candidate => codings.some(coding => coding?.code === candidate));
  const textCoding = codingsOf(issues[0])[0];
  const message = textCoding?.display ?? '';
  const display = codings.find(coding => coding?.code === code)?.display || message;
  // If there is only one issue, its title is the code, which isn't meant to be shown.
  const title =
    code && textCoding?.code === code ? getLocalizedText('CompleteProfile.yourDetails') : textCoding?.code;
  return { code, coding: code && { code, display }, title: title ?? '', message };
}
