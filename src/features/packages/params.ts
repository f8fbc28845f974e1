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

/** Where somebody has come from, as reports call it. */
interface From {
  referrerPage?: string;
  screenName?: string;
}

export interface PackageListParams extends From, Partial<ForPatient>, ScreenViewParams {
  /** Only those of one category; its name is the title. */
  isCategory?: boolean;
  categoryParam?: string;
  categoryName?: string;
  isFromViewAll?: boolean;
  /** Links have `referrerPage` here. */
  navigationParams?: { referrerPage?: string };
}

export interface PackageDetailsParams extends From, ForPatient, ScreenViewParams {
  packageId: string;
  /** The clinic on whose page the package was found. */
  facilityID?: string;
  facilityName?: string;
}

export interface ClinicListParams extends From, ForPatient, ScreenViewParams {
  packageDetail: ClinicPackageDetails;
  facilityID?: string;
  /** The same as `referrerPage`, for the report of the screen's view. */
  referrer_page?: string;
}

export interface PackageCheckoutParams extends From, CanChangePatient, ScreenViewParams {
  /** Whom it is for. */
  userId: string;
  /** A package that is booked already is only paid here, unless `isRebook` is set. */
  packageDetails: ClinicPackageDetails & Partial<BookedPackage>;
  clinicDetails?: Partial<PackageFacility>;
  /** The clinic that takes samples at home. */
  defaultHomeClinicID?: string;
  isRebook?: boolean;
}

/** What has become of a purchase. */
export interface PackageEndParams {
  bookingId: string;
  /** Whom it is for. */
  userId: string;
  paymentType: string;
  /** What was saved by paying in the application. */
  promotion?: number;
  end: PaymentResult['end'];
  /** The payment with a new card, which can be saved. */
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
  /** A category of the partner's, and its name. */
  id?: string;
  category?: string;
  /** What somebody has typed. */
  search?: string;
  /** The page before, for reports. */
  referrer_page?: string;
}

export interface PartnerPackageParams extends ForPatient, ScreenViewParams {
  id: string;
}

/** What was chosen before a guest signed in. */
export interface PartnerChoice {
  /** "clinic" or "home". */
  selectedOption?: string;
  selectedTimeSlot?: string;
  selectedGender?: string;
  selectedPayOption?: string;
  /** The id of the marked card. */
  selectedCard?: string;
}

export interface PartnerCheckoutParams extends ForPatient, CanChangePatient, ScreenViewParams {
  package: CareviaPackage;
  selectedClinic?: CareviaFacility;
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

/** The numbers of a payment: the payment service's, and that of whoever was paid. */
export interface PaidOrder {
  pgOrderId?: string;
  buOrderId?: string;
}

/** What has become of a booking at the partner's. */
export interface PartnerEndParams extends ForPatient, ScreenViewParams {
  bookingId: string;
  end?: PaymentResult['end'];
  /** The payment with a new card, which can be saved. */
  newCard?: PaymentOrder;
  /** A payment that a page outside this repository has taken. */
  savedCardResponse?: PaidOrder;
}
