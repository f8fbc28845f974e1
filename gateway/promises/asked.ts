/*
 * Tells which fields a request is missing, by comparing what is sent with a row of the table.
 * `lackingIn` finds the row and splits it into words, and `lacksOf` goes through them once,
 * calling itself for each pair of braces, to build one check per name. Only the function that
 * comes out looks at the request. Reading uses up the list of words, so each lookup splits the
 * text anew.
 */
import { wordsOf } from './keep.ts';

const mobile = 'countryCode mobileNumber';
const inLogin = `authSessionId ${mobile}`;
/**
 * `skipConfirmationPage` may be false but can't be left out. The `page` in the rows of the cart is
 * a field's name, not this text.
 */
const page = 'language merchantAttributes{ redirectUrl cancelUrl skipConfirmationPage }';
/**
 * Closes its own brace, so a row can go on after it, as the one for homecare does. An amount of 0
 * passes, and `emailAddress` may be null but not undefined.
 */
const payment = `payment{ action amount{ currencyCode value } emailAddress? ${page} }`;
const review =
  'ratingReview{ ratingValue bestRating } comments{ title } author{ userId name emailId? nickname }';

/**
 * What services ask for, in the address or in what is sent. They refuse a request that lacks any of it, or has nothing in
 * it. What is marked with "?" may be empty, but has to be there.
 */
const table: Readonly<Record<string, string>> = {
  'POST /api/auth/realms/:realm/v1/sendOtp': mobile,
  'POST /api/auth/realms/:realm/v1/resendOtp': mobile,
  'POST /api/auth/realms/:realm/v2/verifyOtp': `otpCode ${mobile}`,
  'POST /api/auth/realms/:realm/v1/registration': `${inLogin} firstName lastName email roles gender nationality dob`,
  'POST /api/auth/realms/:realm/v1/verifyEmailPassword': `password ${inLogin}`,
  'POST /api/auth/realms/:realm/v1/setEmailPassword': 'tokenId email password confirmPassword',
  'POST /api/auth/realms/:realm/v1/setEmailPassword/internal': 'email password confirmPassword',
  'POST /api/auth/realms/:realm/v1/updateEmailPassword': 'email currentPassword newPassword confirmPassword',
  'POST /api/auth/realms/:realm/v1/forgotEmailPassword': inLogin,
  'POST /api/auth/realms/:realm/v1/resendPasswordCreationLink': inLogin,
  'POST /api/auth/realms/:realm/v1/sendEmailOtp': inLogin,
  'POST /api/auth/realms/:realm/v1/resendEmailOtp': inLogin,
  'POST /api/auth/realms/:realm/v1/verifyEmailOtp': `otpCode ${inLogin}`,
  'POST /api/auth/realms/:realm/v1/user/verify-attribute': `attributeName value ${inLogin}`,
  'POST /api/auth/oauth/callback/:realm/v1/:provider': `provider code ${inLogin}`,

  'POST /api/notification-service/v1/push-tokens':
    'userId userType deviceId pnsHandle? deviceType mobileNumber?',
  'POST /api/notification-service/v1/user-data':
    'isNotificationsAllowed platform deviceId userId mobileNumber',
  'GET /api/notification-service/v1/notifications': 'userId userType',
  'POST /api/notification-service/v1/notifications': 'userId userType',
  'DELETE /api/notification-service/v1/notifications': 'userId userType',
  'POST /api/notification-service/v1/produce': 'resourceId resourceType eventType',

  'POST /api/address-service/v1/addresses': 'userId latLong',
  'PUT /api/address-service/v1/addresses': 'id userId latLong',
  'POST /api/zone-service/v1/zones': 'latitude longitude',
  'POST /api/zone-service/v1/zones/lookup': 'latlong[]{ lat long }',
  'POST /api/user-common-service/v1/area-leads': 'user_area email mobile?',

  'POST /api/appointment-service-rest/payment': `appointmentId ${payment}`,
  'POST /api/payment-service/v1/homecare/initiate': `userId ${payment} homecareDetails{ customerId bookingId paymentMode }`,
  'POST /api/payment-service/v1/cards/order': `userId payment{ ${page} }`,
  'PUT /api/payment-service/v1/cards/default': 'userId cardNumber cardType',
  'DELETE /api/payment-service/v1/cards': 'userId cardNumber cardType',

  'POST /homecare/booking/v1/slots/block':
    'customerInfo{ customerId name phone? email? city address latitude longitude } consignments[]{ serviceDateTime schedule bookedservices[]{ typeId } }',
  'PUT /homecare/booking/v1/bookings/reschedule/:id':
    '[]{ id serviceDateTime schedule consignmentId rescheduledBy }',
  'POST /homecare/search/v1/appointments/cancel': 'bookingId cancelledBy reason',
  'POST /api/homecare-service/v1/slots/confirm': 'bookingId referenceId',

  'POST /api/cart/v2/items': 'user_id? cart_type items[]{ sku quantity }',
  'PUT /api/cart/v2/:id/items': 'user_id? sku quantity',
  'DELETE /api/cart/v2/:id/items': 'skus page',
  'PUT /api/cart/v1/:id/coupon': 'coupon_code',
  'PUT /api/cart/v1/:id/payment-mode': 'payment_mode page',
  'POST /api/cart/v1/:id/order':
    'total_cart_amount payment_options[]{ method amount } shipping_address{ address_line1 latitude longitude phone_number postal_code }',
  'POST /api/epharmacy-service/v1/wishlist': 'sku cart_type wishlist_name wishlist_type is_default',
  'DELETE /api/epharmacy-service/v1/wishlist': 'sku cart_type wishlist_type',
  'POST /api/product-service/v1/stock-notices': 'eventId userId email',
  'POST /pellio/review-service/v1/reviews': `name? entity productId skuId id? userPatientId reviews{ ${review} }`,
  'POST /api/order-service/v1/cancellations': 'orderId reason',
  'POST /api/order-service/v2/returns':
    'cartOrderId partialReturn returnList[]{ consignmentId consignmentProducts[]{ sku quantity returnReason } }',
  'POST /api/order-service/v1/reorders': 'page cart_type order_id merge_cart cart_id?',
  'POST /api/order-service/v1/tracking': 'orderNumbers[]{ orderNo qmxOrderId }',
  'POST /instore/v2/orders': 'fromDate toDate mobile page pageSize',
  'POST /instore/v1/documents': 'files request',
  'POST /instore/v1/:erxId/submit':
    'source uploadedBy orderHeads[]{ customerId paymentMode addresses{ deliveryAddress } }',

  'POST /api/loyalty-service/v1/customer/link': 'patientId',
  'POST /api/loyalty-service/v1/secure/answers': 'userId questionAnswers[]{ question answers }',
  'POST /surveys/referral-service/v1/referral/referrer/code': 'userId mobile email',
  'POST /surveys/nps-service/v1/survey': 'orderId eventId answers[]{ questionId }',
  'POST /health-profile/v2/profile/entries': 'userId',
  'DELETE /health-profile/v1/profile/entries': 'userId',
  'POST /health-profile/v1/profile/update/view-config': 'userId viewConfig',
};

