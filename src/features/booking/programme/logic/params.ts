import type { InstantDoctors } from '@/features/doctors/data/instantDoctor';
import type { BookableDoctor } from '@/features/doctors/data/types';
import type { CheckoutParams } from '../../checkout/logic/params';

/** The doctors and the patient for the care programme's checkout. */
export interface ProgrammeParams {
  /** 2 for the second step, which is about the medicines. The first step has no number. */
  consultationStep?: number;
  userProfileStatus?: string;
  /** The answer of a search for a doctor, or its list. Without it this screen searches itself. */
  doctorInformationData?: InstantDoctors | readonly BookableDoctor[];
  instantGP?: boolean;
  /** The member's first consultation. */
  newCDMUser?: boolean;
  /** The diagnoses, for reports. */
  condition?: string;
  referrerPage?: string;
  /** The page that completes the profile is open below and has to be closed too. */
  isFromCompleteProfile?: boolean;
}

/** The second step gets the price that the first has asked for. */
export type DeliveryParams = ProgrammeParams & CheckoutParams;

/** The doctors passed by the previous screen. Some screens spread the list over the parameters. */
export function doctorsIn({ doctorInformationData: handed, ...params }: ProgrammeParams) {
  const listed = handed && ('data' in handed ? handed.data : handed);
  if (Array.isArray(listed)) return listed as readonly BookableDoctor[];
  const spread = Object.entries<unknown>({ ...params }).filter(([name]) => /^\d+$/.test(name));
  return spread.length ? spread.map(([, doctor]) => doctor as BookableDoctor) : undefined;
}
