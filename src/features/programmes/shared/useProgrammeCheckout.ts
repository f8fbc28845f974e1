import { useSelector } from 'react-redux';
import { navigationRef } from '@/base/navigation/ref';
import { accountHolderId } from '@/base/store/patient';
import { useHomeCDMServices } from './useHomeCDMServices';

/**
 * Opens the programme's own checkout. `open` is undefined for users who can't use it: the user has to be a member who
 * is due for a consultation, whose insurance pays for it, and who doesn't book for a relative. Wait while `isFetching`.
 */
export function useProgrammeCheckout(patientId?: string) {
  const { eligibility, isCovered, doctors, isFetching } = useHomeCDMServices();
  const ownId = useSelector(accountHolderId);
  if (patientId && patientId !== ownId) return { isFetching: false };
  if (!eligibility?.bookAppointmentEligibility || !isCovered) return { isFetching };
  const open = () =>
    navigationRef.navigate('CDMInstantGPCheckout', {
      doctorInformationData: doctors,
      instantGP: true,
      newCDMUser: eligibility.newCdmPatient,
      condition: eligibility.diagnoses,
    });
  return { isFetching, open };
}
