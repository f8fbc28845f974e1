import type { InstantDoctors } from '@/features/doctors/data/instantDoctor';
import type { BookableDoctor } from '@/features/doctors/data/types';
import type { CheckoutParams } from '../../checkout/logic/params';

/** The doctors and the patient for the care programme's checkout. */
export interface ProgrammeParams {
  /** 2 for the second step, which is about the medicines. The first step has no number. */
  consultationStep?: number;
  userProfileStatus?: string;
  /** The answer of a search for a doctor, or only its list. If this is missing, the screen searches itself. */
  doctorInformationData?: InstantDoctors | readonly BookableDoctor[];
  instantGP?: boolean;
  /** The member's first consultation. */
  newCDMUser?: boolean;
  /** The diagnoses, for reports. */
  condition?: string;
  referrerPage?: string;
  /** The page that completes the profile is open below this screen, and has to close with it. */
  isFromCompleteProfile?: boolean;
}

/** The parameters of the second step, with the price that the first step has requested. */
export type DeliveryParams = ProgrammeParams & CheckoutParams;

/** The doctors passed by the previous screen. Some screens spread the list over the parameters. */
export function getPassedDoctors({ doctorInformationData: passedDoctors, ...params }: ProgrammeParams) {
  const doctors = passedDoctors && ('data' in passedDoctors ? passedDoctors.data : passedDoctors);
  if (Array.isArray(doctors)) return doctors as readonly BookableDoctor[];
  const spreadDoctors = Object.entries<unknown>({ ...params }).filter(([name]) => /^\d+$/.test(name));
  return spreadDoctors.length ? spreadDoctors.map(([, doctor]) => doctor as BookableDoctor) : undefined;
}
