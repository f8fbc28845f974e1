/*
 * Says which fields survive in answers about visits, orders, prescriptions, documents, countries
 * and surveys. A row is a text, or a text with a list of extensions. `keepBy` turns it into a
 * filter that first cuts the answer down to the named fields, then thins out the `extension` lists
 * in what is left. Shared texts are pasted into rows before anything is parsed, so their braces
 * have to balance.
 */
import { clinical, type Promises } from './keep.ts';

/**
 * Names `extension` on two levels, in the entries of `content` and on the document itself;
 * `clinical` filters both by the same addresses. A file that a service sends inline, as `data` in
 * the `attachment`, is dropped.
 */
const document =
  'resourceType id date type content[]{ attachment{ url title contentType } extension } extension';
/**
 * Applies to one entry of `data` at a time. `orderStatus` has to be a list and `trackingDetails` a
 * record, or they are left out.
 */
const tracking =
  'orderStatus[]{ title status formattedDate } trackingDetails{ employeeName employeeContact }';
/** What a visit carries besides a plain appointment. */
const visitFields =
  'appointmentMode hisSystem payerType insuranceCovered insuranceId lat long isInstantGPAppointment appointmentCategory followUpStartDate paymentChoice paymentAmount netPrice visitParticulars encounterId rxDeliveryAddressId rxPreOrderEnabled showRxAnimation isPatientVisitedAppointment isIdExpired IDExpiryMessage appointmentChargesReceivedMessage response insuranceName insuranceNetwork bookingStatus bookingStatusDisplay paymentCompleted checkIn payLaterCTA epharmacyBannerInfo packagesBannerInfo followUpConsultAppointmentModes followUpConsultAllowed loyaltyPointsEarned payLater isCDP Message preOrderHeaderMessage preOrderMessage messageHeaderMobile messageHeaderPhoneNumber flag department practitionerDepartment practitionerProfileUrl practitionerProfileImageMobile patientProfileUrl distance facilityType imageForMobile bannerId bannerName routeURLForMobile displayName';

/**
 * An entry `{ sku, name, quantity, price }` loses its `price`, in both lists of a cancellation.
 */
const lackingItem = 'sku name quantity';

/**
 * Keys have the form that `nameOf` builds, so an address with `/:id{\d+}` stands here as `/:id`.
 * For a visit `*` keeps the fields but not the extensions: one whose `url` isn't listed disappears
 * at whatever depth it stands. An address added to `visitFields` reaches all four rows for
 * `Appointment`, one added in the row of the search only that row.
 */
export const appointments: Promises = {
  'GET /api/appointment-service-rest/home-cards':
    'data[]{ type id status displayStatus date formattedDate formattedTime schedule userName doctorName displayDoctorName specialization displaySpecialization doctorProfileURL doctorProfileURLMobile imageIcon appointmentType deliveryTitle deliveryMethod count remainingCount completedCount rxOrder erxId orderDetails itemNames listOfProducts orderStatusMessage trackId bookingId }',
  // Ours to fix, as the next one.
  'GET /api/order-service/v1/orders/:orderId/items/cancelled': `body{ orderId cancelledItems[]{ ${lackingItem} } remainingItems[]{ ${lackingItem} } }`,
  'PUT /api/order-service/v1/orders/:orderId/items/cancel': 'message',
  'POST /api/order-service/v1/tracking': `data[]{ ${tracking} }`,
  'GET /api/order-service/v1/prescription-orders/:erxId':
    'type delivery_details{ addressType address } pharmacy_details{ name address phoneNumber whatsappNumber } payments[]{ method currency amount copay }',
  'POST /api/appointment-service/Appointment': clinical('*', visitFields),
  'GET /api/appointment-service/Appointment': clinical(
    'resourceType entry[]{ resource } meta',
    `${visitFields} services service serviceType name packageName bookingId address`,
  ),
  'GET /api/appointment-service/Appointment/:id': clinical('*', visitFields),
  'PUT /api/appointment-service/Appointment/:id': clinical('*', visitFields),
  'GET /api/appointment-service-rest/cancelReasons': 'data[]{ description active }',
  'PUT /api/consultation-service/Encounter/:id': '',
  'GET /api/appointment-service-rest/prescription/:id': clinical(
    'resourceType entry[]{ resource }',
    'orderPrescription isExpired hisSystem payerType facilityType isNonMed quantity eRxNo foodIntake frequency duration nameInitials',
  ),
  'POST /api/record-service/v1/prescription-orders/rx': '*',
  'POST /api/notification-service/v1/produce/lab-test': '',
  'POST /api/user-common-service/v1/feedback': '',
  'GET /api/document-service/v1/documents': clinical(
    `resourceType entry[]{ resource{ ${document} } }`,
    'fileType recordType documentTitle noOfDocs',
  ),
  'POST /api/document-service/v1/documents': clinical(document, 'fileType appointmentId documentUrl'),
  'PUT /api/document-service/v1/documents/:id': '',
  'DELETE /api/document-service/v1/documents/:id': '',
  'POST /api/document-service/v1/submissions': '',
  'GET /api/user-common-service/v1/countries': 'body[]{ countryId countryCode alphaCode2 flagPath en ar }',
  'GET /lists/v2/nationalities': 'body[]{ alphaCode2 flagPath en ar }',
  'GET /lists/v2/countries': 'data[]{ countryId countryName active }',
  // Ours to fix.
  'GET /lists/v2/states': 'data[]{ stateCode stateName }',
  'GET /lists/v2/cities': 'data[]{ cityId cityName active }',
  'GET /surveys/nps-service/v1/feedback/:orderId/:event': 'data{ isFeedback }',
  'GET /surveys/nps-service/v1/survey/:event': 'body{ data[]{ event children } }',
  'POST /surveys/nps-service/v1/survey': '',
};
