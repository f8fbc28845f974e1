/*
 * Describes the requests about visits, orders, prescriptions, documents and surveys in two tables,
 * whose keys are the method and the path. One table has the fields that a request has to bring,
 * the other those that may stay in its answer, as text that `createAnswerFilter` turns into a
 * function. The constants between them are pieces of that text. The templates join them as soon as
 * the module loads, so each constant has to stand above the table that uses it. The type of the
 * first table is derived from the second, so a path that changes has to change in both.
 */
import { withDuty, clinical, withAddedFields, fileLinks, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';
import { feedback, file, medicines } from './sharedFields.ts';

/**
 * The booking and the first two forms of a change to a visit contain this. It leaves out `id`,
 * which a booking doesn't ask for, so the change puts it in front: `id ${visit}` begins with `id
 * resourceType status`.
 */
const visit =
  'resourceType status start end comment slot[]{ reference type } participant[]{ actor{ reference type } }';
/**
 * These names belong inside `extension{ }`: outside the braces, `lat` would name a field of the
 * visit itself. The request for the price, the booking and the move of a visit share them.
 */
const facts = 'appointmentMode hisSystem payerType lat long';
/**
 * The start of the four forms of `PUT /api/appointment-service/Appointment/:id` that don't contain
 * `visit`. It already has the `id`, and it asks for no `start`, `slot` or `participant`, so a
 * cancellation needn't repeat them.
 */
const change = 'resourceType id status';

/**
 * A bar separates the forms that a request can have, and each form repeats all that it needs. Both
 * forms of the booking begin with `visit` and differ in their extensions:
 * `getPreBookingAppointmentCharges` belongs to the price, `visitParticulars` and `paymentChoice`
 * to the booking. Some requests, such as `GET /api/appointment-service-rest/cancelReasons`, have
 * an answer below but no entry here. `typeof answerFields` may refer to a constant further down
 * because only its type is read, and nothing of that is left at run time.
 */
export const requiredFields: RequiredFields<typeof answerFields> = {
  'GET /api/appointment-service-rest/home-cards': 'allProfiles pageSize',
  'POST /api/order-service/v1/tracking': 'orderNumbers[]{ orderNo qmxOrderId }',
  'PUT /api/order-service/v1/orders/:orderId/items/cancel': '[]{ sku quantity }',

  // The request for the price of a visit, and the booking itself.
  'POST /api/appointment-service/Appointment': `
    ${visit} serviceCategory[]{ text } extension{ getPreBookingAppointmentCharges insuranceCovered ${facts} } |
    ${visit} serviceCategory[]{ text } extension{ visitParticulars paymentChoice appointmentCategory ${facts} }`,
  'GET /api/appointment-service/Appointment': 'flag appointmentType _offset | _query appointmentId',
  // These requests move a visit, book again with an earlier payment, cancel a visit, order its medicines, and report the
  // length of a video call. We chose the name of that last field ourselves.
  'PUT /api/appointment-service/Appointment/:id': `
    id ${visit} extension{ appointmentCategory insuranceCovered ${facts} } |
    id ${visit} extension{ checkAndUpdateAppointment appointmentCategory visitParticulars } |
    ${change} cancelationReason{ text } extension{ cancelAppointmentType } |
    ${change} cancelationReason{ text } extension{ initiateRefund } |
    ${change} extension{ rxDeliveryAddressId rxPreOrderEnabled showRxAnimation isPatientVisitedAppointment } |
    ${change} extension{ callDuration }`,
  'PUT /api/consultation-service/Encounter/:id':
    'resourceType id subject{ reference type } extension{ appointmentId Location hisSystem } type[]{ coding[]{ code } } participant[]{ individual{ reference type } }',
  'POST /api/record-service/v1/prescription-orders/rx':
    'userId businessUnit userRecordQmxId address{ id formattedAddress latLong }',
  'POST /api/notification-service/v1/produce/lab-test':
    'resourceId eventType resourceType address{ id } content{ labOrders }',

  'GET /api/document-service/v1/documents':
    'appointmentId patientId userType | _query appointmentId userRecordIds',
  // For visits to a doctor and visits at home.
  'POST /api/document-service/v1/documents': `
    ${file} extension{ appointmentId fileType } type{ coding[]{ display } } |
    ${file} extension{ homecareUploadType cartId fileType }`,
  'PUT /api/document-service/v1/documents/:id':
    'resourceType id type{ coding[]{ display } } date content[]{ attachment{ title } }',
  'DELETE /api/document-service/v1/documents/:id': 'appointmentId',
  'POST /api/document-service/v1/submissions': `
    resourceType identifier{ value extension{ documentTitle documentType patientId appointmentId } } entry[]{ resource{ resourceType id } } |
    resourceType identifier{ value } entry[]?{ resource{ resourceType id type{ coding[]{ display } } date content[]{ attachment{ url title } } } }`,

  'POST /api/user-common-service/v1/feedback': feedback,
  'GET /surveys/nps-service/v1/survey/:event': 'userId',
  'POST /surveys/nps-service/v1/survey': 'eventId userId orderId answers[]{ questionId answer? }',
};

/**
 * `extension` has to be in this text twice, for the document and for each entry of `content`. The
 * fields are filtered before the extensions, so a list of extensions that isn't named here is gone
 * before its urls are compared. Which extensions stay is up to the rows: the list of documents
 * keeps `documentTitle`, the answer to an upload `documentUrl`.
 */
const document =
  'resourceType id date type content[]{ attachment{ url title contentType } extension } extension';
/**
 * The `[]` decides which values get through. `orderStatus` has to be a list and `trackingDetails`
 * a single record: a list in `trackingDetails` comes out as undefined, and so does a record in
 * `orderStatus`.
 */
const tracking =
  'orderStatus[]{ title status formattedDate } trackingDetails{ employeeName employeeContact }';
/** The extensions that a visit has in addition to a plain appointment. */
const visitFields =
  'appointmentMode hisSystem payerType insuranceCovered insuranceId lat long isInstantGPAppointment appointmentCategory followUpStartDate paymentChoice paymentAmount netPrice visitParticulars encounterId rxDeliveryAddressId rxPreOrderEnabled showRxAnimation isPatientVisitedAppointment isIdExpired IDExpiryMessage appointmentChargesReceivedMessage response insuranceName insuranceNetwork bookingStatus bookingStatusDisplay paymentCompleted checkIn payLaterCTA epharmacyBannerInfo packagesBannerInfo followUpConsultAppointmentModes followUpConsultAllowed loyaltyPointsEarned payLater isCDP Message preOrderHeaderMessage preOrderMessage messageHeaderMobile messageHeaderPhoneNumber flag department practitionerDepartment practitionerProfileUrl practitionerProfileImageMobile patientProfileUrl distance facilityType imageForMobile bannerId bannerName routeURLForMobile displayName';

/**
 * Both requests that read visits have this duty. The filter can't notice a breach of it, because
 * it compares only the `url` of an extension: `paymentCompleted` with `valueBoolean: true` passes
 * unchanged.
 */
const extensionValues =
  'Extensions have their values in the fields that `valueFields` in `src/base/helpers/fhir.ts` names. `paymentCompleted`, for example, is `valueString: "true"`: with `valueBoolean`, a paid visit counts as unpaid.';

/**
 * The cancelled and the remaining items of an order have the same fields. The request that cancels
 * items names them by `sku` too.
 */
const lackingItem = 'sku name quantity';

/**
 * Duties and consequences don't affect the filter. For the home cards it joins both texts, so
 * `data[]` occurs twice: `{ id: 'a', dueThere: 50 }` is split into a half with `id` and one with
 * `dueThere`, which are merged by position. `orderLabTest` has no "{", so it joins the extensions
 * of the prescription. In the rows for visits, `*` keeps every field, but of the extensions only
 * the listed ones stay. `satisfies` checks the rows and still keeps the exact paths in the type,
 * which `: AnswerFields` would widen to any text.
 */
export const answerFields = {
  'GET /api/appointment-service-rest/home-cards': withDuty(
    withAddedFields(
      'data[]{ type id status displayStatus date formattedDate formattedTime schedule userName doctorName displayDoctorName specialization displaySpecialization doctorProfileURL doctorProfileURLMobile imageIcon appointmentType deliveryTitle deliveryMethod count remainingCount completedCount rxOrder erxId orderDetails itemNames listOfProducts orderStatusMessage trackId bookingId }',
      'data[]{ dueThere }',
      'The home page doesn’t show the amount that has to be paid at the hospital.',
    ),
    'The card of a delivery contains the id of the order in `orderDetails.id`, because `id` belongs to the delivery. Otherwise the order doesn’t open, and buyers aren’t asked about missing products.',
  ),
  // We chose the fields of this answer and the next one ourselves.
  'GET /api/order-service/v1/orders/:orderId/items/cancelled': `body{ orderId cancelledItems[]{ ${lackingItem} } remainingItems[]{ ${lackingItem} } }`,
  'PUT /api/order-service/v1/orders/:orderId/items/cancel': 'message',
  'POST /api/order-service/v1/tracking': `data[]{ ${tracking} }`,
  'GET /api/order-service/v1/prescription-orders/:erxId':
    'type delivery_details{ addressType address } pharmacy_details{ name address phoneNumber whatsappNumber } payments[]{ method currency amount copay }',
  'POST /api/appointment-service/Appointment': withDuty(
    clinical('*', visitFields),
    'The same request again is answered with the visit that it has booked before. Otherwise a patient whose first answer was lost, and whose visit replaces a paid one (`appointmentId`), books another time as well. With the status 412 or 459, `issue[0].details.coding[0].code` is a title in the patient’s language, or patients read a code.',
  ),
  'GET /api/appointment-service/Appointment': withDuty(
    clinical(
      'resourceType entry[]{ resource } meta',
      `${visitFields} services service serviceType name packageName packageId bookingId address`,
    ),
    extensionValues,
  ),
  'GET /api/appointment-service/Appointment/:id': withDuty(clinical('*', visitFields), extensionValues),
  'PUT /api/appointment-service/Appointment/:id': withDuty(
    clinical('*', visitFields),
    'Moving a visit changes only its time: the price and the payer stay as they are stored, whatever the request contains. A visit that was cancelled or is over can’t be moved.',
  ),
  'GET /api/appointment-service-rest/cancelReasons': withDuty(
    'data[]{ description active }',
    '`active` is the text "true". A reason with the boolean `true` isn’t offered.',
  ),
  'PUT /api/consultation-service/Encounter/:id': '',
  'GET /api/appointment-service-rest/prescription/:id': withDuty(
    withAddedFields(
      clinical(
        'resourceType entry[]{ resource }',
        'orderPrescription isExpired hisSystem payerType facilityType isNonMed quantity eRxNo foodIntake frequency duration nameInitials',
      ),
      'orderLabTest',
      'The tests of a visit can be ordered again on another phone. The extension is false once they are ordered.',
    ),
    `\`orderPrescription\` is false as soon as the medicines are ordered, or patients can order them twice. ${medicines}`,
  ),
  'POST /api/record-service/v1/prescription-orders/rx': '*',
  'POST /api/notification-service/v1/produce/lab-test': withDuty(
    '',
    'The staff take a sample only after the patient was told the price.',
  ),
  'POST /api/user-common-service/v1/feedback': '',
  'GET /api/document-service/v1/documents': withDuty(
    clinical(`resourceType entry[]{ resource{ ${document} } }`, 'fileType recordType documentTitle noOfDocs'),
    fileLinks,
  ),
  'POST /api/document-service/v1/documents': clinical(document, 'fileType appointmentId documentUrl'),
  'PUT /api/document-service/v1/documents/:id': '',
  'DELETE /api/document-service/v1/documents/:id': '',
  'POST /api/document-service/v1/submissions': '',
  // We chose the fields of this answer ourselves.
  'GET /surveys/nps-service/v1/feedback/:orderId/:event': 'data{ isFeedback }',
  'GET /surveys/nps-service/v1/survey/:event': 'body{ data[]{ event children } }',
  'POST /surveys/nps-service/v1/survey': '',
} satisfies AnswerFields;
