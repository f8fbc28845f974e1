/*
 * Describes care at home from the search and the cart to the booking, its payment and its changes:
 * the fields that a request has to contain, and those that its answer keeps. The constants build
 * on each other, `careVisit` in `careBooking` and `dayPart` in `days`, and are joined when the
 * module loads, so their order matters. A change to `careBooking` affects single bookings and the
 * lists of upcoming and completed orders at once.
 */
import { withAddedFields, withDuty, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';
import { feedback, payment } from './sharedFields.ts';

/**
 * Also stands inside `customerInfo{ }` in the request that blocks a slot, where it belongs to the
 * customer and not to the request itself.
 */
const place = 'latitude longitude';
/**
 * The cart requests in the table below have this in common. Only `map-user` needs an `x-user-id`
 * as well.
 */
const session = 'x-session-id';

/**
 * Names count as they are spelled: the request that moves a booking has `consignmentId`, the one
 * for the payment `consigmentId`, and these are two different fields. `[]` without a name in front
 * of it stands for the whole body, so a booking is moved with a list, even if only one visit
 * changes.
 */
export const requiredFields: RequiredFields<typeof answerFields> = {
  'GET /homecare/cart/count': `${session} cartType`,
  'GET /homecare/cart/:id': session,
  'POST /homecare/cart': `${session} productId productName quantity price startTime endTime cartType`,
  'PUT /homecare/cart/:id/map-user': `${session} x-user-id`,
  'PUT /homecare/cart/:id': `${session} entryNo quantity`,
  'DELETE /homecare/cart/:id': session,
  'DELETE /homecare/cart/:id/:entryNo': session,
  'GET /homecare/search/v1/slots': `${place} services`,
  'GET /homecare/search/v2/slots': `${place} services sameSlot`,

  'GET /homecare/carousel/v1/categories': `sourceId ${place}`,
  'GET /homecare/search/v1/packages': `${place} page limit dataType sortavailability type`,
  'GET /homecare/search/v1/availability': place,
  'GET /homecare/search/v1/prices': `hisids ${place}`,
  'GET /homecare/search/v1/services': `ids ${place}`,
  'GET /homecare/search/v1/services/:id': place,
  'GET /search/homecare/suggestions': 'q',

  'POST /homecare/booking/v1/slots/block': `
    customerInfo{ customerId name phone? email? city address ${place} } price[]{ typeId price }
    consignments[]{ serviceDateTime schedule bookedservices[]{ typeId price packageId? } }`,
  'PUT /homecare/booking/v1/bookings/reschedule/:id':
    '[]{ id serviceDateTime schedule consignmentId rescheduledBy }',
  // A field that isn't sent stays unchanged.
  'PUT /homecare/booking/v1/bookings/:id': 'id',
  'GET /homecare/search/v1/orders/upcoming': 'id limit offset',
  'GET /homecare/search/v1/orders/completed': 'id limit offset',
  'POST /homecare/search/v1/appointments/cancel': 'bookingId cancelledBy reason',
  'POST /homecare/search/v1/feedback': feedback,
  'GET /api/user-common-service/v1/feedback/questions': 'feedbackfor feedbackType',

  'POST /api/payment-service/v1/homecare/initiate': `userId ${payment} homecareDetails{ customerId bookingId paymentMode }`,
  'GET /api/payment-service/v1/homecare/status': 'orderReferenceId userId',
  'POST /api/homecare-service/v1/slots/confirm': 'bookingId referenceId',
  'PUT /api/payment-service/v1/homecare/payment': 'bookingId referenceId consigmentId? updateConsigmentLevel',
};

/**
 * Services and packages share this text. Its own `services` field has no braces, so it's kept
 * whole. A request for a single service is answered with a list as well: the row has `response[]`,
 * not `response{ }`.
 */
const careService =
  'hisid name title dataType type photos[]{ url } serviceTime price earliestSlot nextavailableslot isRxNeeded isConsentNeeded serviceable currency shortDescription longDescription description expirydate loyaltyPoints resources prerequisites ServiceCategories[]{ name } services';
/**
 * The request that moves a booking asks for `id`, `consignmentId`, `serviceDateTime` and
 * `schedule`, and the app can find all four here under the same names.
 */
const careVisit =
  'id consignmentId status serviceDuration serviceDateTime schedule slotTimings isReschedule sessions bookedservices[]{ typeId serviceName serviceTime type packageName packageId } serviceProviders[]{ id name photo profession gender vaccinationStatus }';
/**
 * Rows for a single booking put this text into `result{ }`, those for lists into `data[]{ }`.
 * Cancelling, confirming and paying ask for the `bookingId`.
 */
const careBooking = `bookingId bookingDateTime status paymentStatus totalAmountOfAllServices CurrencyCode customerInfo{ customerId name address latitude longitude } consignments[]{ ${careVisit} }`;
const dayPart = 'fromTime availability displayText';
/**
 * Each part of a day is a single record, so a list there is left out. With `hasNulls`, a date that
 * has only `MORNING` gets null for the other three parts. Otherwise their names are absent.
 */
const days = `availableDates[]{ date MORNING{ ${dayPart} } AFTERNOON{ ${dayPart} } EVENING{ ${dayPart} } NIGHT{ ${dayPart} } }`;
/**
 * Every request to the cart is answered with the whole cart, even `GET /homecare/cart/count`,
 * where `count` is just one of the fields.
 */
const careCart =
  'cartId count currency totalAmount status items[]{ entryNo productId productName price{ base sale discount } totalAmount additionalDetails }';

/**
 * In the second version of the slots, `data` is described twice because it can be a record or a
 * list. For a list, the first description gives undefined and the second the entries, and the
 * merge takes the one that has a value. For a record it's the other way round. `GET
 * /homecare/search/v1/appointments/:id` describes `result` twice, and here the merge joins the
 * fields: the booking keeps its own and gains a `gender`, which isn't the one in
 * `serviceProviders`.
 */
export const answerFields = {
  'POST /homecare/booking/v1/slots/block': 'response{ temporaryBookingId message error }',
  'PUT /homecare/booking/v1/bookings/reschedule/:id': 'message response',
  'GET /homecare/booking/v1/bookings/:id': `response{ error result{ ${careBooking} } }`,
  'PUT /homecare/booking/v1/bookings/:id': 'response{ error }',
  'GET /homecare/search/v1/orders/upcoming': `response{ data[]{ ${careBooking} } }`,
  'GET /homecare/search/v1/orders/completed': `response{ data[]{ ${careBooking} } }`,
  'POST /homecare/search/v1/appointments/cancel': 'response{ message error }',
  'GET /homecare/search/v1/appointments/:id': withAddedFields(
    `response{ error result{ ${careBooking} } }`,
    'response{ result{ gender } }',
    'A patient who has asked for a woman isn’t told if a man will come.',
  ),
  // We chose the fields of this answer ourselves.
  'GET /api/user-common-service/v1/feedback/questions':
    'data[]{ id type maxValue description descriptionAr feedbackQuestionId rating comments }',
  'POST /homecare/search/v1/feedback': '',
  'GET /homecare/cart/count': careCart,
  'GET /homecare/cart/:id': careCart,
  'POST /homecare/cart': withDuty(
    careCart,
    'The flag `hc_app_homecare` has the value `{"homecare_enabled": true}`. Otherwise the app lists the services, but has no button to book them.',
  ),
  'PUT /homecare/cart/:id/map-user': careCart,
  'PUT /homecare/cart/:id': careCart,
  'DELETE /homecare/cart/:id': careCart,
  'DELETE /homecare/cart/:id/:entryNo': careCart,
  'POST /homecare/cart/:id/delete': careCart,
  'GET /homecare/search/v1/slots': `response{ data{ ${days} } }`,
  'GET /homecare/search/v2/slots': `response{ data{ ${days} } data[]{ services[]{ id packageId } ${days} } }`,
  'GET /homecare/carousel/v1/categories': `response[]{ services[]{ ${careService} } packages[]{ ${careService} } }`,
  'GET /homecare/search/v1/categories':
    'response[]{ id categoryId name description photos[]{ url } subCategory[]{ subCategory{ id attributes } } }',
  'GET /homecare/search/v1/packages': `totalCount services[]{ ${careService} } packages[]{ ${careService} }`,
  'GET /homecare/search/v1/availability': 'response{ data{ isProduct } }',
  'GET /homecare/search/v1/prices': 'response{ data[]{ ServiceId salesPrice originalPrice } }',
  'GET /homecare/search/v1/services': `response[]{ ${careService} }`,
  'GET /homecare/search/v1/services/:id': `response[]{ ${careService} }`,
  'GET /search/homecare/suggestions': 'suggestions[]{ id name categoryName matching }',
  'GET /api/homecare-service/v1/consent-forms/:id': '',
  'GET /api/homecare-service/v1/wishlist': 'data',
  'POST /api/homecare-service/v1/wishlist/:id': '',
  'DELETE /api/homecare-service/v1/wishlist/:id': '',
  'POST /api/payment-service/v1/homecare/initiate': withDuty(
    'status data',
    'A booking that is already paid is refused a second payment. Otherwise a patient who opens it on two phones can pay twice.',
  ),
  'GET /api/payment-service/v1/homecare/status':
    'reference transactionId amount{ value currencyCode } isPaymentCardExists _embedded{ payment[]{ state savedCard reference } }',
  'POST /api/homecare-service/v1/slots/confirm': withDuty(
    'data',
    'The same request again has the same answer, or `GET /homecare/booking/v1/bookings/:id` still finds the booking by its `temporaryBookingId`. Otherwise a patient who has paid, and whose first answer was lost, reads that the booking has failed.',
  ),
  'PUT /api/payment-service/v1/homecare/payment': 'data{ bookingId }',
} satisfies AnswerFields;
