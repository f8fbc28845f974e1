import type { Appointment } from 'fhir/r4';
import { reportedFacilityType } from '@/base/analytics/appointment';
import { clinicListForAdjustEvent, createAdjustEvent, eventKey } from '@/base/analytics/attribution';
import {
  analyticsBeginCheckout,
  analyticsBookAppointmentErrorEvent,
} from '@/base/analytics/events/consultationCheckout';
import {
  analyticsAppointmentModeChanged,
  analyticsChangeFacilityClick,
  analyticsContactCallCenter,
  analyticsDoctorDetails,
  analyticsDoctorDetailsTabsClick,
  analyticsLoginRegisterInitiation,
  analyticsPendingFees,
  analyticsSelectFacility,
  analyticsSlotSelection,
  analyticsViewMoreSlots,
} from '@/base/analytics/events/doctorDetails';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { FB_CONSTANT } from '@/base/analytics/names/eventValues';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { fbAnalyticsAddToCartDC } from '@/base/analytics/socialEvents';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import type { CmsDoctorAttributes, DoctorFacility } from '@/features/doctors/data/types';
import { doctorName, doctorNameWithoutSpace } from '@/features/doctors/shared/doctorName';
import { parseModes } from '@/features/doctors/shared/parseModes';
import type { SlotChoice } from '../shared/choice';
import { isVideo, type Mode } from '../shared/modes';

export interface ReportedVisit {
  doctor: CmsDoctorAttributes;
  clinic?: DoctorFacility;
  mode: Mode;
  /** The previous screen. */
  referrer?: string;
}

/** Converts "09:30 AM" to "09:30:00". Afternoon times get no 12 hours added, either. */
const reportedTime = (time?: string) => time && `${time.slice(0, 5)}:00`;

const pageOf = ({ doctor }: ReportedVisit) => ({
  screenName: [doctor.title, doctor.fullName].filter(Boolean).join(' '),
  name: doctorName(doctor),
  page_type: INITIATION_SOURCES.DOCTOR_DETAILS_PAGE,
  pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
});
const getReportedMode = ({ mode }: ReportedVisit) =>
  isVideo(mode) ? GA_APPOINTMENTS.APPT_VIDEO : GA_APPOINTMENTS.APPT_INPERSON;
const distanceOf = ({ clinic }: ReportedVisit) => `${clinic?.distanceInKM} kms`;
const getFacilityKind = ({ clinic }: ReportedVisit) => reportedFacilityType(clinic?.facilityType);

export function gaEventViewDoctorDetails(visit: ReportedVisit, firstDay?: string) {
  const { doctor, clinic, referrer } = visit;
  const { screenName, name } = pageOf(visit);
  const modes = parseModes(doctor.consultationType);
  analyticsDoctorDetails({
    screenName,
    pageId: doctor.id,
    speciality: doctor.primarySpeciality,
    doctor: name,
    referrer,
    inPerson: String(modes.some(mode => !isVideo(mode))),
    video: String(modes.some(isVideo)),
    slots: firstDay ?? GA_DOCTORS.NO_SLOTS_AVAILABLE,
    distance: distanceOf(visit),
    facility: clinic?.facilityName,
    facilityType: getFacilityKind(visit),
  });
}

/** Reports the choice of a time, or of a day without free times. */
export function gaEventSlotSelection(visit: ReportedVisit, date: string, slotCount = 0, time?: string) {
  const { doctor, clinic, referrer } = visit;
  const { screenName, name } = pageOf(visit);
  analyticsSlotSelection({
    screenName,
    pageId: doctor.id,
    referrer,
    speciality: doctor.primarySpeciality,
    mode: getReportedMode(visit),
    doctor: name,
    slots: slotCount || GA_DOCTORS.NO_SLOTS,
    date,
    time: reportedTime(time),
    facility: clinic?.facilityName,
    distance: distanceOf(visit),
    facilityType: getFacilityKind(visit),
  });
}

const clinicEvent = (report: typeof analyticsSelectFacility) => (visit: ReportedVisit) => {
  const { screenName, name } = pageOf(visit);
  report({
    screenName,
    pageId: visit.doctor.id,
    speciality: visit.doctor.primarySpeciality,
    mode: getReportedMode(visit),
    doctor: name,
    facility: visit.clinic?.facilityName,
    facilityType: getFacilityKind(visit),
  });
};
export const gaEventFacilityChangeClick = clinicEvent(analyticsChangeFacilityClick);
export const gaEventSelectFacility = clinicEvent(analyticsSelectFacility);

