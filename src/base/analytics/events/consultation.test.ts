/*
 * Checks the analytics events of consultations, from checkout and payment to follow-ups and
 * insurance cards, by calling the event functions and comparing what gets recorded. The fixtures
 * at the top build one appointment record with a clinic and a doctor, and the expected values
 * further down are derived from it, so a changed fixture changes many expectations. Most events
 * are rows of one table given to `checkEvents`. Separate tests cover what a row can't express: the
 * reports to the advertising services, the helpers that read a booking and the numbering of list
 * items.
 */
import type { Extension } from 'fhir/r4';
import { getDoctorName, getHospitalName, getSpeciality } from '@/base/helpers/appointmentRecord';
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { checkEvents, captureEvents, type EventCase } from '../../../../testing/events';
import { getPaymentMethod } from '../appointment';
import { getDoctorItemsArray } from '../items/consultationItems';
import type { AnalyticsItem } from '../items/item';
import * as appointments from './appointments';
import * as checkout from './consultationCheckout';
import * as payments from './consultationPayments';
import { analyticsPurchaseEvent } from './consultationPurchase';
import * as insurance from './insurance';

/**
 * Spread into expected events that carry the lower-case business line. The purchase event has no
 * such field, and 'appointment_view_detail' expects its own spelling, 'Doctor consult', so neither
 * uses this.
 */
const businessLine = { pellio_category: 'doctor consult' };
/**
 * Builds an extension whose value is text. Amounts are passed this way too, as "150" and not 150,
 * because the purchase event parses them from text.
 */
const textExtension = (url: string, valueString: string) => ({ url, valueString });

/**
 * The purchase event reports the type as it stands here, 'Clinic', whereas the booking, rebooking
 * and follow-up events expect 'clinic_lt'. The display name is expected as the hospital, and as
 * the list name of the purchased item.
 */
const clinic = {
  actor: {
    type: 'Location',
    display: 'Marina',
    extension: [textExtension('facilityType', 'Clinic'), textExtension('distance', '2 kms')],
  },
};
/**
 * The two departments differ on purpose of telling them apart: the purchase event must report
 * 'Cardiology' from `department`, while the click on the booking details must report 'Heart' from
 * `practitionerDepartment`. The reference 'd1' is what that click reports as `doctor_id`.
 */
const doctor = {
  actor: {
    type: 'Practitioner',
    display: 'Dr. Noor',
    reference: 'd1',
    extension: [textExtension('department', 'Cardiology'), textExtension('practitionerDepartment', 'Heart')],
  },
};
/**
 * The start lies late in the UTC evening so that the conversion to market time also changes the
 * day: 21:30 on 5 March becomes 01:30 on 6 March, four hours later. A date taken without the
 * conversion would fail the tests. The identifier 'H1' is expected as `booking_id` and the id 'a1'
 * as `appointment_id`. Extra extensions are added after the fixed ones.
 */
const makeAppointment = (...extension: Extension[]) => ({
  id: 'a1',
  start: '2026-03-05T21:30:00Z',
  participant: [clinic, doctor],
  extension: [
    { url: 'hisSystem', valueIdentifier: { value: 'H1' } },
    textExtension('payerType', 'Self-Pay'),
    ...extension,
  ],
});
/**
 * `insuranceName` is what makes the purchase event split the price; with the two amounts but
 * without that name, both shares would be 0. The amounts stay text so that a case can pass "-" for
 * a fee that is still being calculated.
 */
const makeInsuredAppointment = (netPrice: string, paymentAmount: string) =>
  makeAppointment(
    textExtension('netPrice', netPrice),
    textExtension('paymentAmount', paymentAmount),
    textExtension('insuranceName', 'Daman'),
  );

/**
 * Makes one table row for a purchase, so that the cases differ just in their amounts. The empty
 * currency is deliberate input: the event and its item must both fall back to 'AED'. As the
 * appointment has no `appointmentMode`, unless a case adds one, the item is expected to be a video
 * consultation.
 */
