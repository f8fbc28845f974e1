/*
 * Describes the requests for insurance cards, payments and saved bank cards, with the fields that
 * each request contains and those of its answer. Bank cards exist in two versions of the service,
 * which identify a card differently: v1 by number and type in the body, v2 by an id. Both versions
 * have to show the same cards. Rules that hold for several requests are constants, which have to
 * stand above `answerFields` because they are read while it is built.
 */
import { withDuty, clinical, withAddedFields, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';
import { page, payment as order } from './sharedFields.ts';

/**
 * Identifies a card for the v1 requests that make it the default or delete it. Their paths contain
 * neither the user nor the card, unlike the v2 paths with `:user` and `:card`.
 */
const card = 'userId cardNumber cardType';

/**
 * The shared payment fields are inserted at different depths: directly behind `appointmentId` for
 * an appointment, but inside `payment{ }` for a v1 card order. The import is renamed to `order`,
 * so that it isn't confused with the field `payment`.
 */
export const requiredFields: RequiredFields<typeof answerFields> = {
  'GET /api/insurance-service/Coverage': 'patient',
  'POST /api/insurance-service/Coverage':
    'resourceType policyHolder{ reference } subscriberId{ value } payor{ reference display } period{ end }',
  'POST /api/insurance-service/Coverage/emirates': 'userId emiratesId? expiryDate',
  'PUT /api/insurance-service/Coverage/:id/default': 'resourceType id policyHolder{ reference }',
  'PUT /api/insurance-service/Coverage/:id': 'resourceType subscriberId{ value } period{ end }',
  'GET /api/insurance-service/facility-mapping': 'userId facilityId? consultationType doctorId',

  'POST /api/appointment-service-rest/payment': `appointmentId ${order}`,
  'GET /api/payment-service/v1/orders/:reference': 'userId',
  'POST /api/payment-service/v1/cards/order': `userId payment{ ${page} }`,
  'GET /api/payment-service/v1/cards/order/:reference': 'userId',
  'POST /api/payment-service/v1/cards/save/:reference': 'userId isSaveCard isFromManagePayment',
  'PUT /api/payment-service/v1/cards/default': card,
  'DELETE /api/payment-service/v1/cards': card,
  'GET /api/payment-service/v2/cards': 'userId',
  'PUT /api/payment-service/v2/cards/:user/:card/markDefault': 'userId cardId markDefault',
  'DELETE /api/payment-service/v2/cards/:user/:card': 'userId cardId',
  'POST /api/payment-service/v2/cards/order':
    'user{ userId emailId mobileNumber firstName lastName } platform origin',
  'POST /api/payment-service/v2/cards': 'paymentGatewayOrderId businessUnitOrderId user{ userId }',
};

/**
 * Inserted into the three v1 answers that return cards. The name `savedCard` inside the quoted
 * strings for orders is a field of a payment and has nothing to do with this constant.
 */
const savedCard =
  'maskedCardNumber cardType cardHolderName expiry cardToken recaptureCsc isDefault isExpired';

/**
 * Applies to both v1 requests that change a card. The v2 requests don't need it, because a
 * `cardId` tells two cards with the same number apart.
 */
const cardByExpiry =
  'If two saved cards have the same number, the request means the one with this expiry date. Otherwise a valid card would be deleted together with the expired one.';

/**
 * Applies to both ways of adding an insurance, which answer with nothing but an `id`. If the first
 * answer is lost and the app sends the same card again, it gets the `id` of the first, and the
 * patient still has one card.
 */
const sameInsurance =
  'An insurance that is sent twice is stored once, and both answers contain the same `id`. Otherwise a lost answer leads to two cards.';

/**
 * `clinical` gets two separate lists. For the coverage of a patient, the names in the second, such
 * as `defaultInsurance`, don't occur in the first, which only mentions `extension`. For v1 card
 * orders, the reference in the answer is the one that the later GET and the saving of the card
 * take in their paths.
 */
export const answerFields = {
  'GET /api/insurance-service/Coverage/providers': 'data[]{ name insuranceId network }',
  'GET /api/insurance-service/Coverage': clinical(
    'meta{ extension } entry[]{ resource{ resourceType id policyHolder{ display } subscriberId{ value } period{ end } extension } }',
    'status defaultInsurance isInsuranceCovered isCDMInsurance isCdmAppointment qmxInsuranceId shieldSaver shieldSaverUrl header message',
  ),
  'POST /api/insurance-service/Coverage': withDuty('id', sameInsurance),
  'POST /api/insurance-service/Coverage/emirates': withDuty('id', sameInsurance),
  'PUT /api/insurance-service/Coverage/:id/default': clinical('meta{ extension }', 'message'),
  'PUT /api/insurance-service/Coverage/:id': clinical('meta{ extension }', 'message'),
  'DELETE /api/insurance-service/Coverage/:id': 'data{ status }',
  'GET /api/insurance-service/facility-mapping': withDuty(
    'data{ insuranceMapping[]{ facilityId covered insuranceId } }',
    'The answer shows whether a patient is insured, and with which card. So the service answers only for patients of the account that sends the request.',
  ),
  'POST /api/appointment-service-rest/payment': withAddedFields(
    'reference amount{ value currencyCode } _links{ payment{ href } }',
    '_links{ applePay{ href } }',
    'Buyers can’t pay with Apple Pay, because there is no URL to which the app can send the token.',
  ),
  'GET /api/payment-service/v1/orders/:reference':
    'reference _embedded{ payment[]{ state savedCard } } isPaymentCardExists',
  'POST /api/payment-service/v1/cards/save/:reference': `data[]{ ${savedCard} } statusCode message`,
  'GET /api/payment-service/v1/cards/:user': `data[]{ ${savedCard} }`,
  'PUT /api/payment-service/v1/cards/default': withDuty(`data[]{ ${savedCard} } message`, cardByExpiry),
  'DELETE /api/payment-service/v1/cards': withDuty('message', cardByExpiry),
  'POST /api/payment-service/v1/cards/order': 'reference _links{ payment{ href } }',
  'GET /api/payment-service/v1/cards/order/:reference':
    'reference errorMessage _embedded{ payment[]{ state savedCard _embedded } }',
  'GET /api/payment-service/v2/cards': withDuty(
    'body{ message cardInformation[]{ cardId maskedCard name network expiry isDefault isExpired cardIssuerLogo cardIssuerLogoPNG usedOn } }',
    'These are the same cards as in `GET /api/payment-service/v1/cards/:user`. Otherwise checkouts still offer a card that the user has removed, and lack a new one.',
  ),
  'PUT /api/payment-service/v2/cards/:user/:card/markDefault': 'body{ message }',
  'DELETE /api/payment-service/v2/cards/:user/:card': 'body{ message }',
  'POST /api/payment-service/v2/cards/order':
    'body{ paymentTransactions[]{ paymentUrl paymentGatewayOrderId } buOrderId paymentConfirmationUrl paymentFailedUrl }',
  'POST /api/payment-service/v2/cards': 'body{ message errorMessage }',
} satisfies AnswerFields;
