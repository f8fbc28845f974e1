import type { ForPatient } from '@/base/navigation/routes';

export interface DoctorPageParams extends ForPatient {
  id: string;
  isFromRecentSearch?: boolean;
  /** Books the time that the screen before has shown. Otherwise one chooses among all times. */
  onBook?: () => void;
  /** The same for pages outside this repository, which close this one themselves. */
  isFromQuickBook?: boolean;
  callback?: (bookingIndex?: number) => void;
  bookingIndex?: number;
  /** Their list of doctors, which shows the marks anew. */
  callDoctorListApi?: (title: string) => void;
}