const purchaseCase = (appointment: object | undefined, fields: object): EventCase => {
  // Amounts that a case doesn't name are expected to be 0. With a net price of "300" and a payment
  // of "-", the payment parses to 0, so `value` and the copay keep their zeros and the insurer's
  // share is 300 - 0 = 300.
  const values = { value: 0, teleconsult_insurance_amount: 0, teleconsult_copay_amount: 0, ...fields };
  // The expected provider is derived from the insurer's share, so an insured case needs a share
  // other than 0; an insurer who pays nothing would wrongly be expected as ''. `date_time` is a
  // constant, which holds only while the clock of the test run is fixed at that moment.
  return [
    () =>
      analyticsPurchaseEvent({
        transactionId: 'T1',
        currency: '',
        appointment,
        bookingType: 'standard booking',
        paymentType: 'pay via new card',
      }),
    'purchase',
    {
      items: [
        {
          item_id: 'Dr. Noor',
          item_name: 'Video consultation',
          coupon: '',
          currency: 'AED',
          discount: 0,
          index: '',
          item_brand: '',
          item_category: 'Cardiology',
          item_list_id: '',
          item_list_name: 'Marina',
          price: values.value,
          quantity: 1,
        },
      ],
      currency: 'AED',
      transaction_id: 'T1',
      value: values.value,
      coupon: '',
      shipping: 0,
      tax: 0,
      loyalty_points_used: '',
      purchase_type: 'doctor consult',
      teleconsult_insurance_amount: values.teleconsult_insurance_amount,
      teleconsult_copay_amount: values.teleconsult_copay_amount,
      payment_type: 'pay via new card',
      secure_points_used: 'False',
      doctor_name: 'Dr. Noor',
      hospital_name: 'Marina',
      insurance_provider: values.teleconsult_insurance_amount ? 'Daman' : '',
      payment_method: 'Self-Pay',
      appointment_date: '2026-03-06',
      appointment_time: '01:30:00',
      booking_id: 'H1',
      speciality: 'Cardiology',
      facility_type: 'Clinic',
      distance: '2 kms',
      visit_type: '',
      booking_type: 'standard booking',
      date_time: '2026-01-15 12:00:00',
    },
  ];
};

/**
 * Shared by the failed instant payment and the payment for a chosen doctor. Keep the keys in the
 * order in which the event defines its fields, since one test compares them as a list of entries.
 * The last argument is replaced by '' for 'payatclinic', which isn't an online payment type.
 */
const paymentFields = (method: string, status: string, amount: number, type = 'pay via apple pay') => ({
  payment_type: type,
  payment_method: method,
  payment_status: status,
  screen_name: 'booking confirmation',
  currency: 'AED',
  payment_amount: amount,
  booking_type: 'standard booking',
  ...businessLine,
});

/**
 * Expected for the follow-up from the 'video' screen, which is reported as 'appointments video';
 * 'detail' is reported unchanged. The care programme case spreads this object and then overrides
 * it, so its own fields must come after the spread.
 */
const followUp = {
  booking_id: 'H1',
  speciality: 'Cardiology',
  doctor_name: 'Dr. Noor',
  appointment_date: '2026-03-06',
  appointment_time: '01:30:00',
  appointment_mode: 'in-person consultation',
  appointment_id: 'a1',
  facility_name: 'Dubai',
  facility_type: 'clinic_lt',
  screen_name: 'appointments video',
  page_type: 'appointments page',
  ...businessLine,
  cdp_covered: 'false',
};
/**
 * The address differs from the clinic's name, which shows that a follow-up reports 'Dubai' from
 * here as `facility_name` and not 'Marina' from the appointment.
 */
const summary = { speciality: 'Cardiology', doctorName: 'Dr. Noor', address: 'Dubai' };

