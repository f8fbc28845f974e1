import { navigationRef } from '@/base/navigation/ref';
import { useProgrammeCheck } from './useProgrammeCheck';

/**
 * The way to the programme's own checkout, for a member who is due for a consultation and whose insurance pays for it.
 * Others have none.
 */
export function useProgrammeCheckout() {
  const { eligibility, isCovered, doctors } = useProgrammeCheck();
  if (!eligibility?.bookAppointmentEligibility || !isCovered) return undefined;
  return () =>
    navigationRef.navigate('CDMInstantGPCheckout', {
      doctorInformationData: doctors,
      instantGP: true,
      newCDMUser: eligibility.newCdmPatient,
      condition: eligibility.diagnoses,
    });
}
