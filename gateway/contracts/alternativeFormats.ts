const fields = (names: string) => new Set(names.split(' '));

/** Numbers and booleans that some services write as texts. */
const asText = fields(
  'age amount base_price cancel_order cancellable coupon_discount diastolic distance distanceInKm flash item_id list_price loyalty_points_earned maxValue netPrice order_value patientPayableAmount price return_flag return_order_status returnable rxOrder sale_price specialPrice systolic total total_saving',
);

/** Other words for the same status, by the name of its field. */
const synonyms: Record<string, Record<string, string>> = {
  paymentStatus: { PAID: 'COMPLETE' },
  state: { CAPTURED: 'AUTHORISED' },
};

/** The same answer as another service could write it, with the same promised fields. */
export function toAlternativeFormat(answer: unknown, name = ''): unknown {
  if (Array.isArray(answer)) return answer.map(entry => toAlternativeFormat(entry, name));
  if (typeof answer === 'number' || typeof answer === 'boolean')
    return asText.has(name) ? `${answer}` : answer;
  if (typeof answer === 'string') return synonyms[name]?.[answer] ?? answer;
  if (typeof answer !== 'object' || !answer) return answer;
  const entries = Object.entries(answer).filter(([, value]) => value !== undefined);
  // Where a service promises no fields, the answer may be empty.
  if (!entries.length && !name) return null;
  return Object.fromEntries(entries.map(([field, value]) => [field, toAlternativeFormat(value, field)]));
}

/** The app distinguishes refusals by these status codes. All other codes may change. */
const statusesInUse = [400, 401, 409, 412, 459];
export const toAlternativeStatus = (status: number) => (statusesInUse.includes(status) ? status : 422);
