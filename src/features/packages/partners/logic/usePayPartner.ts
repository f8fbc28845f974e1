import { useNavigation } from '@react-navigation/native';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { getCareviaPackages } from '../../data/partnerPackages';
import type { PackageAppointment } from '../../data/types';
import { comesHome } from '../../logic/comesHome';
import { patientOf } from './patientOf';

/** Leads to the checkout of a booking at the partner's, to pay it. */
export function usePayPartner(profileId?: string) {
  const navigation = useNavigation();
  return useMutation(async (booked: PackageAppointment) => {
    try {
      const params = { id: String(booked.service_details?.id) };
      const [offer, whose] = await Promise.all([
        sendRequest(getCareviaPackages, { params, showLoader: true }),
        profileId ?? patientOf(booked),
      ]);
      // Whoever has gone elsewhere meanwhile stays there.
      if (!navigation.isFocused()) return;
      const isAtHome = !!booked.facility && comesHome(booked.facility);
      navigation.navigate('PackagesCheckoutScreen', {
        package: offer,
        selectedClinic: isAtHome ? undefined : booked.facility,
        payloadWithFilledValues: { selectedOption: isAtHome ? 'home' : 'clinic' },
        booked,
        profileId: whose,
      });
    } catch (error) {
      errorToast(error);
    }
  });
}
