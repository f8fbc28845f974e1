import type { ForPatient } from '@/base/navigation/routes';

export interface DoctorPageParams extends ForPatient {
  id: string;
  isFromRecentSearch?: boolean;
  /** Books the time that the previous screen has shown. Without this function, the user chooses among all times. */
  onBook?: () => void;
  /** Replaces `onBook` for pages outside this repository, which close this screen themselves. */
  isFromQuickBook?: boolean;
  callback?: (bookingIndex?: number) => void;
  bookingIndex?: number;
  /** Updates the favourites in the doctor list of pages outside this repository. */
  callDoctorListApi?: (title: string) => void;
}
