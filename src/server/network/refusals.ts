import { isRecord } from '@/base/helpers/json';
import { readReason, type ErrorBody } from '@/base/helpers/errors';

/** The shop's own codes for "no". */
const REFUSED = ['10001', '10002'];

/** Whether the shop has refused, and not the road to it. */
export const isRefusal = (code: unknown) => REFUSED.includes(`${code}`);

const codeIn = ({ statusCode, status }: Record<string, unknown>) =>
  [statusCode, status].find(isRefusal) ??
  (typeof status === 'number' && status >= 400 && status < 600 ? status : undefined);

/**
 * The refusal that some services put into an answer that is a success as such, as the error that it is: with their code,
 * and their words in `data` or `message`.
 */
export function refusalIn(answer: unknown) {
  const whole = isRecord(answer) ? answer : {};
  const body = isRecord(whole.body) ? whole.body : {};
  const code = codeIn(whole) ?? [body.statusCode, body.status].find(isRefusal);
  if (code === undefined) return undefined;
  const { data, message, body: _, ...said } = { ...whole, ...body } as Record<string, unknown>;
  const words = readReason(data) ?? readReason(message) ?? '';
  return {
    errorCode: code as string | number,
    data: { ...said, ...(words && { message: words }) } as ErrorBody,
    apiErrorMessage: words,
    errorMessage: words,
    reqURL: '',
    traceId: '',
    isInAnswer: true as const,
  };
}
