import type { Issue } from '@/base/helpers/errors';
import { getLocalizedText } from '@/base/texts/text';
import type { ApiError } from '@/server/network/send';

const codingsOf = (issue?: Issue | null) => issue?.details?.coding ?? [];

/**
 * Why the patient service has refused somebody: the first of these codes that it names, with the coding that has it.
 * The service puts its codes into the last issue, and what people are to read into the first one.
 */
export function matchIssueCodes<const Code extends string>(error: ApiError, orderedCodes: readonly Code[]) {
  const issues = error.errorCode === 400 ? [error.data?.issue ?? []].flat() : [];
  const named = codingsOf(issues.at(-1));
  const code = orderedCodes.find(candidate => named.some(coding => coding?.code === candidate));
  const told = codingsOf(issues[0])[0];
  const message = told?.display ?? '';
  const display = named.find(coding => coding?.code === code)?.display || message;
  // A single issue has the code where others have a title.
  const title = code && told?.code === code ? getLocalizedText('CompleteProfile.yourDetails') : told?.code;
  return { code, coding: code && { code, display }, title: title ?? '', message };
}
