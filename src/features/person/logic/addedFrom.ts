import type { ProfileCompleted } from '../data/profileList';

/** The place where adding a member has begun, for analytics. */
export interface Origin {
  screenName?: string;
  pageType?: string;
  referrer_page?: string;
  doctorID?: string;
  doctorName?: string;
}

/** Why a member is added. All screens on the way pass this on. */
export interface AddedFrom {
  analyticsData?: Origin;
  /** Begun where a patient is chosen: the new member becomes the chosen patient. */
  fromSwitchProfile?: boolean;
  /** Called with the new member. It tells the user about the success itself; null says that nobody needs to be told. */
  refreshWhenAddProfile?: ProfileCompleted | null;
  isFromBookingFlow?: boolean;
}
