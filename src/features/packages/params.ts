import type { Reported } from '@/base/navigation/routes';
import type { PaymentOrder } from '@/features/payment/data/payments';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import type { BookedPackage, ClinicPackageDetails, PackageFacility } from './data/types';

/** Where somebody has come from, as reports call it. */
interface From {
  referrerPage?: string;
  screenName?: string;
}

export interface PackageListParams extends From, Reported {
  /** Only those of one category; its name is the title. */
  isCategory?: boolean;
  categoryParam?: string;
  categoryName?: string;
  isFromViewAll?: boolean;
  /** A link hands the same over once more. */
  navigationParams?: { referrerPage?: string };
}

export interface PackageDetailsParams extends From, Reported {
  packageId: string;
  /** The house at which somebody has found it. */
  facilityID?: string;
  facilityName?: string;
}

export interface ClinicListParams extends From, Reported {
  packageDetail: ClinicPackageDetails;
  facilityID?: string;
}

export interface PackageCheckoutParams extends From, Reported {
  /** Whom it is for. */
  userId: string;
  /** One that is booked already is only paid, unless it is bought again. */
  packageDetails: ClinicPackageDetails & Partial<BookedPackage>;
  clinicDetails?: Partial<PackageFacility>;
  /** Who takes the samples that are taken at home. */
  defaultHomeClinicID?: string;
  isRebook?: boolean;
}

/** What has become of a purchase. */
export interface PackageEndParams {
  bookingId: string;
  /** Whom it is for. */
  userId: string;
  paymentType: string;
  end: PaymentEnd['end'];
  /** A card that has just paid, and can be kept. */
  newCard?: PaymentOrder;
}

export interface MyPackagesParams extends Reported {
  isFromBookings?: boolean;
  isFromQuickLink?: boolean;
}

export interface MyPackageDetailsParams extends Reported {
  bookingId: string;
  userId: string;
  referrerPage?: string;
}
