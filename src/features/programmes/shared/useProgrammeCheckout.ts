import { navigationRef } from '@/base/navigation/ref';
import { useHomeCDMServices } from './useHomeCDMServices';

/**
 * The way to the programme's own checkout, for a member who is due for a consultation and whose insurance pays for it.
 * Others have none. While `isLoading` it isn't known who somebody is.
 */
export function useProgrammeCheckout() {
  const { eligibility, isCovered, doctors, isLoading } = useHomeCDMServices();
  if (!eligibility?.bookAppointmentEligibility || !isCovered) return { isLoading };
  const open = () =>
    navigationRef.navigate('CDMInstantGPCheckout', {
      doctorInformationData: doctors,
      instantGP: true,
      newCDMUser: eligibility.newCdmPatient,
      condition: eligibility.diagnoses,
    });
  return { isLoading, open };
}
