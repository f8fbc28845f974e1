import type { Patient } from 'fhir/r4';
import type { Picture } from '@/base/pictures/picture';
import type { ProfileCompleted } from '@/features/person/data/profileList';
import type { AddedFrom } from '../logic/addedFrom';

/** Where a profile is completed from, or changed. The code step gets all of it and says where things go on. */
export interface CompleteProfileParams {
  isEdit?: boolean;
  /** Only the expired Emirates ID is to be renewed. */
  isEmirateExpired?: boolean;
  forceUpdateEmail?: boolean;
  /** What the registration has asked isn't asked again. */
  isPrefilledRegistrationHide?: boolean;
  isFromVelmoHome?: boolean;
  isFromBookAppointment?: boolean;
  isFromDod?: boolean;
  isFromHomecare?: boolean;
  isFromInsurance?: boolean;
  isFromPackages?: boolean;
  /** The hospital knows the person: care at home was no registration. */
  hisSystem?: unknown;
  referrerPage?: string;
  /** Why the code step leads back here: the hospital knows another document. */
  title?: string;
  message?: string;
}

/** What every step that confirms a mobile number has to know. */
export interface ConfirmedParams {
  /** The profile that waits for it. */
  requestBody: Patient;
  title?: string;
  isEdit?: boolean;
  isEmirateExpired?: boolean;
  forceUpdateEmail?: boolean;
}

export interface EditOtpParams extends ConfirmedParams {
  mobileNumber: string;
  /** It is the account holder's own profile. */
  isPrimaryUser?: boolean;
}

/** Somebody whom the hospital knows by another number, with what their form was opened with. */
export interface CodeStepParams extends ConfirmedParams, AddedFrom {
  /** Its text holds that number, or says that there is one. */
  serverResponse?: { code?: string; display?: string };
  isAddMember?: boolean;
  isFromVelmoHome?: boolean;
  isFromBookAppointment?: boolean;
  isFromAppointmentListing?: boolean;
  isFromRecords?: boolean;
  selectedDoctor?: object;
  from?: string;
  referrerPage?: string;
  refreshWhenCompletedProfile?: ProfileCompleted;
}

/** What somebody is about to book, and how it goes on there. The code step gets all of it too. */
export interface IdentityConfirmationParams {
  /** Whose profile it is; otherwise the one in use. */
  userId?: string;
  screen_name?: string;
  page_type?: string;
  referrer_page?: string;
  /** In place of the usual title: a document is to be renewed. */
  screenTitle?: string;
  isFromHomecare?: boolean;
  isFromAppointmentListing?: boolean;
  isFromRecords?: boolean;
  isFromBookAppointment?: boolean;
  isFromVelmoHome?: boolean;
  isPrefilledRegistrationHide?: boolean;
  refreshWhenCompletedProfile?: ProfileCompleted;
}

export interface ProfileStatusParams {
  placeholderImage: Picture;
  PlaceholderTitle: string;
  PlaceholderDescription: string;
  submitButtonTitle: string;
  primaryButtonClick: () => void;
  secondaryButtonTitle?: string;
  secondaryButtonClick?: () => void;
}