/**
 * Gives the missing names, without their path: two entries of a list that lack `quantity` give
 * `quantity` twice.
 */
type Lacks = (sent: unknown) => string[];

/**
 * Zero, false and a record without fields count as given; what `{}` lacks is found by the checks
 * of its inner names.
 */
const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length);

/** Reads names up to the end of their record, and takes their words off the list. */
function lacksOf(words: string[]): Lacks {
  const needs: Lacks[] = [];
  while (words.length && words[0] !== '}') {
    const word = words.shift()!;
    const name = word.replace(/\?|\[\]/g, '');
    let inner: Lacks = () => [];
    if (words[0] === '{') {
      words.shift();
      inner = lacksOf(words);
      // The inner call stops in front of its `}`. Left there, it would end this loop too, and in
      // `payment{ action } userId` the `userId` would never be asked for.
      words.shift();
    }
    needs.push(sent => {
      // A bare `[]` has no name, so the check is about the body itself, as for rescheduling. A
      // null entry in a list doesn't throw, but lacks its required names.
      const value = name ? (sent as Record<string, unknown> | null | undefined)?.[name] : sent;
      // Ends here for a missing record, so a request without `payment` lacks just `payment`, not
      // the fields in it.
      if (word.endsWith('?') ? value === undefined : isEmpty(value)) return [name];
      // `flat` opens a list by one level, and a single record passes as a list of one. For
      // `items[]{ sku quantity }` the entries `{ sku: 'A', quantity: 1 }` and `{ sku: 'B' }` give
      // `quantity`. Without `[]` a list stays closed, and is checked as if it were the record.
      return (word.endsWith('[]') ? [value].flat() : [value]).flatMap(inner);
    });
  }
  return sent => needs.flatMap(lacks => lacks(sent));
}

/**
 * `name` has to be spelled like the key, with `:realm` or `:id` instead of a value. A request that
 * isn't in the table lacks nothing.
 */
export const lackingIn = (name: string): Lacks => lacksOf(wordsOf(table[name] ?? ''));
