import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { accountHolderId, signedInAccount } from '@/base/store/patient';
import { getInstantGpDoctor, type InstantDoctors } from '@/features/doctors/data/instantDoctor';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { checkCDMAppointmentEligibility, type Eligibility } from '../data/programme';

interface MemberServices {
  eligibility?: Eligibility;
  /** The doctors who can see the member now. */
  doctors?: InstantDoctors['data'];
  /** The programme's insurance pays for the consultation. */
  isCovered?: boolean;
}

interface Member {
  userId: string;
  lat: string;
  lon: string;
  /** If false, the app only checks whether a consultation is due. */
  findsDoctor: boolean;
}

async function readMemberServices(
  { userId, lat, lon, findsDoctor }: Member,
  previous?: MemberServices,
): Promise<MemberServices> {
  const services = { ...previous };
  try {
    services.eligibility = await sendRequest(checkCDMAppointmentEligibility, { params: { userId } });
    if (!services.eligibility.bookAppointmentEligibility || !findsDoctor) return services;
    const params = { lat, lon, kycVerified: 'verified' } as const;
    const { data = [] } = await sendRequest(getInstantGpDoctor, { params, showLoader: false });
    services.doctors = data;
    const visitParams = {
      patient: userId,
      practitioner: data[0]?.id,
      appointmentMode: 'Online',
      facilityId: data[0]?.facilityDetails?.[0]?.id,
    } as const;
    const { entry = [] } = await sendRequest(getPatientsAllInsurance, {
      params: visitParams,
      showLoader: false,
    });
    services.isCovered = (['isCDMInsurance', 'isCdmAppointment'] as const).every(flag =>
      entry.some(({ resource }) => getExtension(resource.extension, flag) === true),
    );
  } catch {
    // After a failure, keep the previous answers.
  }
  return services;
}

/**
 * Whether a member of the care programme can have a consultation now, with which doctor, and whether the insurance pays
 * for it. Checks again when the user returns to the screen. Sends no requests for users who aren't members.
 */
export function useHomeCDMServices({ findsDoctor = true } = {}) {
  const { isCDPMember } = useSelector(signedInAccount);
  const userId = useSelector(accountHolderId);
  const { lat, long } = useDistanceOrigin();
  const member = isCDPMember && userId ? { userId, lat, lon: long, findsDoctor } : null;
  const query = useQuery(member, readMemberServices);
  useOnReturn(query.refetch);
  return {
    ...query.data,
    isFetching: query.isFetching,
    /** It isn't known yet whether the member can have a consultation. */
    isUnknown: !!member && !query.data?.eligibility,
    refetch: query.refetch,
  };
}
