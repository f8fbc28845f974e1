import type { ProfileCompleted } from '../data/profileList';

/** Where somebody has begun to add a member, for analytics. */
export interface Origin {
  screenName?: string;
  pageType?: string;
  referrer_page?: string;
  doctorID?: string;
  doctorName?: string;
}

/** What a member is added for. Every step on the way hands it on. */
export interface AddedFrom {
  analyticsData?: Origin;
  /** It is for the choice of a person, who the new member is then. */
  fromSwitchProfile?: boolean;
  /** Goes on with the new member, and says so itself. */
  refreshWhenAddProfile?: ProfileCompleted;
  isFromBookingFlow?: boolean;
}
