import { readReason, type ErrorBody } from '@/base/helpers/errors';
import { isRecord } from '@/base/helpers/json';

/** The pharmacy's codes for a refusal. */
const REFUSAL_CODES = ['10001', '10002'];

/** Whether this code comes from the pharmacy itself, and not from a network on the way. */
export const isRefusal = (code: unknown) => REFUSAL_CODES.includes(`${code}`);

const getRefusalCode = ({ statusCode, status }: Record<string, unknown>) =>
  [statusCode, status].find(isRefusal) ??
  (typeof status === 'number' && status >= 400 && status < 600 ? status : undefined);

/**
 * Some services put a refusal into a successful answer. Returns this refusal as an error with the service's code, and
 * with its message from `data` or `message`; undefined if the answer contains no refusal.
 */
export function refusalIn(answer: unknown) {
  const outerAnswer = isRecord(answer) ? answer : {};
  const body = isRecord(outerAnswer.body) ? outerAnswer.body : {};
  const code = getRefusalCode(outerAnswer) ?? [body.statusCode, body.status].find(isRefusal);
  if (code === undefined) return undefined;
  const { data, message, body: _, ...otherFields } = { ...outerAnswer, ...body } as Record<string, unknown>;
  const messageText = readReason(data) ?? readReason(message) ?? '';
  return {
    errorCode: code as string | number,
    data: { ...otherFields, ...(messageText && { message: messageText }) } as ErrorBody,
    apiErrorMessage: messageText,
    errorMessage: messageText,
    reqURL: '',
    traceId: '',
    isInAnswer: true as const,
  };
}
