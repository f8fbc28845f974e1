import { getExtension } from '@/base/helpers/fhir';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { accountHolderId, signedInAccount } from '@/base/store/patient';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { getInstantGpDoctor, type InstantDoctors } from '@/features/doctors/data/instantDoctor';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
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
    found.eligibility = await sendRequest(checkCDMAppointmentEligibility, { params: { userId } });
    if (!found.eligibility.bookAppointmentEligibility || !findsDoctor) return found;
    const params = { lat, lon, kycVerified: 'verified' } as const;
    const { data = [] } = await sendRequest(getInstantGpDoctor, { params, showLoader: false });
    found.doctors = data;
    const visit = {
      patient: userId,
      practitioner: data[0]?.id,
      appointmentMode: 'Online',
      facilityId: data[0]?.facilityDetails?.[0]?.id,
    } as const;
    const { entry = [] } = await sendRequest(getPatientsAllInsurance, { params: visit, showLoader: false });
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
  const { isCDPMember } = useSelector(signedInAccount);
  const userId = useSelector(accountHolderId);
  const { lat, long } = useDistanceOrigin();
  const member = isCDPMember && userId ? { userId, lat, lon: long, findsDoctor } : null;
  const check = useQuery(member, lookUp);
  useOnReturn(check.refetch);
  return {
    ...check.data,
    isLoading: check.isLoading,
    /** Nobody knows yet whether they can have one. */
    isUnknown: !!member && !check.data?.eligibility,
    refetch: check.refetch,
  };
}
