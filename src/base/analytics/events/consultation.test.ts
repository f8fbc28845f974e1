import type { Extension } from 'fhir/r4';
import { getDoctorName, getHospitalName, getSpeciality } from '@/base/helpers/appointmentRecord';
import { recordedEvents } from '@/platform/analytics/received';
import { checkEvents, captureEvents, type EventCase } from '../../../../testing/events';
import { getPaymentMethod } from '../appointment';
import { getDoctorItemsArray } from '../items/consultationItems';
import type { AnalyticsItem } from '../items/item';
import * as appointments from './appointments';
import * as checkout from './consultationCheckout';
import * as payments from './consultationPayments';
import { analyticsPurchaseEvent } from './consultationPurchase';
import * as insurance from './insurance';

const line = { pellio_category: 'doctor consult' };
const text = (url: string, valueString: string) => ({ url, valueString });

const clinic = {
  actor: {
    type: 'Location',
    display: 'Marina',
    extension: [text('facilityType', 'Clinic'), text('distance', '2 kms')],
  },
};
const doctor = {
  actor: {
    type: 'Practitioner',
    display: 'Dr. Noor',
    reference: 'd1',
    extension: [text('department', 'Cardiology'), text('practitionerDepartment', 'Heart')],
  },
};
const booked = (...extension: Extension[]) => ({
  id: 'a1',
  start: '2026-03-05T21:30:00Z',
  participant: [clinic, doctor],
  extension: [
    { url: 'hisSystem', valueIdentifier: { value: 'H1' } },
    text('payerType', 'Self-Pay'),
    ...extension,
  ],
});
const insured = (netPrice: string, paymentAmount: string) =>
  booked(text('netPrice', netPrice), text('paymentAmount', paymentAmount), text('insuranceName', 'Daman'));

const purchase = (appointment: object | undefined, fields: object): EventCase => {
  const values = { value: 0, teleconsult_insurance_amount: 0, teleconsult_copay_amount: 0, ...fields };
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

const payment = (method: string, status: string, amount: number, type = 'pay via apple pay') => ({
  payment_type: type,
  payment_method: method,
  payment_status: status,
  screen_name: 'booking confirmation',
  currency: 'AED',
  payment_amount: amount,
  booking_type: 'standard booking',
  ...line,
});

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
  ...line,
  cdp_covered: 'false',
};
const summary = { speciality: 'Cardiology', doctorName: 'Dr. Noor', address: 'Dubai' };

checkEvents({
  'from a slot to the checkout': [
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
      ...line,
    },
  ],
  'a booking': [
    () => checkout.analyticsBookAppointmentEvent({ screen_name: 'checkout', payment_amount: 0 }),
    'confirm_appointment',
    { screen_name: 'checkout', payment_amount: 0 },
  ],
  'a booking refused': [
    () => checkout.analyticsBookAppointmentErrorEvent({ error: 'Taken', speciality: 'Cardiology' }),
    'book_appointment_error',
    { speciality: 'Cardiology', error: 'Taken' },
  ],
  'the same doctor again': [
    () =>
      checkout.analyticsRebookConsultation(
        'appointment detail',
        { Doctor_Name: 'Dr. Noor', Appointment_Mode: 'In-Person Consultation' },
        booked(),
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
      ...line,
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
      ...line,
    },
  ],
  'a payment of an instant consultation': [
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
    payment('insurance', 'failure', 90, ''),
  ],
  'a consultation paid by the patient': purchase(booked(text('paymentAmount', '150')), { value: 150 }),
  'a consultation paid with an insurer': purchase(insured('300', '50.5'), {
    value: 50.5,
    teleconsult_insurance_amount: 249.5,
    teleconsult_copay_amount: 50.5,
  }),
  'a consultation whose fee is open': purchase(insured('300', '-'), { teleconsult_insurance_amount: 300 }),
  'the details of a booking': [
    () =>
      appointments.analyticsCheckAppointmentsClickEvent(
        booked(text('bookingStatus', 'Confirmed'), text('appointmentMode', 'Online')),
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
      ...line,
      referrer_page: 'checkout',
      page_type: 'checkout page',
    },
  ],
  'the details of nothing': [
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
      ...line,
      referrer_page: 'checkout',
      page_type: 'checkout page',
    },
  ],
  'an appointment seen': [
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
  'a follow-up': [
    () =>
      appointments.analyticsBookFollowUpEvent({
        screen: 'video',
        appointment: booked(),
        consultation: summary,
        mode: 'In-Person',
        appointmentId: 'a1',
        isCDP: false,
      }),
    'book_follow_up_click',
    followUp,
  ],
  'a follow-up of a care programme': [
    () =>
      appointments.analyticsBookFollowUpEvent({
        screen: 'detail',
        appointment: booked(),
        consultation: summary,
        mode: 'In-Person',
        appointmentId: 'a1',
        isCDP: true,
      }),
    'book_follow_up_click',
    { ...followUp, screen_name: 'detail', cdp_covered: 'true', cdp_user_type: 'existing' },
  ],
  'an insurance card to add': [
    () => insurance.analyticsAddNewInsuramce({ screen_name: 'insurance_listing', type: null }),
    'add_insurance',
    { screen_name: 'insurance_listing', type: null },
  ],
  'an insurance card added': [
    () => insurance.analyticsAddNewInsuramceSucess({ insurance_provider: 'Daman', option: 'Emirates ID' }),
    'add_insurance_success',
    { option: 'Emirates ID', insurance_provider: 'Daman' },
  ],
  'an insurance card refused': [
    () => insurance.analyticsAddNewInsuramceError({ err_type: 'validation', error: 'Expired' }),
    'add_insurance_error',
    { error: 'Expired', err_type: 'validation' },
  ],
});

it('tells the advertising services of a payment only when it is for something', () => {
  const item = {
    item_id: 'Dr. Noor',
    item_name: 'Video',
    item_category: 'Cardiology',
    item_list_name: 'Marina',
  };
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
  const paid = [['add_payment_info_status', Object.entries(payment('self-pay', 'successful', 90))]];
  expect(pay([])).toEqual(paid);
  expect(recordedEvents('attribution').concat(recordedEvents('socialEvents'))).toEqual([]);
  expect(pay([item])).toEqual(paid);
  expect(recordedEvents('attribution')[0]!.given).toMatchObject([
    { callbackParameters: { Speciality: 'Cardiology', DoctorName: 'Dr. Noor', BookingMode: 'Video' } },
  ]);
  expect(Object.values(recordedEvents('socialEvents')[0]!.given[1] as object)).toEqual([
    'Cardiology',
    'Dr. Noor',
    'Video',
  ]);
});

it('reads doctor, hospital and payer out of a booking', () => {
  const read = (appointment?: ReturnType<typeof booked>) =>
    [getDoctorName, getHospitalName, getSpeciality, getPaymentMethod].map(of => of(appointment));
  expect(read(booked())).toEqual(['Dr. Noor', 'Marina', 'Cardiology', 'self-pay']);
  expect(read()).toEqual(['', '', '', 'pay via insurance']);
});

it('counts doctors in a list from one', () => {
  const indexes = getDoctorItemsArray([{ index: 0 }, { index: '' }]).map(({ index }) => index);
  expect([indexes, getDoctorItemsArray(null)]).toEqual([[1, ''], []]);
});
