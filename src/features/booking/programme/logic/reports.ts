import type { Appointment } from 'fhir/r4';
import { reportedFacilityType, getAvailableInMinutesValue } from '@/base/analytics/appointment';
import { analyticsInstantGPAddPaymentInfoEvent } from '@/base/analytics/events/consultationPayments';
import { analyticsPendingFees } from '@/base/analytics/events/doctorDetails';
import {
  analyticsProgrammeBooking,
  analyticsContinueClickedInstantGp,
  analyticsProgrammeInsurance,
} from '@/base/analytics/events/programme';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { BOOLEAN_TEXT, EXISTING, NEW } from '@/base/analytics/names/eventValues';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { fbAnalyticsInitiateCheckoutTeleConsultation } from '@/base/analytics/socialEvents';
import { getFacilityType } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { getLocalizedText } from '@/base/texts/text';
import { feeOf } from '../../checkout/logic/fee';
import type { CheckoutParams } from '../../checkout/logic/params';
import type { CheckoutVariant } from '../../checkout/logic/variants';
import type { InsuranceEntry } from '../../shared/choice';
import { consultingFee } from '../../shared/consultingFee';
import type { BookableVisit } from '../../shared/soonestVisit';
import type { ProgrammeParams } from './params';

/** The data of a consultation that its analytics events need. */
export interface ReportedConsultation {
  params: ProgrammeParams;
  visit?: BookableVisit;
  card?: InsuranceEntry;
  /** The answer with the price, or the booked appointment. */
  charges?: Appointment;
}

const { PAY_VIA_INSURANCE, INSTANT_BOOKING_TYPE } = GA_APPOINTMENTS;

const toReportedBoolean = (value?: boolean) => (value ? BOOLEAN_TEXT.TRUE : BOOLEAN_TEXT.FALSE);
const amountOf = (appointment?: Appointment) => (feeOf(appointment) ?? 0) / 100;
const userType = ({ newCDMUser }: ProgrammeParams) => (newCDMUser ? NEW : EXISTING);

function getInsuranceFields({ card, params }: ReportedConsultation) {
  const isProgrammeCard = getExtension(card?.resource.extension, 'isCDMInsurance');
  return {
    insurance_provider: card?.resource.policyHolder?.display ?? '',
    insurance_network: '',
    insurance_coverage: toReportedBoolean(getExtension(card?.resource.extension, 'isInsuranceCovered')),
    cdp_type: (isProgrammeCard && params.condition) || '',
  };
}

/** Reports that another insurance card was chosen. */
export const reportChoice = (consultation: ReportedConsultation) =>
  analyticsProgrammeInsurance({
    ...getInsuranceFields(consultation),
    cdp_covered: toReportedBoolean(getExtension(consultation.card?.resource.extension, 'isCDMInsurance')),
  });

/** Reports the answer with the price. The fee may still be missing. */
export function reportCharges({ card, visit }: ReportedConsultation, charges: Appointment) {
  if (feeOf(charges) === undefined) analyticsPendingFees(card?.resource.policyHolder?.display);
  // The answer doesn't contain the doctor's speciality.
  fbAnalyticsInitiateCheckoutTeleConsultation(
    visit?.doctor.primarySpeciality,
    getLocalizedText('GaTeleconsultation.AED'),
    consultingFee(charges),
  );
}

export const reportContinue = (consultation: ReportedConsultation) =>
  analyticsContinueClickedInstantGp({
    screen_name: GA_EVENT_SCREEN_NAMES.INSTANT_GP_CHECKOUT_STEP_1,
    page_type: GA_SCREEN_VIEW.CHECKOUT_PAGE,
    available_in_minutes: getAvailableInMinutesValue(consultation.visit?.slot.startTime),
    cdp_covered: BOOLEAN_TEXT.TRUE,
    doctor_name: consultation.visit?.doctor.fullName,
    speciality: consultation.visit?.doctor.primarySpeciality,
    referrer_page: consultation.params.referrerPage ?? '',
    cdp_user_type: userType(consultation.params),
    ...getInsuranceFields(consultation),
  });

function reportBooking(appointment: Appointment, method: string, params: ProgrammeParams & CheckoutParams) {
  const { defaultInsurance, doctorDetails, selectedClinic, selectedSlotResource } = params;
  analyticsProgrammeBooking({
    ...getInsuranceFields({ params, card: defaultInsurance ?? undefined }),
    start: selectedSlotResource.selectedResource.startTime,
    facility_name: selectedClinic?.facilityName,
    facility_type: reportedFacilityType(getFacilityType(appointment)),
    payment_type: method,
    payment_amount: amountOf(appointment),
    secure_points_earned: getExtension(appointment.extension, 'loyaltyPointsEarned'),
    doctor_name: doctorDetails.fullName,
    speciality: doctorDetails.primarySpeciality,
    cdp_user_type: userType(params),
    cdp_covered: getExtension(defaultInsurance?.resource.extension, 'isInsuranceCovered') ?? false,
    cdp_type: params.condition,
  });
}

const reportPayment = (appointment: Appointment, method: string, isPaid: boolean) =>
  analyticsInstantGPAddPaymentInfoEvent({
    key: method,
    method: PAY_VIA_INSURANCE,
    status: isPaid ? 'successful' : 'failure',
    screenName: isPaid ? GA_CHECKOUT.BOOKING_CONFIRMATION : GA_CHECKOUT.PAYMENT_FAILED,
    amount: amountOf(appointment),
    bookingType: INSTANT_BOOKING_TYPE,
  });

export const programmeReports: CheckoutVariant['reports'] = {
  booking: reportBooking,
  payment: reportPayment,
};
