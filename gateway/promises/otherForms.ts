const fields = (names: string) => new Set(names.split(' '));

/** Numbers and flags that services also write as texts. */
const asText = fields(
  'age amount base_price cancel_order cancellable coupon_discount diastolic distance distanceInKm flash item_id list_price loyalty_points_earned maxValue netPrice order_value patientPayableAmount price return_flag return_order_status returnable rxOrder sale_price specialPrice systolic total total_saving',
);

/** Other words for the same state, by the field in which it stands. */
const synonyms: Record<string, Record<string, string>> = {
  paymentStatus: { PAID: 'COMPLETE' },
  state: { CAPTURED: 'AUTHORISED' },
};

/** The answer as another service could write it that keeps the same promises. */
export function inOtherForms(answer: unknown, name = ''): unknown {
  if (Array.isArray(answer)) return answer.map(entry => inOtherForms(entry, name));
  if (typeof answer === 'number' || typeof answer === 'boolean')
    return asText.has(name) ? `${answer}` : answer;
  if (typeof answer === 'string') return synonyms[name]?.[answer] ?? answer;
  if (typeof answer !== 'object' || !answer) return answer;
  const entries = Object.entries(answer).filter(([, value]) => value !== undefined);
  // Where only success was promised, the answer may be empty.
  if (!entries.length && !name) return null;
  return Object.fromEntries(entries.map(([field, value]) => [field, inOtherForms(value, field)]));
}

/** The statuses by which the application knows a refusal. Any other may come as another number. */
const known = [400, 401, 409, 412, 459];
export const inOtherNumbers = (status: number) => (known.includes(status) ? status : 422);
