import type { Appointment, Patient } from 'fhir/r4';
import type { CanChangePatient } from '@/base/navigation/routes';
import type { InsuranceEntry, SlotChoice, SlotItem } from '../../shared/choice';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import type { PaymentOrder } from '@/features/payment/data/payments';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';

export interface ChosenClinic {
  id?: string;
  facilityId?: string;
  facilityName?: string;
  name?: string;
  clinicType?: string;
}

/** The data of a booking, which all screens from the choice of a time to the confirmation pass on. */
export interface BookingParams {
  selectedSlotResource: SlotItem;
  selectedData: SlotChoice;
  selectedProfile: { resource: Patient };
  doctorDetails: CmsDoctorAttributes;
  nameInitials?: string;
  /** The address for the medicines, if they are delivered. */
  rxDeliveryAddressId?: string;
}

/**
 * The previous step of a checkout in two steps. It stays open below, and has found the doctor and asked for the price.
 */
export interface StepBefore {
  /** The appointment that an earlier visit to this step has booked. */
  held?: Appointment;
  /** Called with the appointment once it is booked, and without one when it is lost. */
  hold: (appointment?: Appointment) => void;
  /**
   * Called when the booking has failed, to return to the previous step. Without an error the time was taken by somebody
   * else.
   */
  refuse: (method: string, error?: unknown) => void;
  /** Called with a visit that is booked and not paid, as `useStanding` says. */
  stands: (appointment?: Appointment) => void;
  /** Opens the renewal of an expired identity document. Afterwards the price is asked for again. */
  updateIdentity: () => void;
}

/** An appointment as a thing to pay for, with the data for the screens after the checkout. */
export interface VisitOrder {
  appointment: Appointment;
  booking: BookingParams;
  /** An instant visit. If it isn't paid, it is cancelled. */
  isAtOnce?: boolean;
}

/** The parameters of a checkout. */
export interface CheckoutParams extends BookingParams, CanChangePatient {
  /** The server's answer with the price. */
  appointmentData: Appointment;
  /** A follow-up passes only the text. */
  selectedConsultationType: { value: string } | string;
  selectedClinic?: ChosenClinic;
  displaySelectedClinic?: ChosenClinic;
  speciality?: string;
  allInsurance?: InsuranceEntry[];
  defaultInsurance?: InsuranceEntry | null;
  payerType?: string;
  /** Whether the default insurance card pays for this visit. */
  isDefaultInsuranceConvered?: boolean;
  /** Whether insurances pay for the doctor's speciality at all. */
  isThisSpecialityAllowed?: boolean;
  isReferralSelected?: boolean;
  idExpired?: boolean;
  strWarningMessage?: string;
  /** The hospital's reason why this patient can't be seen yet. */
  profileMessage?: string;
  stepBefore?: StepBefore;
  /** The booking of a guest, resumed after the sign-in. */
  isRefreshScreen?: boolean;
  /** The page before reads its times again. Ours do so by themselves. */
  refreshScreen?: () => void;
  viaCachedAppointmentJourney?: boolean;
  /** An instant visit, which begins as soon as the doctor is free. */
  isInstantGP?: boolean;
  isFollowUp?: boolean;
  followupDate?: string;
  /** Further fields from the previous screen, for reports. */
  [field: string]: unknown;
}

/** The result of a booking, for the confirmation. */
export interface ConfirmationParams extends Partial<BookingParams> {
  /** Without an appointment, the confirmation shows the one that was last booked or moved. */
  appointmentData?: Appointment;
  /** How the payment ended. Undefined if there was none. */
  end?: PaymentResult['end'];
  /** The payment with a new card, which can be saved. */
  newCard?: PaymentOrder;
  isFromReschedule?: boolean;
}

/** A paid appointment whose time was taken by somebody else. */
export interface ExpiredSlotParams extends BookingParams {
  appointmentData: Appointment;
  /** Pages outside this repository say it here. Otherwise the appointment does. */
  isInstantGP?: boolean;
  paymentType?: string;
  /** The payment's reference, from pages outside this repository that have taken the money themselves. */
  orderRef?: string;
}