export function changeAppointmentModeGAEvent(visit: ReportedVisit, previousMode: Mode) {
  const { page_type, pellio_category } = pageOf(visit);
  const toReportedMode = (mode: Mode) =>
    isVideo(mode) ? GA_APPOINTMENTS.VIDEO_CONSULTATION : GA_APPOINTMENTS.IN_PERSON_CONSULTATION;
  analyticsAppointmentModeChanged({
    doctor_name: doctorNameWithoutSpace(visit.doctor),
    page_type,
    page_id: visit.doctor.id,
    pellio_category,
    appointment_mode: toReportedMode(visit.mode),
    default_appointment: toReportedMode(previousMode),
    facility_name: visit.clinic?.facilityName,
    facility_type: getFacilityKind(visit),
    speciality: visit.doctor.primarySpeciality,
  });
}

export const viewMoreSlotsGAEvent = (visit: ReportedVisit) =>
  analyticsViewMoreSlots({
    doctor_name: doctorNameWithoutSpace(visit.doctor),
    appointment_mode: visit.mode.GA_Event,
  });

export function gaEventCallCenterClick(visit: ReportedVisit) {
  const { name, page_type, pellio_category } = pageOf(visit);
  analyticsContactCallCenter({
    page_type,
    speciality: visit.doctor.primarySpeciality,
    appointment_mode: getReportedMode(visit),
    doctor_name: name,
    facility_name: visit.clinic?.facilityName,
    facility_type: getFacilityKind(visit),
    pellio_category,
  });
}

/** Reports the first choice of a time on the screen. */
export const reportFirstChoice = ({ doctor, mode }: ReportedVisit) =>
  fbAnalyticsAddToCartDC({
    nameBookingMode: isVideo(mode) ? FB_CONSTANT.VIDEO_CONSULTATION : FB_CONSTANT.IN_PERSON,
    nameSpeciality: doctor.primarySpeciality,
    currency: 'AED',
    value: 100,
  });

export function gaEventBeginCheckout(
  visit: ReportedVisit,
  choice: SlotChoice,
  appointment: Appointment,
  isInsured: boolean,
) {
  const { doctor, clinic } = visit;
  const { screenName, name } = pageOf(visit);
  analyticsBeginCheckout({
    screenName,
    pageId: doctor.id,
    facility: clinic?.facilityName,
    facilityType: getFacilityKind(visit),
    mode: getReportedMode(visit),
    time: reportedTime(choice.time),
    date: choice.date,
    speciality: doctor.primarySpeciality,
    doctor: name,
    doctorId: doctor.id,
    distance: distanceOf(visit),
    isInsured: String(isInsured),
  });
  if (getExtension(appointment.extension, 'paymentAmount') === '-') pendingFeesGAEvent(appointment);
}

/** Reports that a guest has chosen a time and now has to sign in. */
export function reportSignIn({ referrer }: ReportedVisit) {
  const initiationSource = INITIATION_SOURCES.DOCTOR_DETAILS_PAGE;
  store.dispatch(userPreferencesCreators.setGAInitiationSource({ initiationSource }));
  analyticsLoginRegisterInitiation({
    screenName: GA_EVENT_PAGE_TYPE.BOOK_APPOINTMENTS,
    referrerPage: referrer,
  });
}

export function pendingFeesGAEvent({ extension }: Appointment) {
  const isPaidByInsurance = getExtension(extension, 'payerType') === PAYER_TYPE.INSURANCE.key;
  analyticsPendingFees(isPaidByInsurance ? getExtension(extension, 'insuranceName') : undefined);
}

/** Where a booking was refused, as reports name it: the screen, and the kind of booking. */
export interface RefusalSource {
  screen_name: string;
  booking_type: string;
}

/** For moved appointments and follow-ups. */
export const followUpSource: RefusalSource = {
  screen_name: GA_BOOK_APPOINTMENT.FOLLOWUP_APPOINTMENT,
  booking_type: 'Standard Booking',
};

const doctorPageSource: RefusalSource = {
  screen_name: GA_EVENT_PAGE_TYPE.BOOK_APPOINTMENTS,
  booking_type: 'Standard Booking',
};

export const reportRefusedBooking = (
  { doctor, clinic }: Pick<ReportedVisit, 'doctor' | 'clinic'>,
  error?: string,
  source = doctorPageSource,
) =>
  analyticsBookAppointmentErrorEvent({
    speciality: doctor.primarySpeciality,
    doctor_name: doctor.fullName,
    facility_type: clinic?.clinicType,
    facility_id: clinic?.facilityId,
    hospital_name: clinic?.facilityName,
    ...source,
    error,
  });

/** Reports that a section about the doctor was opened or closed. */
export function gaEventInfoTabClick(visit: ReportedVisit, title: string) {
  analyticsDoctorDetailsTabsClick(pageOf(visit).screenName, visit.doctor.id, title);
}

/** Reports a follow-up to the advertising services, but only for certain clinics. */
export function reportFollowUp({ clinic, mode }: Pick<ReportedVisit, 'clinic' | 'mode'>) {
  const key = isVideo(mode) ? eventKey.FOLLOWUP_TELECONSILT : eventKey.FOLLOWUP_INPERSON;
  for (const name of clinicListForAdjustEvent)
    if (name === clinic?.facilityName) void createAdjustEvent(key, {});
}
