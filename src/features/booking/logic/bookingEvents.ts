import { clinicListForAdjustEvent, createAdjustEvent, eventKey } from '@/base/analytics/attribution';
import { facilityKind } from '@/base/analytics/appointment';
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
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import type { Appointment } from 'fhir/r4';
import type { CmsDoctorAttributes, DoctorFacility } from '@/features/doctors/data/types';
import type { SlotChoice } from '../shared/choice';
import { getExtension } from '@/base/helpers/fhir';
import { doctorName, doctorNameInOne } from '@/features/doctors/shared/doctorName';
import { isVideo, offeredModes, type Mode } from '../shared/modes';

export interface About {
  doctor: CmsDoctorAttributes;
  clinic?: DoctorFacility;
  mode: Mode;
  /** The previous screen. */
  referrer?: string;
}

/** "09:30 AM" is reported as "09:30:00", in the afternoon too. */
const reportedTime = (time?: string) => time && `${time.slice(0, 5)}:00`;

const pageOf = ({ doctor }: About) => ({
  screenName: [doctor.title, doctor.fullName].filter(Boolean).join(' '),
  name: doctorName(doctor),
  page_type: INITIATION_SOURCES.DOCTOR_DETAILS_PAGE,
  pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
});
const modeOf = ({ mode }: About) =>
  isVideo(mode) ? GA_APPOINTMENTS.APPT_VIDEO : GA_APPOINTMENTS.APPT_INPERSON;
const distanceOf = ({ clinic }: About) => `${clinic?.distanceInKM} kms`;
const kindOf = ({ clinic }: About) => facilityKind(clinic?.facilityType);

export function gaEventViewDoctorDetails(about: About, firstDay?: string) {
  const { doctor, clinic, referrer } = about;
  const { screenName, name } = pageOf(about);
  const modes = offeredModes(doctor.consultationType);
  analyticsDoctorDetails({
    screenName,
    pageId: doctor.id,
    speciality: doctor.primarySpeciality,
    doctor: name,
    referrer,
    inPerson: String(modes.some(mode => !isVideo(mode))),
    video: String(modes.some(isVideo)),
    slots: firstDay ?? GA_DOCTORS.NO_SLOTS_AVAILABLE,
    distance: distanceOf(about),
    facility: clinic?.facilityName,
    facilityType: kindOf(about),
  });
}

/** Reports the choice of a time, or of a day without free times. */
export function gaEventSlotSelection(about: About, date: string, slotCount = 0, time?: string) {
  const { doctor, clinic, referrer } = about;
  const { screenName, name } = pageOf(about);
  analyticsSlotSelection({
    screenName,
    pageId: doctor.id,
    referrer,
    speciality: doctor.primarySpeciality,
    mode: modeOf(about),
    doctor: name,
    slots: slotCount || GA_DOCTORS.NO_SLOTS,
    date,
    time: reportedTime(time),
    facility: clinic?.facilityName,
    distance: distanceOf(about),
    facilityType: kindOf(about),
  });
}

const clinicEvent = (send: typeof analyticsSelectFacility) => (about: About) => {
  const { screenName, name } = pageOf(about);
  send({
    screenName,
    pageId: about.doctor.id,
    speciality: about.doctor.primarySpeciality,
    mode: modeOf(about),
    doctor: name,
    facility: about.clinic?.facilityName,
    facilityType: kindOf(about),
  });
};
export const gaEventFacilityChangeClick = clinicEvent(analyticsChangeFacilityClick);
export const gaEventSelectFacility = clinicEvent(analyticsSelectFacility);

export function changeAppointmentModeGAEvent(about: About, before: Mode) {
  const { page_type, pellio_category } = pageOf(about);
  const reported = (mode: Mode) =>
    isVideo(mode) ? GA_APPOINTMENTS.VIDEO_CONSULTATION : GA_APPOINTMENTS.IN_PERSON_CONSULTATION;
  analyticsAppointmentModeChanged({
    doctor_name: doctorNameInOne(about.doctor),
    page_type,
    page_id: about.doctor.id,
    pellio_category,
    appointment_mode: reported(about.mode),
    default_appointment: reported(before),
    facility_name: about.clinic?.facilityName,
    facility_type: kindOf(about),
    speciality: about.doctor.primarySpeciality,
  });
}

