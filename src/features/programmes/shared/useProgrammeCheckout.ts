import { useSelector } from 'react-redux';
import { navigationRef } from '@/base/navigation/ref';
import { accountHolderId } from '@/base/store/patient';
import { useHomeCDMServices } from './useHomeCDMServices';

/**
 * The way to the programme's own checkout, for a member who is due for a consultation and whose insurance pays for it.
 * Others have none, and nor do members who book for a relative. While `isLoading` it isn't known who somebody is.
 */
export function useProgrammeCheckout(patientId?: string) {
  const { eligibility, isCovered, doctors, isLoading } = useHomeCDMServices();
  const ownId = useSelector(accountHolderId);
  if (patientId && patientId !== ownId) return { isLoading: false };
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
