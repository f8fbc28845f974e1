import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { signedInAccount } from '@/base/store/patient';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { showAddressDetails, fullAddress } from '@/features/places/shared/addressText';
import { isInMarket } from '@/features/places/shared/isInMarket';
import { toRequestCoordinates } from '@/features/places/shared/latLong';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getCareviaPackages } from '../../data/partnerPackages';
import type { CareviaFacility } from '../../data/types';
import { isHomecareFacility } from '../../logic/isHomecareFacility';
import type { MissingChoice } from '../../logic/useCheckoutProblems';
import type { PartnerCheckoutParams } from '../../params';
import type { PartnerPackageOrder } from './partnerPackageOrder';
import { withBookedSlot } from './slots';

const getCoordinates = ({ latLong }: SavedAddress) => toRequestCoordinates(latLong, '');

/**
 * The patient, place and time of a partner's package. At first they are what a guest has chosen before signing in, or
 * those of an unpaid booking. The time of `currentBooking` stays in the list.
 */
export function usePartnerChoice(
  params: PartnerCheckoutParams,
  unpaidBooking: PartnerPackageOrder | undefined,
  currentBooking: PartnerPackageOrder | undefined,
) {
  const { payloadWithFilledValues: savedChoices = {} } = params;
  const { userId } = useSelector(signedInAccount);
  const selectedAddress: SavedAddress = useSelector(epharmacyAddressSelector());
  const query = useQuery({ id: params.package.id, ...getCoordinates(selectedAddress) }, request =>
    sendRequest(getCareviaPackages, { params: request, showLoader: false }),
  );
  const offer = query.data ?? params.package;
  // The previous screen may only know the name of the package. Until the package is loaded, its facilities are unknown.
  const isKnown = !!query.data || !!offer.facilities;
  const { facilities = [], service_available_at: availableAt } = offer;
  const homecareFacility = facilities.find(isHomecareFacility);

  const [selectedOption, setSelectedOption] = useRestorableState('place', savedChoices.selectedOption);
  const option = selectedOption ?? (unpaidBooking?.slot || availableAt === 'home' ? 'home' : 'clinic');
  const isAtClinic = option === 'clinic';
  const delivery = useDeliveryAddress({ isEnabled: !isAtClinic, service: 'visits' });
  const [clinic, setClinic] = useRestorableState('clinic', params.selectedClinic);
  const [slotId, setSlotId] = useRestorableState(
    'time',
    savedChoices.selectedTimeSlot ?? unpaidBooking?.slot?.id,
  );
  const [gender, setGender] = useRestorableState(
    'gender',
    savedChoices.selectedGender ?? unpaidBooking?.about?.required_gender ?? undefined,
  );
  const member = usePatientToBookFor(params.profileId ?? unpaidBooking?.about?.patient_id);
  // The previous time stays in the list if the booking was replaced and the answer got lost: then the app requests the
  // same time again.
  const [previousSlot, setPreviousSlot] = useState(unpaidBooking?.slot);
  const times = withBookedSlot(homecareFacility?.slots ?? [], currentBooking?.slot ?? previousSlot);
  const slot = times.find(({ id }) => id === slotId);

  const facility = isAtClinic ? clinic : homecareFacility;
  const hasTime = isAtClinic || (!!homecareFacility && !!slot);
  /** The first choice that is missing for a booking. */
  function findMissingChoice(address?: SavedAddress): MissingChoice | undefined {
    const isVisited = !!address && !!showAddressDetails(address) && isInMarket(address);
    if (!isKnown || !(isAtClinic ? clinic : isVisited)) return 'place';
    return hasTime ? undefined : 'time';
  }
  return {
    offer,
    /** The query of the facilities that offer the package. */
    facilitiesQuery: {
      isKnown,
      error: isKnown ? undefined : query.error,
      isFetching: query.isFetching,
      refetch: query.refetch,
    },
    refetch() {
      setPreviousSlot(undefined);
      query.refetch();
    },
    userId,
    member,
    /** Where the visit takes place: "clinic" or "home". */
    option,
    setOption: setSelectedOption,
    isAtClinic,
    clinics: facilities.filter(facility => !isHomecareFacility(facility)),
    clinic,
    setClinic(newClinic?: CareviaFacility) {
      setClinic(newClinic);
      params.onClinic?.(newClinic);
    },
    facility,
    /** The address for a visit at home. */
    delivery,
    times,
    slot,
    slotId,
    setSlotId,
    gender,
    setGender,
    /** The missing choice, as far as the app knows. */
    missingChoice: isAtClinic || delivery.isLoaded ? findMissingChoice(delivery.address) : undefined,
    /**
     * Call this when the buyer presses the button. Returns the missing choice, and the choices as the partner's service
     * expects them.
     */
    async prepareRequest() {
      const address = isAtClinic ? undefined : await delivery.ensureAddress();
      return {
        missingChoice: findMissingChoice(address),
        place: getCoordinates(address ?? selectedAddress),
        about: {
          user_id: userId,
          patient_id: member.patient?.id,
          address_type: address?.addressType ?? null,
          address: isAtClinic ? clinic?.address : address && fullAddress(address),
          required_gender: isAtClinic ? null : (gender ?? null),
          slot_id: isAtClinic ? null : (slot?.id ?? null),
        },
      };
    },
  };
}
