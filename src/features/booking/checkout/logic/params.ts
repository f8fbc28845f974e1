import type { Appointment, Patient } from 'fhir/r4';
import type { CanChangePatient } from '@/base/navigation/routes';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import type { PaymentOrder } from '@/features/payment/data/payments';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { InsuranceEntry, SlotChoice, SlotItem } from '../../shared/choice';

export interface ChosenClinic {
  id?: string;
  facilityId?: string;
  facilityName?: string;
  name?: string;
  clinicType?: string;
}

/** The data of a booking that every screen passes on, from the choice of a time to the confirmation. */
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
 * The first step of a checkout with two steps. Its screen stays open below the second one. It has already found the
 * doctor and requested the price.
 */
export interface PreviousStep {
  /** The appointment, if the user has already booked it in the second step and then returned to the first. */
  bookedAppointment?: Appointment;
  /** Call this with the appointment once it is booked, and without one when it is lost. */
  setBookedAppointment: (appointment?: Appointment) => void;
  /**
   * Call this when the booking has failed, to return to the first step. If `error` is missing, somebody else has booked
   * the time.
   */
  handleFailure: (method: string, error?: unknown) => void;
  /** Call this with a visit that is booked but not paid, as `useUnpaidBookingNotice` explains. */
  setUnpaidVisit: (appointment?: Appointment) => void;
  /** Opens the form that renews an expired identity document. Afterwards the price is requested again. */
  updateIdentity: () => void;
}

/** The order that the payment engine handles: an appointment, with the data for the screens after the checkout. */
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
  /** For a follow-up, only the value. */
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
  previousStep?: PreviousStep;
  /** The booking of a guest, resumed after the sign-in. */
  isRefreshScreen?: boolean;
  /** Makes the previous screen read its times again. Our own screens do this by themselves. */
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

/** A paid appointment whose time somebody else has booked. */
export interface ExpiredSlotParams extends BookingParams {
  appointmentData: Appointment;
  /** Pages outside this repository pass this. If it is missing, the appointment says it. */
  isInstantGP?: boolean;
  paymentType?: string;
  /** The payment's reference, passed by outside pages that have already charged the buyer. */
  orderRef?: string;
}