export const viewMoreSlotsGAEvent = (about: About) =>
  analyticsViewMoreSlots({
    doctor_name: doctorNameInOne(about.doctor),
    appointment_mode: about.mode.GA_Event,
  });

export function gaEventCallCenterClick(about: About) {
  const { name, page_type, pellio_category } = pageOf(about);
  analyticsContactCallCenter({
    page_type,
    speciality: about.doctor.primarySpeciality,
    appointment_mode: modeOf(about),
    doctor_name: name,
    facility_name: about.clinic?.facilityName,
    facility_type: kindOf(about),
    pellio_category,
  });
}

/** Reports the first choice of a time on the screen. */
export const bookingHasBegun = ({ doctor, mode }: About) =>
  fbAnalyticsAddToCartDC({
    nameBookingMode: isVideo(mode) ? FB_CONSTANT.VIDEO_CONSULTATION : FB_CONSTANT.IN_PERSON,
    nameSpeciality: doctor.primarySpeciality,
    currency: 'AED',
    value: 100,
  });

export function gaEventBeginCheckout(
  about: About,
  chosen: SlotChoice,
  appointment: Appointment,
  isInsured: boolean,
) {
  const { doctor, clinic } = about;
  const { screenName, name } = pageOf(about);
  analyticsBeginCheckout({
    screenName,
    pageId: doctor.id,
    facility: clinic?.facilityName,
    facilityType: kindOf(about),
    mode: modeOf(about),
    time: reportedTime(chosen.time),
    date: chosen.date,
    speciality: doctor.primarySpeciality,
    doctor: name,
    doctorId: doctor.id,
    distance: distanceOf(about),
    isInsured: String(isInsured),
  });
  if (getExtension(appointment.extension, 'paymentAmount') === '-') pendingFeesGAEvent(appointment);
}

/** Reports that a guest has chosen a time and has to sign in. */
export function signInHasBegun({ referrer }: About) {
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

/** Names in reports: the screen on which a booking was refused, and its kind. */
export interface RefusedAt {
  screen_name: string;
  booking_type: string;
}

/** For appointments that are moved, and for follow-ups. */
export const atFollowUp: RefusedAt = {
  screen_name: GA_BOOK_APPOINTMENT.FOLLOWUP_APPOINTMENT,
  booking_type: 'Standard Booking',
};

const atDoctor: RefusedAt = {
  screen_name: GA_EVENT_PAGE_TYPE.BOOK_APPOINTMENTS,
  booking_type: 'Standard Booking',
};

export const bookingIsRefused = (
  { doctor, clinic }: Pick<About, 'doctor' | 'clinic'>,
  error?: string,
  refusedAt = atDoctor,
) =>
  analyticsBookAppointmentErrorEvent({
    speciality: doctor.primarySpeciality,
    doctor_name: doctor.fullName,
    facility_type: clinic?.clinicType,
    facility_id: clinic?.facilityId,
    hospital_name: clinic?.facilityName,
    ...refusedAt,
    error,
  });

/** Reports that a section about the doctor was opened or closed. */
export function gaEventInfoTabClick(about: About, title: string) {
  analyticsDoctorDetailsTabsClick(pageOf(about).screenName, about.doctor.id, title);
}

/** Tells the advertising services of a follow-up, but only for these clinics. */
export function followUpHasBegun({ clinic, mode }: Pick<About, 'clinic' | 'mode'>) {
  const key = isVideo(mode) ? eventKey.FOLLOWUP_TELECONSILT : eventKey.FOLLOWUP_INPERSON;
  for (const name of clinicListForAdjustEvent)
    if (name === clinic?.facilityName) void createAdjustEvent(key, {});
}
