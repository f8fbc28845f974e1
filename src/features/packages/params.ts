import type { CanChangePatient, ForPatient, ScreenViewParams } from '@/base/navigation/routes';
import type { PaymentOrder } from '@/features/payment/data/payments';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type {
  BookedPackage,
  CareviaFacility,
  CareviaPackage,
  ClinicPackageDetails,
  PackageAppointment,
  PackageFacility,
} from './data/types';

/** The previous screen, with its names in reports. */
interface ReferrerParams {
  referrerPage?: string;
  screenName?: string;
}

export interface PackageListParams extends ReferrerParams, Partial<ForPatient>, ScreenViewParams {
  /** Shows only the packages of one category. The name of the category is the title. */
  isCategory?: boolean;
  categoryParam?: string;
  categoryName?: string;
  isFromViewAll?: boolean;
  /** Links have `referrerPage` here. */
  navigationParams?: { referrerPage?: string };
}

export interface PackageDetailsParams extends ReferrerParams, ForPatient, ScreenViewParams {
  packageId: string;
  /** The clinic on whose page the package was found. */
  facilityID?: string;
  facilityName?: string;
}

export interface ClinicListParams extends ReferrerParams, ForPatient, ScreenViewParams {
  packageDetail: ClinicPackageDetails;
  facilityID?: string;
  /** The same as `referrerPage`, for the report of the screen's view. */
  referrer_page?: string;
}

export interface PackageCheckoutParams extends ReferrerParams, CanChangePatient, ScreenViewParams {
  /** The patient. */
  userId: string;
  /** If the package is already booked, the checkout only takes the payment, unless `isRebook` is set. */
  packageDetails: ClinicPackageDetails & Partial<BookedPackage>;
  clinicDetails?: Partial<PackageFacility>;
  /** The clinic that takes samples at home. */
  defaultHomeClinicID?: string;
  isRebook?: boolean;
}

/** The result of a purchase. */
export interface PackageConfirmationParams {
  bookingId: string;
  /** The patient. */
  userId: string;
  paymentType: string;
  /** How much the buyer saved by paying in the app. */
  promotion?: number;
  end: PaymentResult['end'];
  /** The payment with a new card, which the buyer can save. */
  newCard?: PaymentOrder;
}

export interface MyPackagesParams extends ScreenViewParams {
  isFromBookings?: boolean;
  isFromQuickLink?: boolean;
}

export interface MyPackageDetailsParams extends ScreenViewParams {
  bookingId: string;
  userId: string;
  referrerPage?: string;
}

export interface PackageListingParams extends ScreenViewParams {
  /** The id of one of the partner's categories, and its name. */
  id?: string;
  category?: string;
  /** The search text. */
  search?: string;
  /** The previous screen, for reports. */
  referrer_page?: string;
}

export interface PartnerPackageParams extends ForPatient, ScreenViewParams {
  id: string;
}

/** What a guest has chosen before signing in. */
export interface PartnerChoice {
  /** "clinic" or "home". */
  selectedOption?: string;
  selectedTimeSlot?: string;
  selectedGender?: string;
  selectedPayOption?: string;
  /** The id of the selected card. */
  selectedCard?: string;
}

export interface PartnerCheckoutParams extends ForPatient, CanChangePatient, ScreenViewParams {
  package: CareviaPackage;
  selectedClinic?: CareviaFacility;
  /** Tells the previous screen which clinic was chosen. */
  onClinic?: (clinic?: CareviaFacility) => void;
  payloadWithFilledValues?: PartnerChoice;
  isFromLoginFlow?: boolean;
  /** A booking that still has to be paid. */
  booked?: PackageAppointment;
}

export interface ClinicSelectionParams extends ScreenViewParams {
  clinics: readonly CareviaFacility[];
  selectedClinic?: CareviaFacility;
  setSelectedClinic?: (clinic?: CareviaFacility) => void;
  pageDetail?: CareviaPackage;
}

/** The ids of a payment: at the payment service, and at the business that was paid. */
export interface PaymentOrderIds {
  pgOrderId?: string;
  buOrderId?: string;
}

/** The result of a booking at the partner. */
export interface PartnerConfirmationParams extends ForPatient, ScreenViewParams {
  bookingId: string;
  end?: PaymentResult['end'];
  /** The payment with a new card, which the buyer can save. */
  newCard?: PaymentOrder;
  /** A payment that a page outside this repository has taken. */
  savedCardResponse?: PaymentOrderIds;
}
