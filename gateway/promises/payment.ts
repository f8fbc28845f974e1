/*
 * Says what is left of answers about insurance, payments and saved cards. A row is a plain text, a
 * `clinical` pair of fields and extensions, or a `lacking` answer with something added, and
 * `keepBy` makes a filter of each. A list where a record is promised, or the other way round, is
 * dropped and not converted.
 */
import { clinical, lacking, type Promises } from './keep.ts';

/**
 * Pasted in as `${savedCard}` where a row describes the cards themselves. The bare word
 * `savedCard` in the rows for orders is a field's name and keeps that value whole.
 */
const savedCard =
  'maskedCardNumber cardType cardHolderName expiry cardToken recaptureCsc isDefault isExpired';

/**
 * Once `keepBy` has joined its texts, the row for an appointment's payment names `_links` twice,
 * and `add` merges both: of `payment`, `applePay` and `self` the first two keep their `href`. In
 * the `clinical` rows `message` is the address of an extension, so a plain field of that name
 * doesn't get through.
 */
export const payment: Promises = {
  'GET /api/insurance-service/Coverage/providers': 'data[]{ name insuranceId network }',
  'GET /api/insurance-service/Coverage': clinical(
    'meta{ extension } entry[]{ resource{ resourceType id policyHolder{ display } subscriberId{ value } period{ end } extension } }',
    'status defaultInsurance isInsuranceCovered isCDMInsurance isCdmAppointment qmxInsuranceId shieldSaver shieldSaverUrl header message',
  ),
  'POST /api/insurance-service/Coverage': 'id',
  'POST /api/insurance-service/Coverage/emirates': 'id',
  'PUT /api/insurance-service/Coverage/:id/default': clinical('meta{ extension }', 'message'),
  'PUT /api/insurance-service/Coverage/:id': clinical('meta{ extension }', 'message'),
  'DELETE /api/insurance-service/Coverage/:id': 'data{ status }',
  'GET /api/insurance-service/facility-mapping':
    'data{ insuranceMapping[]{ facilityId covered insuranceId } }',
  'POST /api/appointment-service-rest/payment': lacking(
    'reference amount{ value currencyCode } _links{ payment{ href } }',
    '_links{ applePay{ href } }',
    'Nobody can pay with Apple Pay: its token has nowhere to go.',
  ),
  'GET /api/payment-service/v1/orders/:reference':
    'reference _embedded{ payment[]{ state savedCard } } isPaymentCardExists',
  'POST /api/payment-service/v1/cards/save/:reference': `data[]{ ${savedCard} } statusCode message`,
  'GET /api/payment-service/v1/cards/:user': `data[]{ ${savedCard} }`,
  'PUT /api/payment-service/v1/cards/default': `data[]{ ${savedCard} } message`,
  'DELETE /api/payment-service/v1/cards': 'message',
  'POST /api/payment-service/v1/cards/order': 'reference _links{ payment{ href } }',
  'GET /api/payment-service/v1/cards/order/:reference':
    'reference errorMessage _embedded{ payment[]{ state savedCard _embedded } }',
  'GET /api/payment-service/v2/cards':
    'body{ message cardInformation[]{ cardId maskedCard name network expiry isDefault isExpired cardIssuerLogo cardIssuerLogoPNG usedOn } }',
  'PUT /api/payment-service/v2/cards/:user/:card/markDefault': 'body{ message }',
  'DELETE /api/payment-service/v2/cards/:user/:card': 'body{ message }',
  'POST /api/payment-service/v2/cards/order':
    'body{ paymentTransactions[]{ paymentUrl paymentGatewayOrderId } buOrderId paymentConfirmationUrl paymentFailedUrl }',
  'POST /api/payment-service/v2/cards': 'body{ message errorMessage }',
};
