import type { Appointment, Patient } from 'fhir/r4';
import type { InsuranceEntry, SlotChoice, SlotItem } from '../../shared/choice';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';

export interface ChosenClinic {
  id?: string;
  facilityId?: string;
  facilityName?: string;
  name?: string;
  clinicType?: string;
}

/** Who books what with whom, as the screens from the choice of a time to the confirmation hand it on. */
export interface BookingParams {
  selectedSlotResource: SlotItem;
  selectedData: SlotChoice;
  selectedProfile: { resource: Patient };
  doctorDetails: CmsDoctorAttributes;
  nameInitials?: string;
  /** Where the medicines of the visit are to be brought, if anywhere. */
  rxDeliveryAddressId?: string;
}

/** A step that comes before, and stays below: it has found the doctor and asked the price. */
export interface StepBefore {
  /** What was booked on an earlier visit to this step. */
  held?: Appointment;
  /** An appointment stands from now on, or no longer. */
  hold: (appointment?: Appointment) => void;
  /** Nothing was booked: it is taken up there. Without an error the time was taken by somebody else. */
  refuse: (method: string, error?: unknown) => void;
  /** An identity document has expired. Once there is a new one, the price is asked again. */
  updateIdentity: () => void;
}

/** An appointment that is bought, with what the screens after the checkout need to know of it. */
export interface Visit {
  appointment: Appointment;
  booking: BookingParams;
  /** The patient is seen now, or not at all. */
  isAtOnce?: boolean;
}

/** What a checkout opens with. */
export interface CheckoutParams extends BookingParams {
  /** The answer to the question for the price. */
  appointmentData: Appointment;
  /** A follow-up hands over the bare text. */
  selectedConsultationType: { value: string } | string;
  selectedClinic?: ChosenClinic;
  displaySelectedClinic?: ChosenClinic;
  speciality?: string;
  allInsurance?: InsuranceEntry[];
  defaultInsurance?: InsuranceEntry | null;
  payerType?: string;
  /** Whether the default card pays for this visit. */
  isDefaultInsuranceConvered?: boolean;
  /** Insurances pay for the doctor's speciality. */
  isThisSpecialityAllowed?: boolean;
  isReferralSelected?: boolean;
  idExpired?: boolean;
  strWarningMessage?: string;
  /** Why the hospital doesn't see this patient yet. */
  profileMessage?: string;
  stepBefore?: StepBefore;
  /** A guest's booking, taken up after the sign-in. */
  isRefreshScreen?: boolean;
  viaCachedAppointmentJourney?: boolean;
  /** The visit begins as soon as the doctor is free. */
  isInstantGP?: boolean;
  isFollowUp?: boolean;
  followupDate?: string;
  /** What the screen before hands over beside, for reports. */
  [field: string]: unknown;
}

/** How a booking has ended, for the screen that shows it. */
export interface ConfirmationParams extends Partial<BookingParams> {
  isNormalBookingFlow?: boolean;
  appointmentData?: Appointment;
  isPaymentComplete?: boolean;
  isPaymentFailed?: boolean;
  /** The bank is still looking at the payment. */
  isPaymentOpen?: boolean;
  /** The application couldn't learn how the payment ended. */
  isPaymentUnknown?: boolean;
  /** The appointment was cancelled, and its money given back. */
  appointmentIsRefunded?: boolean;
  /** It was called off, and its money couldn't be asked back yet. */
  isMoneyDue?: boolean;
  isFromReschedule?: boolean;
  /** The key of the way to pay. */
  paymentType?: string;
  /** Some openers hand all of this over once more inside. */
  params?: ConfirmationParams;
  [field: string]: unknown;
}

/** A paid appointment whose time somebody else has. */
export interface ExpiredSlotParams extends BookingParams {
  appointmentData: Appointment;
  paymentType?: string;
}
