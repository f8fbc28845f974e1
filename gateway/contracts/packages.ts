/*
 * Describes the requests for two kinds of packages, those of the health package service and those
 * of a partner under `/packages/:language`, from search to booking and cancellation. Field lists
 * that several answers share are constants, which the template strings insert when the module
 * loads, so each constant has to stand above the table that uses it. `withDuty` attaches a
 * sentence about what the service has to do, and `withAddedFields` a second field list with the
 * harm that its absence does. Where an answer needs both, `withDuty` is the outer call.
 */
import { withDuty, withAddedFields, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';
import { page } from './sharedFields.ts';

/**
 * Both forms of a booking request begin with these three ids. They are written once so that the
 * two alternatives can't drift apart.
 */
const booking = 'packageId facilityId patientId';

/**
 * A `|` separates two complete alternatives, so the shared fields are repeated on both sides. For
 * `bookPackage`, the first reads 'packageId facilityId patientId payAtClinic', and the second has
 * the same four names and then `paymentModel`. A `?` marks a field that can be absent, such as
 * `slot_id?`. Strings in backticks that span several lines contain their line breaks and
 * indentation. Spelling differs between requests: prices take `PackageIds`, details take
 * `packageId`.
 */
export const requiredFields: RequiredFields<typeof answerFields> = {
  'GET /api/health-package-service/v1/packages/content': 'id',
  'GET /api/health-package-service/v1/packages/prices': 'PackageIds',
  'GET /api/health-package-service/v1/packages/list': 'pageNumber pageSize',
  'GET /api/health-package-service/v1/packages/related': 'id',
  'GET /api/health-package-service/v1/packages/details': 'packageId',
  'GET /api/health-package-service/v1/packages/clinics': 'packageId lat long limit',
  'GET /api/health-package-service/v1/packages/facility': 'facilityId pageNumber pageSize',
  // Paid at the clinic, or on the payment page.
  'POST /api/health-package-service/v1/packages/bookPackage': `
    ${booking} payAtClinic | ${booking} payAtClinic paymentModel{ emailAddress? ${page} }`,
  'GET /api/health-package-service/v1/packages/booked': 'userId pageNumber pageSize',
  'GET /api/health-package-service/v1/packages/booked/:id': 'lat long',
  'POST /api/health-package-service/v1/packages/booked/:id/cancel':
    'bookingId cancelReason patientId packageId',
  'GET /api/cms-v2/api/featured-videos': 'filter',

  // The app sends the patient's location only if it is known.
  'GET /packages/:language/packages/search': 'q',
  'POST /packages/:language/packages/:packageId/facilities/:facilityId/book': `
    package_book_information{ user_id address_type? address required_gender? slot_id? }
    payment_info{ paymentMode card_id? }`,
  'GET /packages/:language/appointments': 'user_id',
  'POST /packages/:language/appointments/:id/cancel': 'cancellation_reason',
};

/**
 * Has no outer braces, so that each answer can choose its own wrapper: `[]{ }` for the search,
 * `data[]{ }` for the other lists and `data{ }` for a single package. A name that is added here
 * becomes part of all five answers.
 */
const partnerPackage =
  'id name category price base_price currency service_available_at discount discount_price discount_amount duration secure_points images sub_services facilities[]{ id name facility_type image distance address location slots[]{ id date start_time end_time } }';
/**
 * Used for the list of bookings and for a single booking. The `address` in here belongs to the
 * facility. The address to which the partner comes is a different field, directly in `data`, and
 * only the single booking adds it.
 */
const partnerBooking =
  'id booking_id date start_time end_time status payment_mode cost_price service_available_at service_details{ id name category } facility{ id name facility_type location image distance address } created_at booked_at flag';
/**
 * Holds for both answers that contain `partnerBooking`. One o'clock in the afternoon is "13:00:00"
 * in a booking but "01:00 PM" in the `slots` of a package, so the two formats can't be unified on
 * one side alone.
 */
const bookedTimes =
  '`start_time` and `end_time` are "13:00:00", unlike the free times of a package. With "01:00 PM", the app shows no time.';
/**
 * Shared by five answers. In the details it stands at the top level with further fields behind it,
 * and in the others it is the content of a list. The `content` answer can't use it, because it has
 * other names for similar values, such as `packageName` and `amountSaved`.
 */
const healthPackage =
  'packageId name imageMobile packageContentSize netPrice savedAmount packageExpiryDate isPellioExclusive isHomeSampleCollectionAllowed hisSystemName';

/**
 * Added fields repeat the whole path from the top of the answer. For `bookPackage`,
 * 'paymentGatewayDetails{ _links{ applePay{ href } } }' puts `applePay` next to `payment` under
 * the same `_links`. In the same way, `payAtClinic` and `bookedAt` of a booked package belong in
 * the existing `packageDetail`, and `payment_url` next to `booking_id`. The texts about booked
 * packages depend on these names: without `bookedAt`, a booking from last year can't be told from
 * a new one, and without `currency`, an amount has no unit.
 */
export const answerFields = {
  'GET /api/health-package-service/v1/packages/content':
    'data{ data[]{ id packageName clinicPackageImages{ imageMobile{ url } } servicesListed amountSaved } }',
  'GET /api/health-package-service/v1/packages/prices': withAddedFields(
    'data[]{ packageId amount packageExpiryDate isPellioExclusive isHomeSampleCollectionAllowed }',
    'data[]{ onlineAmount onlineDiscountPercentage }',
    'The checkout shows the full price, although a package costs less if it is paid online.',
  ),
  'GET /api/health-package-service/v1/packages/list': `totalSearchHits data[]{ ${healthPackage} }`,
  'GET /api/health-package-service/v1/packages/active': `data[]{ ${healthPackage} }`,
  'GET /api/health-package-service/v1/packages/related': `data[]{ ${healthPackage} }`,
  'GET /api/health-package-service/v1/packages/details': `${healthPackage} packageContents[]{ services } packageInstruction[]{ termsAndConditionsText } isActive securePoints speciality`,
  'GET /api/health-package-service/v1/packages/clinics':
    'facilityDetails[]{ id facilityId name distance facilityImageMobile }',
  'GET /api/health-package-service/v1/packages/facility': `data{ facilityID facilityPackageDetails[]{ ${healthPackage} } }`,
  'GET /api/health-package-service/v1/packages/guide': '*',
  'POST /api/health-package-service/v1/packages/bookPackage': withAddedFields(
    'packageBookingId patientPayableAmount bookingStatus clinicDetails{ id name } patientDetails{ id } paymentGatewayDetails{ reference amount _links{ payment{ href } } }',
    'paymentGatewayDetails{ _links{ applePay{ href } } }',
    'Buyers can’t pay with Apple Pay, because there is no URL to which the app can send the token.',
  ),
  'GET /api/health-package-service/v1/packages/booked':
    'data{ packages[]{ packageId bookingId name imageMobile packageContentSize isHomeSampleCollectionAllowed facilityName } }',
  'GET /api/health-package-service/v1/packages/booked/:id': withDuty(
    withAddedFields(
      'facilityName isHomeSampleCollectionAllowed isPellioExclusive assistanceMessageNative patientAddress packageDetail{ bookingId packageId facilityId name speciality netPrice facilityName facilityContact facilityLatLong bookingStatus isActive isHomeSampleCollectionAllowed referenceNumber packageContentSize savedAmount securePoints hisSystemName }',
      'packageDetail{ payAtClinic patientPayableAmount bookedAt currency }',
      'After a change of country, the app shows riyals for an amount that was paid in dirhams. Last year’s check-up looks like this year’s: a patient who books the same package again a year later pays for the old booking, and gets no new one. On any phone except the one that has booked it, a package that is paid at the clinic counts as unpaid, and has the full price.',
    ),
    '`bookingStatus` is "RESERVED" until the package is paid, then "CONFIRMED", or "CANCELLED", and a package at home has `patientAddress.id`. Otherwise the app doesn’t recognise a booking whose answer was lost, and books the package twice.',
  ),
  'POST /api/health-package-service/v1/packages/booked/:id/cancel': 'message',
  'GET /api/cms-v2/api/featured-items': '',
  'GET /api/cms-v2/api/featured-videos': 'title videos[]{ url thumbnail }',
  // The app sends the patient's location only if it is known.
  'GET /packages/:language/packages/search': `[]{ ${partnerPackage} }`,
  'GET /packages/:language/packages': `data[]{ ${partnerPackage} }`,
  'GET /packages/:language/packages/:id': withDuty(
    `data{ ${partnerPackage} }`,
    'Patients who have booked a package can come to the partner’s clinics on any day, without an appointment. The free times in `slots` are "01:00 PM", because the app shows them as they are.',
  ),
  'GET /packages/:language/facilities/:id/packages': `data[]{ ${partnerPackage} }`,
  'GET /packages/:language/facilities/:id': 'data{ id name facility_type image distance address location }',
  'GET /packages/:language/orders': '',
  'GET /packages/:language/categories/:id/packages': `data[]{ ${partnerPackage} }`,
  'POST /packages/:language/packages/:packageId/facilities/:facilityId/book': withDuty(
    withAddedFields(
      'data{ booking_id payment_meta }',
      'data{ payment_url payment_processing_url }',
      'Buyers can’t pay by card, because there is no payment page.',
    ),
    'The payment page ends at `carevia/payment/success` or `carevia/payment/failure` on the group’s website. Otherwise buyers have to close it themselves.',
  ),
  'GET /packages/:language/appointments/cancellation_reasons': 'data{ cancellation_reasons }',
  'GET /packages/:language/appointments': withDuty(
    `data{ package_bookings[]{ ${partnerBooking} } }`,
    bookedTimes,
  ),
  'GET /packages/:language/appointments/:id': withDuty(
    withAddedFields(
      `data{ ${partnerBooking} }`,
      'data{ address currency }',
      'The booking doesn’t show to which address the partner comes. After a change of country, the app shows riyals for an amount that was paid in dirhams.',
    ),
    bookedTimes,
  ),
  'POST /packages/:language/appointments/:id/cancel': 'data{ message }',
} satisfies AnswerFields;
