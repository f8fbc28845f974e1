import type { Patient } from 'fhir/r4';
import type { StyleProp, TextStyle } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import type { OnProfileCompleted } from '@/features/person/data/profileList';
import type { AddMemberContext } from '../logic/addMemberContext';

/** Where the form was opened, and why. The code screen gets the same parameters, and continues accordingly. */
export interface CompleteProfileParams {
  isEdit?: boolean;
  /** Opened to renew an expired document of any kind. */
  isEmirateExpired?: boolean;
  forceUpdateEmail?: boolean;
  /** Hides the fields of the registration. */
  isPrefilledRegistrationHide?: boolean;
  isFromVelmoHome?: boolean;
  isFromBookAppointment?: boolean;
  isFromDod?: boolean;
  isFromHomecare?: boolean;
  isFromInsurance?: boolean;
  isFromPackages?: boolean;
  /**
   * The hospital system that has this patient. Without one, completing the profile registers the patient, and the app
   * says so.
   */
  hisSystem?: unknown;
  referrerPage?: string;
  /** Set if the code screen leads back here, because the hospital has another document for this person. */
  title?: string;
  message?: string;
}

/** The parameters of both screens that confirm a mobile number. */
export interface ConfirmedParams {
  /** The profile that is saved afterwards. */
  requestBody: Patient;
  title?: string;
  isEdit?: boolean;
  isEmirateExpired?: boolean;
  forceUpdateEmail?: boolean;
}

export interface EditOtpParams extends ConfirmedParams {
  mobileNumber: string;
  /** Whether this is the account holder's own profile. */
  isPrimaryUser?: boolean;
}

/** For a patient whom the hospital has under another mobile number. Includes the parameters of the form. */
export interface CodeStepParams extends ConfirmedParams, AddMemberContext {
  /** Its `display` contains that number, or only says that there is one. */
  serverResponse?: { code?: string; display?: string };
  isAddMember?: boolean;
  isFromVelmoHome?: boolean;
  isFromBookAppointment?: boolean;
  isFromAppointmentListing?: boolean;
  isFromRecords?: boolean;
  selectedDoctor?: object;
  from?: string;
  referrerPage?: string;
  refreshWhenCompletedProfile?: OnProfileCompleted;
}

/** What is being booked, and where the booking continues. The code screen gets the same parameters. */
export interface IdentityConfirmationParams {
  /** The id of the patient; by default the one for whom the next booking is. */
  userId?: string;
  screen_name?: string;
  page_type?: string;
  referrer_page?: string;
  /** Replaces the usual title when a document has to be renewed. */
  screenTitle?: string;
  isFromHomecare?: boolean;
  isFromAppointmentListing?: boolean;
  isFromRecords?: boolean;
  isFromBookAppointment?: boolean;
  isFromVelmoHome?: boolean;
  isPrefilledRegistrationHide?: boolean;
  refreshWhenCompletedProfile?: OnProfileCompleted;
}

export interface ProfileStatusParams {
  placeholderImage: Picture;
  PlaceholderTitle: string;
  PlaceholderDescription: string;
  customDescriptionStyle?: StyleProp<TextStyle>;
  submitButtonTitle: string;
  primaryButtonClick: () => void;
  secondaryButtonTitle?: string;
  secondaryButtonClick?: () => void;
}
