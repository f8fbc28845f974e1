import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { signedInAccount } from '@/base/store/patient';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { showAddressDetails, fullAddress } from '@/features/places/shared/addressText';
import { isInMarket } from '@/features/places/shared/isInMarket';
import { coordinates } from '@/features/places/shared/latLong';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getCareviaPackages } from '../../data/partnerPackages';
import { comesHome } from '../../logic/comesHome';
import type { PartnerCheckoutParams } from '../../params';
import type { Lacking } from '../../logic/useSetbacks';
import type { PartnerPackage } from './partnerPackage';
import { withBooked } from './slots';

const placeOf = ({ latLong }: SavedAddress) => coordinates(latLong, '');

/**
 * The patient, place and time of a partner's package. They begin with the choices from before a sign-in, or with those
 * of `begun`, an unpaid booking. `held` is the current booking, whose time stays in the list.
 */
export function usePartnerChoice(
  params: PartnerCheckoutParams,
  begun: PartnerPackage | undefined,
  held: PartnerPackage | undefined,
) {
  const { payloadWithFilledValues: left = {} } = params;
  const { userId } = useSelector(signedInAccount);
  const inUse: SavedAddress = useSelector(epharmacyAddressSelector());
  const read = useQuery({ id: params.package.id, ...placeOf(inUse) }, wanted =>
    sendRequest(getCareviaPackages, { params: wanted, showLoader: false }),
  );
  const offer = read.data ?? params.package;
  // Whoever leads here may know no more than its name. Until it is read nobody can say where it is to be had.
  const isKnown = !!read.data || !!offer.facilities;
  const { facilities = [], service_available_at: offered } = offer;
  const visitor = facilities.find(comesHome);

  const [wanted, setOption] = useRestorableState('place', left.selectedOption);
  const option = wanted ?? (begun?.slot || offered === 'home' ? 'home' : 'clinic');
  const isAtClinic = option === 'clinic';
  const delivery = useDeliveryAddress({ isEnabled: !isAtClinic, service: 'visits' });
  const [clinic, setClinic] = useRestorableState('clinic', params.selectedClinic);
  const [slotId, setSlotId] = useRestorableState('time', left.selectedTimeSlot ?? begun?.slot?.id);
  const [gender, setGender] = useRestorableState(
    'gender',
    left.selectedGender ?? begun?.about?.required_gender ?? undefined,
  );
  const member = usePatientToBookFor(params.profileId ?? begun?.about?.patient_id);
  // It stays in the list when the booking was replaced and the answer got lost: the same time is asked for again.
  const [begunAt, setBegunAt] = useState(begun?.slot);
  const times = withBooked(visitor?.slots ?? [], held?.slot ?? begunAt);
  const slot = times.find(({ id }) => id === slotId);

  const facility = isAtClinic ? clinic : visitor;
  const hasTime = isAtClinic || (!!visitor && !!slot);
  /** The first thing that has to be chosen before anything is booked. */
  function lackingAt(address?: SavedAddress): Lacking | undefined {
    const isVisited = !!address && !!showAddressDetails(address) && isInMarket(address);
    if (!isKnown || !(isAtClinic ? clinic : isVisited)) return 'place';
    return hasTime ? undefined : 'time';
  }
  return {
    offer,
    /** Whether it is known where the package is to be had. */
    houses: {
      isKnown,
      error: isKnown ? undefined : read.error,
      isLoading: read.isLoading,
      refetch: read.refetch,
    },
    refetch() {
      setBegunAt(undefined);
      read.refetch();
    },
    userId,
    member,
    option,
    setOption,
    isAtClinic,
    clinics: facilities.filter(one => !comesHome(one)),
    clinic,
    setClinic,
    facility,
    /** Where somebody comes to. */
    delivery,
    times,
    slot,
    slotId,
    setSlotId,
    gender,
    setGender,
    /** What is lacking as far as that is known. */
    lacks: isAtClinic || delivery.isLoaded ? lackingAt(delivery.address) : undefined,
    /** For a press: what is still lacking, and the same choices in the form of the partner's service. */
    async settle() {
      const address = isAtClinic ? undefined : await delivery.ensureAddress();
      return {
        lacks: lackingAt(address),
        place: placeOf(address ?? inUse),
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
