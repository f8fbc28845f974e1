import type { PaymentOrder } from '@/features/payment/data/payments';
import type { SavedAddress } from '@/features/places/data/addressDetails';

/** A health package of our own, as lists have it. */
export interface ClinicPackage {
  packageId: string;
  name?: string;
  imageMobile?: string;
  /** How many examinations it has. */
  packageContentSize?: number;
  netPrice?: number;
  savedAmount?: number;
  packageExpiryDate?: string;
  isPellioExclusive?: boolean;
  isHomeSampleCollectionAllowed?: boolean;
  /** "Tavrin" for packages of the hospitals. */
  hisSystemName?: string;
  /** Whether it is still sold. */
  isActive?: boolean;
  securePoints?: number;
  speciality?: string;
}

export interface ClinicPackageDetails extends ClinicPackage {
  packageContents?: { services: string }[];
  packageInstruction?: { termsAndConditionsText: string }[];
}

/** A clinic or hospital that offers a package. */
export interface PackageFacility {
  id: string;
  facilityId: string;
  name?: string;
  /** A text with its unit, ready to be shown. */
  distance?: string;
  facilityImageMobile?: string[];
  latLong?: string;
  contact?: string;
}

/** What somebody wants to buy, or the booking that is to be paid. */
export interface PackageOrder {
  packageId: string;
  facilityId?: string;
  patientId: string;
  payAtClinic: boolean;
  paymentModel?: object;
  packageBookingId?: string;
  patientAddressId?: string;
}

export interface OrderedPackage {
  packageBookingId: string;
  bookingStatus?: string;
  patientPayableAmount?: number;
  clinicDetails?: { id?: string; name?: string };
  patientDetails?: { id?: string };
  /** Missing when the package is paid at the clinic. */
  paymentGatewayDetails?: PaymentOrder;
}

/** A package that somebody has bought, in the list of them. */
export interface BookedPackageSummary {
  packageId: string;
  bookingId: string;
  name?: string;
  imageMobile?: string;
  packageContentSize?: number;
  isHomeSampleCollectionAllowed?: boolean;
  facilityName?: string;
}

export interface BookedPackage extends ClinicPackage {
  bookingId: string;
  referenceNumber?: string;
  /** "RESERVED", "CONFIRMED" or "CANCELLED". */
  bookingStatus?: string;
  /** When it was booked. */
  bookedAt?: string;
  facilityId?: string;
  facilityName?: string;
  facilityContact?: string;
  facilityLatLong?: string;
  /** Where samples are taken at home. */
  patientAddressId?: string;
  /** Its buyer pays when they come. */
  payAtClinic?: boolean;
  /** What they have paid, or agreed to pay. */
  patientPayableAmount?: number;
  /** The code of the money in which that is. */
  currency?: string;
}

export interface BookedPackageDetails {
  packageDetail?: BookedPackage;
  facilityName?: string;
  isHomeSampleCollectionAllowed?: boolean;
  isPellioExclusive?: boolean;
  assistanceMessageNative?: string;
  /** Where somebody comes to take samples. */
  patientAddress?: SavedAddress;
}

/** A free time for a visit at home. Times are written as "08:00 AM". */
export interface Slot {
  id: string;
  date: string;
  start_time: string;
  end_time: string;
}

/** A facility of the partner. The one with `facility_type` "homecare" visits people at home. */
export interface CareviaFacility {
  id: string;
  name?: string;
  facility_type?: string;
  image?: string;
  /** A text with its unit, ready to be shown. */
  distance?: string;
  address?: string;
  /** Latitude and longitude with a comma between them. */
  location?: string;
  slots?: Slot[];
}

export interface CareviaPackage {
  id: string;
  name?: string;
  category?: string;
  price?: number;
  base_price?: number;
  currency?: string;
  /** What it costs when it is paid in the application. */
  discount_price?: number;
  discount_amount?: number;
  discount?: number;
  /** "clinic", "home" or "both". */
  service_available_at?: string;
  /** In minutes. */
  duration?: number;
  secure_points?: number;
  sub_services?: { name?: string }[];
  facilities?: CareviaFacility[];
  /** Lists have plain addresses. */
  images?: (string | { url?: string })[];
}

export interface CareviaOrder {
  package_book_information: {
    user_id: string;
    /** The patient, if that isn't the account holder. */
    patient_id?: string;
    address_type: string | null;
    address?: string;
    required_gender: string | null;
    slot_id: string | null;
  };
  payment_info: {
    paymentMode?: string | null;
    card_id: string | null;
    [field: string]: unknown;
  };
}

export interface PackageAppointment {
  id: string | number;
  booking_id?: string | number;
  date?: string;
  start_time?: string;
  end_time?: string;
  status?: string;
  created_at?: string;
  payment_mode?: string;
  cost_price?: number;
  /** The code of the money in which that is. */
  currency?: string;
  /** Where somebody comes to. */
  address?: string;
  service_available_at?: string;
  service_details?: { id?: string; name?: string; category?: string };
  facility?: CareviaFacility;
}
