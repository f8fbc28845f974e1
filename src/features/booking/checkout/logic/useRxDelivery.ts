import { getDoctorName, getHospitalName, getSpeciality } from '@/base/helpers/appointmentRecord';
import { useNavigation } from '@react-navigation/native';
import { analyticsRxPreorderToggle } from '@/base/analytics/events/rxPreorder';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { useKept } from '@/base/navigation/useKept';
import { useAnswer } from '@/base/navigation/useAnswer';
import { readAddresses } from '@/features/places/data/savedAddresses';
import { getLocalizedText } from '@/base/texts/text';
import { successToast } from '@/server/network/toasts';
import { useRead } from '@/server/network/useRead';
import type { CheckoutParams } from './params';
import type { CheckoutVariant } from './variants';
import { chosenFacility } from './visit';

/** Whether the medicines of a visit are delivered, and to which address. */
export function useRxDelivery(
  params: CheckoutParams,
  isOffered: boolean,
  isVideo: boolean,
  { isAlways, variant }: { isAlways: boolean; variant: CheckoutVariant },
) {
  const navigation = useNavigation();
  const [isOn, setIsOn] = useKept('medicines', isAlways);
  const read = useRead(isOffered ? 'addresses' : null, readAddresses);
  const address = read.data?.find(({ selected }) => selected);

  function report() {
    const { appointmentData, speciality, doctorDetails } = params;
    analyticsRxPreorderToggle({
      screen_name: GA_RX_PREORDER.APPOINTMENT_CHECKOUT,
      page_type: GA_RX_PREORDER.CHECKOUT_PAGE,
      referrer_page: GA_EVENT_SCREEN_NAMES.DOCTOR_DETAILS,
      isOn: !isOn,
      speciality: speciality ?? getSpeciality(appointmentData),
      isVideo,
      facility_name: getHospitalName(appointmentData),
      facility_type: chosenFacility(params)?.facilityType,
      doctor_name: doctorDetails.fullName ?? getDoctorName(appointmentData),
      booking_type: variant.bookingType,
    });
  }

  const successCallback = useAnswer('address', read.readAgain);
  const chooseAddress = () => navigation.navigate('EpharmChangeAddress', { successCallback });

  return {
    address,
    isLoading: read.isLoading,
    chooseAddress,
    isOn: isOn && !!address,
    toggle() {
      if (address) {
        report();
        if (!isOn) successToast(getLocalizedText('Checkout.rxIsEnabled'));
        return setIsOn(!isOn);
      }
      // Choosing an address switches the delivery on.
      setIsOn(true);
      chooseAddress();
    },
  };
}
