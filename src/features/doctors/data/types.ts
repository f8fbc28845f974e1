import type { Facet } from '@/components/filters/facets';
/** One of a doctor's clinics, in a list of doctors. */
export interface DoctorClinic {
  id: string;
  qmxId: string;
  name?: string;
  clinicType?: string;
  distanceInKm?: number;
  /** The next free time there, by video and in person. */
  onlineSlot?: Pick<NextSlot, 'startTime'>;
  offlineSlot?: Pick<NextSlot, 'startTime'>;
}

/** A doctor in a list. */
export interface DoctorItem {
  id: string;
  name: string;
  specialization?: string;
  imageUrl?: string;
  languages?: string[];
  /** The same languages, in the language of the app. */
  displayLanguages?: string[];
  isFavorite?: boolean;
  doctorTenureLabel?: string;
  consultation?: ('online' | 'offline')[];
  /** Names of the doctor's clinics. */
  facility?: string[];
  facilityDetails?: DoctorClinic[];
}

/** A free time, with the id by which it is booked. */
export interface NextSlot {
  slotId: string;
  /** With the offset from UTC. */
  startTime: string;
  endTime: string;
}

/** A clinic at which a doctor's next time can be booked from the list. */
export interface BookableClinic
  extends
    Pick<DoctorClinic, 'id' | 'name' | 'distanceInKm'>,
    Pick<DoctorFacility, 'facilityLat' | 'facilityLong' | 'contact'> {
  facilityType?: string;
  /** Missing in the list of doctors who are available now. */
  facilityRegistrationNumber?: string;
  facilityHisId: string;
  hisSystemId: string;
  /** The doctor's id in that clinic's hospital system. */
  doctorHisId: string;
  onlineSlot?: NextSlot;
  offlineSlot?: NextSlot;
}

/** A doctor in a list from which the next free time can be booked directly. */
export interface BookableDoctor extends Omit<DoctorItem, 'facilityDetails' | 'imageUrl'> {
  profileImageWeb?: string;
  availableOnlineSlot?: NextSlot;
  facilityDetails?: BookableClinic[];
}

/** One of a doctor's clinics, on the doctor's own page. */
export interface DoctorFacility {
  qmxId: string;
  /** The registration number, by which free times and insurances identify the clinic. */
  facilityId: string;
  hisId: string;
  hisSystem: string;
  /** The doctor's id in that clinic's hospital system. */
  doctorHisId: string;
  facilityName: string;
  facilityType?: string;
  /** In the language of the app. */
  clinicType?: string;
  facilityThumbnailMobile?: string[];
  area?: string;
  distance?: number | string;
  distanceInKM?: number;
  facilityLat?: string;
  facilityLong?: string;
  contact?: { countryCode?: string; contactNumber?: string };
  nextAvailableAt?: string | null;
}

/** A doctor as the content service describes them. */
export interface CmsDoctorAttributes {
  id?: string;
  title?: string | null;
  fullName: string;
  primarySpeciality?: string;
  /** IN_PERSON, ONLINE or BOTH. */
  consultationType?: string;
  isFavorite?: boolean;
  profileImageMobile?: { profileImageData?: { profileImageAttributes?: { url?: string } } };
  languages?: { languagess?: { languageData?: { languageAttributes?: { name?: string } }[] } };
  /** An introduction on YouTube. */
  doctorVideoLinkMobile?: string | null;
  doctorVideoThumbnailForMobile?: {
    videoThumbnailData?: { videoThumbnailAttributes?: { url?: string | null } | null } | null;
  } | null;
  nextAvailableAt?: string | null;
  facilityList?: DoctorFacility[];
  /** Articles about the doctor's speciality. */
  blogsDetails?: { title?: string; viewAll?: boolean; linkMobileViewAll?: string; blogs?: never[] };
  /** Labels and texts of the information sections, read through `getInformationData`. */
  [section: `${string}Label` | `${string}Text`]: string | undefined;
}

/** A clinic or hospital in a list. */
export interface ClinicItem {
  id: string;
  name: string;
  facilityId?: string;
  facilityType?: string;
  clinicType?: string;
  area?: string;
  facilityThumbnailMobile?: string[];
  thumbnailUrl?: string;
  distance?: string;
  distanceInKm?: number;
  doctorCount?: number;
}

/** A clinic as the content service describes it. */
export interface CmsFacilityAttributes {
  facilityName: string;
  localizedFacilityName?: string;
  facilityAddress?: string;
  localizedFacilityAddress?: string;
  contactDetails?: { countryCode?: string; contactNumber?: string };
  facilityLatitude?: string;
  facilityLongitude?: string;
  facility?: string;
  facilityId?: string;
  facilityUriPath?: string;
  facilityImageMobile?: { profileImageData?: { facilityImageAttributes?: { url?: string } }[] };
  specialityList?: SpecialityItem[];
}

export interface SpecialityItem {
  id: string;
  name: string;
  /** Its Arabic name. */
  display?: string;
  imageUrl?: string;
  doctorCount?: number;
}

export interface DoctorList {
  data?: DoctorItem[] | { doctorList?: DoctorItem[] };
  totalItems?: number;
  totalSearchHits?: number;
  resultSize?: number;
  facetList?: Facet[];
}

/** A free or taken time of a doctor. */
export interface SlotResource {
  slotId: string;
  /** With the offset from UTC. */
  startTime: string;
  endTime: string;
  /** "Available" if the time is free. */
  statusText: string;
  facilityRegistrationNumber: string;
  doctorHisId: string;
  appointmentMode?: string;
}

export interface DayAvailability {
  /** The day in the market's time zone, as "YYYY-MM-DD". */
  date: string;
  availableOnlineSlots: boolean;
  availableOfflineSlots: boolean;
  numberOfOnlineSlots?: number;
  numberOfOfflineSlots?: number;
}

export interface SlotCounts {
  anySlotAvailable?: boolean;
  facility?: { facilityRegistrationNumber: string; slotAvailability?: DayAvailability[] }[];
}

/** Examinations that are sold together. */
export interface HealthPackage {
  id: string;
  name: string;
  price?: number;
  /** By how much the price was reduced. */
  discount?: number;
  countOfServicesListed?: number;
  imageUrl?: string;
  isHomeSampleCollectionAllowed?: boolean;
  /** Only the group sells this package. */
  isPellioExclusive?: boolean;
  /** The name of the hospital's system, for analytics reports. */
  hisSystemName?: string;
  /** The price is valid until this date. */
  packageExpiryDate?: string;
}
