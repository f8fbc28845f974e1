import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useKept } from '@/base/navigation/useKept';
import { epharmacyAddressSelector, loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { useBookedFor } from '@/features/person/shared/useBookedFor';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { showAddressDetails } from '@/features/places/shared/addressText';
import { coordinates } from '@/features/places/shared/latLong';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getCareviaPackages } from '../../data/partnerPackages';
import { comesHome } from '../../logic/comesHome';
import type { PartnerCheckoutParams } from '../../params';
import type { PartnerPackage } from './partnerPackage';
import { withBooked } from './slots';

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
  const { userId } = useSelector(loggedInUserSelector());
  const address: SavedAddress = useSelector(epharmacyAddressSelector());
  const place = coordinates(address.latLong, '');
  const read = useRead({ id: params.package.id, ...place }, wanted =>
    ask(getCareviaPackages, { params: wanted, showLoader: false }),
  );
  const offer = read.data ?? params.package;
  const { facilities = [], service_available_at: offered } = offer;
  const visitor = facilities.find(comesHome);

  const isHome = begun?.slot || offered === 'home';
  const [option, setOption] = useKept('place', left.selectedOption ?? (isHome ? 'home' : 'clinic'));
  const isAtClinic = option === 'clinic';
  const [clinic, setClinic] = useKept('clinic', params.selectedClinic);
  const [slotId, setSlotId] = useKept('time', left.selectedTimeSlot ?? begun?.slot?.id);
  const [gender, setGender] = useKept(
    'gender',
    left.selectedGender ?? begun?.about?.required_gender ?? undefined,
  );
  const member = useBookedFor(params.profileId ?? begun?.about?.patient_id);
  // It stays in the list when the booking was replaced and the answer got lost: the same time is asked for again.
  const [begunAt, setBegunAt] = useState(begun?.slot);
  const times = withBooked(visitor?.slots ?? [], held?.slot ?? begunAt);
  const slot = times.find(({ id }) => id === slotId);

  const facility = isAtClinic ? clinic : visitor;
  const hasAddress = !!(address.id && showAddressDetails(address));
  const hasPlace = isAtClinic ? !!clinic : hasAddress;
  const hasTime = isAtClinic || (!!visitor && !!slot);
  return {
    offer,
    readAgain() {
      setBegunAt(undefined);
      read.readAgain();
    },
    member,
    option,
    setOption,
    isAtClinic,
    clinics: facilities.filter(one => !comesHome(one)),
    clinic,
    setClinic,
    facility,
    address: hasAddress ? address : undefined,
    place,
    times,
    slot,
    slotId,
    setSlotId,
    gender,
    setGender,
    /** The same choices in the form of the partner's service. */
    about: {
      user_id: userId,
      patient_id: member.patient?.id,
      address_type: isAtClinic ? null : (address.addressType ?? null),
      address: isAtClinic ? clinic?.address : showAddressDetails(address),
      required_gender: isAtClinic ? null : (gender ?? null),
      slot_id: isAtClinic ? null : (slot?.id ?? null),
    },
    /** What has to be chosen before anything is booked, the first thing first. */
    lacks: hasPlace ? (hasTime ? undefined : ('time' as const)) : ('place' as const),
  };
}