// A row holds the call, the name of the event and its expected parameters. Some rows pin down
// fallbacks: an empty time at checkout becomes null, and an amount of 0 becomes '' when a payment
// begins but stays 0 when an appointment is booked. The rebooking expects an empty `facility_name`
// although the appointment names 'Marina', because that name is read from the consultation.
checkEvents({
  'the patient continues from a slot to the checkout': [
    () =>
      checkout.analyticsBeginCheckout({
        screenName: 'Dr. Noor',
        pageId: 'd1',
        facility: 'Marina',
        facilityType: 'clinic_lt',
        mode: 'Video Consultation',
        time: '',
        date: '2026-03-05',
        speciality: 'Cardiology',
        doctor: 'Dr. Noor',
        doctorId: 'd1',
        distance: '2 kms',
        isInsured: 'true',
      }),
    'begin_checkout_vc',
    {
      screen_name: 'dr. noor',
      page_type: 'doctor details page',
      page_id: 'd1',
      facility_name: 'Marina',
      facility_type: 'clinic_lt',
      appointment_mode: 'video consultation',
      appointment_time: null,
      appointment_date: '2026-03-05',
      speciality: 'Cardiology',
      doctor_name: 'Dr. Noor',
      doctor_id: 'd1',
      distance: '2 kms',
      insurance_coverage: 'true',
      ...businessLine,
    },
  ],
  'an appointment is booked': [
    () => checkout.analyticsBookAppointmentEvent({ screen_name: 'checkout', payment_amount: 0 }),
    'confirm_appointment',
    { screen_name: 'checkout', payment_amount: 0 },
  ],
  'a booking is refused': [
    () => checkout.analyticsBookAppointmentErrorEvent({ error: 'Taken', speciality: 'Cardiology' }),
    'book_appointment_error',
    { speciality: 'Cardiology', error: 'Taken' },
  ],
  'the patient books the same doctor again': [
    () =>
      checkout.analyticsRebookConsultation(
        'appointment detail',
        { Doctor_Name: 'Dr. Noor', Appointment_Mode: 'In-Person Consultation' },
        makeAppointment(),
      ),
    'rebook_consultation_click',
    {
      screen_name: 'appointment detail',
      page_type: 'appointments page',
      doctor_name: 'Dr. Noor',
      facility_type: 'clinic_lt',
      facility_name: '',
      appointment_mode: 'in-person consultation',
      speciality: '',
      ...businessLine,
    },
  ],
  'a payment begins': [
    () =>
      payments.analyticsAddPaymentInfoInitiatedEvent({
        bookingType: 'standard booking',
        key: 'payviacards',
        amount: 0,
      }),
    'add_payment_info_initiated',
    {
      payment_type: 'pay via saved card',
      payment_method: 'self-pay',
      screen_name: 'instantgp checkout',
      currency: 'AED',
      payment_amount: '',
      booking_type: 'standard booking',
      ...businessLine,
    },
  ],
  'the payment of an instant consultation fails': [
    () =>
      payments.analyticsInstantGPAddPaymentInfoEvent({
        key: 'payatclinic',
        method: 'insurance',
        status: 'failure',
        screenName: 'booking confirmation',
        amount: 90,
        bookingType: 'standard booking',
      }),
    'add_payment_info_status',
    paymentFields('insurance', 'failure', 90, ''),
  ],
  'the patient pays for a consultation': purchaseCase(
    makeAppointment(textExtension('paymentAmount', '150')),
    { value: 150 },
  ),
  'the patient and an insurer pay for a consultation': purchaseCase(makeInsuredAppointment('300', '50.5'), {
    value: 50.5,
    teleconsult_insurance_amount: 249.5,
    teleconsult_copay_amount: 50.5,
  }),
  "the fee of a consultation isn't known yet": purchaseCase(makeInsuredAppointment('300', '-'), {
    teleconsult_insurance_amount: 300,
  }),
  'the patient opens the details of a booking': [
    () =>
      appointments.analyticsCheckAppointmentsClickEvent(
        makeAppointment(
          textExtension('bookingStatus', 'Confirmed'),
          textExtension('appointmentMode', 'Online'),
        ),
        'standard booking',
      ),
    'check_appointment_details_click',
    {
      screen_name: 'appointment checkout',
      facility_name: 'Marina',
      facility_type: 'clinic_lt',
      appointment_date: '2026-03-06',
      appointment_time: '01:30:00',
      appointment_mode: 'video consultation',
      doctor_name: 'Dr. Noor',
      booking_id: 'H1',
      appointment_status: 'confirmed',
      doctor_id: 'd1',
      speciality: 'Heart',
      appointment_id: 'a1',
      booking_type: 'standard booking',
      ...businessLine,
      referrer_page: 'checkout',
      page_type: 'checkout page',
    },
  ],
  'the patient opens the details of a booking without any data': [
    () => appointments.analyticsCheckAppointmentsClickEvent(),
    'check_appointment_details_click',
    {
      screen_name: 'appointment checkout',
      facility_name: '',
      facility_type: 'hospital',
      appointment_date: '',
      appointment_time: '',
      appointment_mode: 'video consultation',
      doctor_name: '',
      booking_id: '',
      appointment_status: 'under process',
      ...businessLine,
      referrer_page: 'checkout',
      page_type: 'checkout page',
    },
  ],
  'the patient sees an appointment': [
    () => appointments.analyticsAppointmentView('home'),
    'appointment_view_detail',
    {
      screen_name: 'Doctor Consult - Appointment Details',
      page_type: 'Doctor Consult - Appointment Details',
      pellio_category: 'Doctor consult',
      page_title: 'Appointment Details',
      page_referrer: 'home',
    },
  ],
  'the patient books a follow-up': [
    () =>
      appointments.analyticsBookFollowUpEvent({
        screen: 'video',
        appointment: makeAppointment(),
        consultation: summary,
        mode: 'In-Person',
        appointmentId: 'a1',
        isCDP: false,
      }),
    'book_follow_up_click',
    followUp,
  ],
  'the patient books a follow-up of a care programme': [
    () =>
      appointments.analyticsBookFollowUpEvent({
        screen: 'detail',
        appointment: makeAppointment(),
        consultation: summary,
        mode: 'In-Person',
        appointmentId: 'a1',
        isCDP: true,
      }),
    'book_follow_up_click',
    { ...followUp, screen_name: 'detail', cdp_covered: 'true', cdp_user_type: 'existing' },
  ],
  'the patient begins to add an insurance card': [
    () => insurance.analyticsAddNewInsuramce({ screen_name: 'insurance_listing', type: null }),
    'add_insurance',
    { screen_name: 'insurance_listing', type: null },
  ],
  'the patient has added an insurance card': [
    () => insurance.analyticsAddNewInsuramceSucess({ insurance_provider: 'Daman', option: 'Emirates ID' }),
    'add_insurance_success',
    { option: 'Emirates ID', insurance_provider: 'Daman' },
  ],
  'an insurance card is refused': [
    () => insurance.analyticsAddNewInsuramceError({ err_type: 'validation', error: 'Expired' }),
    'add_insurance_error',
    { error: 'Expired', err_type: 'validation' },
  ],
});

