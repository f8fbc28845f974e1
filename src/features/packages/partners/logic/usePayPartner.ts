import { useNavigation } from '@react-navigation/native';
import { store } from '@/base/store/handle';
import { getAppointmentApiListV2 } from '@/features/appointments/data/packageBookings';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { getCareviaPackages } from '../../data/partnerPackages';
import type { PackageAppointment } from '../../data/types';
import { comesHome } from '../../logic/comesHome';

/** Whose a booking is. Its record doesn't say that, but each member of the family has a list of their own. */
async function patientOf({ id }: PackageAppointment) {
  const lists = store.getState().userReducer.loggedInUser.userProfileList.map(async ({ resource }) => {
    const params = { user_id: resource.id ?? '' };
    const booked = await ask(getAppointmentApiListV2, { params, showLoader: false });
    return booked.some(one => one.id === id) ? params.user_id : [];
  });
  return (await Promise.all(lists)).flat()[0];
}

/** Leads to the checkout of a booking at the partner's, to pay it. */
export function usePayPartner(profileId?: string) {
  const navigation = useNavigation();
  return useAct(async (booked: PackageAppointment) => {
    try {
      const params = { id: String(booked.service_details?.id) };
      const [offer, whose] = await Promise.all([
        ask(getCareviaPackages, { params, showLoader: true }),
        profileId ?? patientOf(booked),
      ]);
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
