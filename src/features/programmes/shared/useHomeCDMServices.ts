import { getExtension } from '@/base/helpers/fhir';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { holderId } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { getInstantGpDoctor, type InstantDoctors } from '@/features/doctors/data/instantDoctor';
import { usePlace } from '@/features/places/shared/usePlace';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { checkCDMAppointmentEligibility, type Eligibility } from '../data/programme';

interface Found {
  eligibility?: Eligibility;
  /** Who could see them now. */
  doctors?: InstantDoctors['data'];
  /** The programme's insurance pays for it. */
  isCovered?: boolean;
}

interface Member {
  userId: string;
  lat: string;
  lon: string;
  /** Otherwise it is enough to know whether a consultation is due. */
  findsDoctor: boolean;
}

async function lookUp({ userId, lat, lon, findsDoctor }: Member, last?: Found): Promise<Found> {
  const found = { ...last };
  try {
    found.eligibility = await ask(checkCDMAppointmentEligibility, { params: { userId } });
    if (!found.eligibility.bookAppointmentEligibility || !findsDoctor) return found;
    const params = { lat, lon, kycVerified: 'verified' } as const;
    const { data = [] } = await ask(getInstantGpDoctor, { params, showLoader: false });
    found.doctors = data;
    const visit = {
      patient: userId,
      practitioner: data[0]?.id,
      appointmentMode: 'Online',
      facilityId: data[0]?.facilityDetails?.[0]?.id,
    } as const;
    const { entry = [] } = await ask(getPatientsAllInsurance, { params: visit, showLoader: false });
    found.isCovered = (['isCDMInsurance', 'isCdmAppointment'] as const).every(mark =>
      entry.some(({ resource }) => getExtension(resource.extension, mark) === true),
    );
  } catch {
    // After a failure what was read last stays.
  }
  return found;
}

/**
 * Whether a member of the care programme can have a consultation of it now, with whom, and on which insurance. Looks
 * again whenever somebody comes back to the screen; about others it asks nothing.
 */
export function useHomeCDMServices({ findsDoctor = true } = {}) {
  const isCDPMember = useSelector((state: RootState) => state.userReducer.loggedInUser.isCDPMember);
  const userId = useSelector(holderId);
  const { lat, long } = usePlace();
  const member = isCDPMember && userId ? { userId, lat, lon: long, findsDoctor } : null;
  const check = useRead(member, lookUp);
  useOnReturn(check.readAgain);
  return {
    ...check.data,
    isLoading: check.isLoading,
    /** Nobody knows yet whether they can have one. */
    isUnknown: !!member && !check.data?.eligibility,
    readAgain: check.readAgain,
  };
}
