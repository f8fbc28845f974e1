import type { InstantDoctors } from '@/features/doctors/data/instantDoctor';
import type { BookableDoctor } from '@/features/doctors/data/types';
import type { CheckoutParams } from '../../checkout/logic/params';

/** Whom the care programme's checkout is for, and with which doctor. */
export interface ProgrammeParams {
  /** The medicines follow after the consultation, which has no number. */
  consultationStep?: number;
  userProfileStatus?: string;
  /** The answer to the search, or the doctors in it. Without either they are searched here. */
  doctorInformationData?: InstantDoctors | readonly BookableDoctor[];
  instantGP?: boolean;
  /** It is the member's first consultation. */
  newCDMUser?: boolean;
  /** The diagnoses, for reports. */
  condition?: string;
  referrerPage?: string;
  /** The page on which a profile is completed lies below. */
  isFromCompleteProfile?: boolean;
}

/** The second step goes on with the booking as the first one has priced it. */
export type DeliveryParams = ProgrammeParams & CheckoutParams;

/** The doctors that an opener has found. Some spread the list over the parameters. */
export function doctorsIn({ doctorInformationData: handed, ...params }: ProgrammeParams) {
  const listed = handed && ('data' in handed ? handed.data : handed);
  if (Array.isArray(listed)) return listed as readonly BookableDoctor[];
  const spread = Object.entries<unknown>({ ...params }).filter(([name]) => /^\d+$/.test(name));
  return spread.length ? spread.map(([, doctor]) => doctor as BookableDoctor) : undefined;
}