// Pays twice, first without an item and then with one. The order matters: the check that the
// advertising services got nothing has to run before the second payment gives them something.
it('the advertising services get the event of a payment only if the payment has an item', () => {
  // `item_name` ends up as the booking mode and `item_id` as the doctor's name. The list name
  // isn't passed on to the advertising services.
  const item = {
    item_id: 'Dr. Noor',
    item_name: 'Video',
    item_category: 'Cardiology',
    item_list_name: 'Marina',
  };
  // No payment method is given, because the event function itself sets 'self-pay' for a doctor
  // whom the patient has chosen.
  const pay = (items: AnalyticsItem[]) =>
    captureEvents(() =>
      payments.analyticsAddPaymentInfoEvent({
        key: 'payviaapplepay',
        items,
        status: 'successful',
        screenName: 'booking confirmation',
        payment: { payment_amount: 90 },
        bookingType: 'standard booking',
      }),
    );
  // Entries are compared as an ordered list, so this also checks the order of the fields. The same
  // value serves both payments: an item must not alter the main report.
  const paid = [['add_payment_info_status', Object.entries(paymentFields('self-pay', 'successful', 90))]];
  expect(pay([])).toEqual(paid);
  // Joining both lists lets one comparison prove that neither service was called.
  expect(recordedEvents('attribution').concat(recordedEvents('socialEvents'))).toEqual([]);
  expect(pay([item])).toEqual(paid);
  // `toMatchObject` tolerates further properties in the recorded argument, but there must be
  // exactly one argument.
  expect(recordedEvents('attribution')[0]!.args).toMatchObject([
    { callbackParameters: { Speciality: 'Cardiology', DoctorName: 'Dr. Noor', BookingMode: 'Video' } },
  ]);
  // Just the values are compared, in the order speciality, doctor, mode; the keys of the object
  // aren't checked here.
  expect(Object.values(recordedEvents('socialEvents')[0]!.args[1] as object)).toEqual([
    'Cardiology',
    'Dr. Noor',
    'Video',
  ]);
});

it('reads the doctor, the hospital and the payment method of a booking', () => {
  // The results come in the order of the functions in this list, and the optional argument lets
  // the same helper try a missing appointment.
  const read = (appointment?: ReturnType<typeof makeAppointment>) =>
    [getDoctorName, getHospitalName, getSpeciality, getPaymentMethod].map(of => of(appointment));
  // The payment method is lower case here, although the purchase event reports the same
  // `payerType` unchanged as 'Self-Pay'.
  expect(read(makeAppointment())).toEqual(['Dr. Noor', 'Marina', 'Cardiology', 'self-pay']);
  // Without an appointment the names are empty, but the payment method still has a value, 'pay via
  // insurance'.
  expect(read()).toEqual(['', '', '', 'pay via insurance']);
});

it('the positions of doctors in a list are counted from one', () => {
  // Index 0 must become 1, while an empty index stays empty and isn't counted as 0.
  const indexes = getDoctorItemsArray([{ index: 0 }, { index: '' }]).map(({ index }) => index);
  // A missing list gives an empty one, so callers needn't check for null.
  expect([indexes, getDoctorItemsArray(null)]).toEqual([[1, ''], []]);
});
