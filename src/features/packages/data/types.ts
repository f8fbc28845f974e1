import type { PaymentOrder } from '@/features/payment/data/payments';
import type { SavedAddress } from '@/features/places/data/addressDetails';

/** One of our own health packages, as lists have it. */
export interface ClinicPackage {
  packageId: string;
  name?: string;
  imageMobile?: string;
  /** The number of examinations. */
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

/** The package to buy, or the booking to pay. */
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

/** A bought package, as the list of bought packages has it. */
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
  bookedAt?: string;
  facilityId?: string;
  facilityName?: string;
  facilityContact?: string;
  facilityLatLong?: string;
  /** The address where samples are taken at home. */
  patientAddressId?: string;
  /** The buyer pays at the clinic. */
  payAtClinic?: boolean;
  /** What the buyer has paid, or agreed to pay. */
  patientPayableAmount?: number;
  /** The currency code of `patientPayableAmount`. */
  currency?: string;
}

export interface BookedPackageDetails {
  packageDetail?: BookedPackage;
  facilityName?: string;
  isHomeSampleCollectionAllowed?: boolean;
  isPellioExclusive?: boolean;
  assistanceMessageNative?: string;
  /** The address where samples are taken at home. */
  patientAddress?: SavedAddress;
}

/** A free time for a visit at home. The times look like "08:00 AM". */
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
  /** Latitude and longitude, separated by a comma. */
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
  /** The price if the buyer pays in the app. */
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
  /** In lists, the images are plain URLs. */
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
  /** The currency code of `cost_price`. */
  currency?: string;
  /** The address of a visit at home. */
  address?: string;
  service_available_at?: string;
  service_details?: { id?: string; name?: string; category?: string };
  facility?: CareviaFacility;
}
