import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { priceVisit } from '../../logic/priceVisit';
import { obstacleFor } from '../../logic/useBookingPatient';
import { toMode } from '../../shared/modes';
import type { CheckoutParams } from './params';
import { chosenFacility } from './visit';

/**
 * Changes the patient of a visit, with their insurance cards and price. Nothing changes until the new price is known.
 */
export function useOtherPatient(params: CheckoutParams) {
  const navigation = useNavigation();
  return useMutation(async (patient: Patient) => {
    const { doctorDetails: doctor, selectedSlotResource, selectedConsultationType } = params;
    const profile = { resource: patient };
    const obstacle = obstacleFor(profile, doctor);
    if (obstacle) return errorMessageToast(obstacle.message);
    const visit = {
      doctor,
      clinic: chosenFacility(params)!,
      slot: selectedSlotResource.selectedResource,
      mode: toMode(selectedConsultationType),
    };
    try {
      const priced = await priceVisit(visit, { profile, isInstantGP: params.isInstantGP });
      // The user has left the checkout in the meantime.
      if (!navigation.isFocused()) return;
      navigation.setParams(priced as never);
      params.onPatient?.(patient);
    } catch (error) {
      errorToast(error);
    }
  });
}
