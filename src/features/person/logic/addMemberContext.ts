import type { OnProfileCompleted } from '../data/profileList';

/** The place where the user began to add a member, for analytics. */
export interface AnalyticsOrigin {
  screenName?: string;
  pageType?: string;
  referrer_page?: string;
  doctorID?: string;
  doctorName?: string;
}

/** Why the user adds a member. All screens on the way pass these parameters on. */
export interface AddMemberContext {
  analyticsData?: AnalyticsOrigin;
  /** Set on pages where the user chooses a patient: the new member becomes the chosen patient. */
  fromSwitchProfile?: boolean;
  /**
   * Called with the new member. The callback then tells the user about the success. With null, the app shows no
   * message about the success.
   */
  refreshWhenAddProfile?: OnProfileCompleted | null;
  isFromBookingFlow?: boolean;
}
