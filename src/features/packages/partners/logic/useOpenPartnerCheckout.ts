import { useNavigation } from '@react-navigation/native';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { getCareviaPackages } from '../../data/partnerPackages';
import type { PackageAppointment } from '../../data/types';
import { isHomecareFacility } from '../../logic/isHomecareFacility';
import { findBookingPatient } from './findBookingPatient';

/** Opens the checkout of an unpaid booking at the partner. */
export function useOpenPartnerCheckout(profileId?: string) {
  const navigation = useNavigation();
  return useMutation(async (booked: PackageAppointment) => {
    try {
      const params = { id: String(booked.service_details?.id) };
      const [offer, patientId] = await Promise.all([
        sendRequest(getCareviaPackages, { params, showLoader: true }),
        profileId ?? findBookingPatient(booked),
      ]);
      // If the user has opened another screen meanwhile, stay there.
      if (!navigation.isFocused()) return;
      const isAtHome = !!booked.facility && isHomecareFacility(booked.facility);
      navigation.navigate('PackagesCheckoutScreen', {
        package: offer,
        selectedClinic: isAtHome ? undefined : booked.facility,
        payloadWithFilledValues: { selectedOption: isAtHome ? 'home' : 'clinic' },
        booked,
        profileId: patientId,
      });
    } catch (error) {
      errorToast(error);
    }
  });
}
