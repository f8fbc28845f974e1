/*
 * Collects a patient's country, city and area before a video visit, stores them in the patient's
 * profile and opens the waiting room. The first address in the profile supplies a city and an area
 * until the patient chooses or types others. The chosen country decides which cities are requested
 * and whether city and area are required. Saving first checks the fields, then sends the address,
 * and goes on to the waiting room even if sending fails.
 */
import { useNavigation } from '@react-navigation/native';
import type { Address } from 'fhir/r4';
import { useState } from 'react';
import { UAE_COUNTRY_ID } from '@/base/constants/markets';
import { convertArrayIntoPickerData } from '@/base/helpers/pickerItems';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/handle';
import { familyMemberById } from '@/base/store/patient';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { getCityList, getCountryList } from '@/features/person/data/masterLists';
import { storeProfile } from '@/features/person/data/profileList';
import { editProfile } from '@/features/person/data/profiles';
import { errorMessageToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { keepUnchanged } from '@/features/person/shared/keepUnchanged';
import { addressPartsToClear } from '@/features/person/shared/addressPartsToClear';
import { enterWaitingRoom } from '../shared/enterWaitingRoom';
import type { AppointmentView } from '../shared/readAppointment';

const profileOf = ({ patient }: AppointmentView) => familyMemberById(patient.id)(store.getState());

const isActive = ({ active }: { active: boolean }) => active;

/** Where a patient is while a doctor sees them by video. In the Emirates the country alone doesn't say enough. */
export function useWhereabouts(booking: AppointmentView) {
  const navigation = useNavigation();
  // The addresses are read once, when the screen opens, so the suggestions and the address sent
  // later rest on the same list even if the store changes meanwhile.
  const [addresses] = useState(() => profileOf(booking)?.address ?? []);
  const [known] = addresses;
  // The country has no suggestion from the stored address, unlike city and area, so the patient
  // has to state it.
  const [country, setCountry] = useRestorableState('country', '');
  const [chosenCity, setCity] = useRestorableState('city', '');
  const [typedArea, setArea] = useRestorableState<string>('area');
  const [isChecked, setIsChecked] = useState(false);

  const countries = useQuery({}, async () => {
    // An answer without data counts as an empty list, and an empty list makes its own field
    // optional below.
    const { data = [] } = await sendRequest(getCountryList, { timeoutMs: SHORT_TIMEOUT_MS });
    return convertArrayIntoPickerData(data.filter(isActive), 'countryName', 'countryId');
  });
  const cities = useQuery(country ? { country } : null, async params => {
    const { data = [] } = await sendRequest(getCityList, { params, timeoutMs: SHORT_TIMEOUT_MS });
    return convertArrayIntoPickerData(data.filter(isActive), 'cityName', 'cityId');
  });
  // The profile holds the name of a city, but the picker works with ids. If the stored city is
  // 'Dubai' and the list has the label 'Dubai' with the value '7', city becomes '7'. Without a
  // match it is ''.
  const city = chosenCity || (cities.data?.find(({ label }) => label === known?.city)?.value ?? '');
  // The district on file lies in the city on file.
  const cityName = cities.data?.find(({ value }) => value === city)?.label;
  // While the cities are loading, cityName is undefined, so a stored area that comes with a city
  // isn't suggested yet. A stored area without a city is suggested at once.
  const knownArea = known?.city && known.city !== cityName ? '' : (known?.text ?? '');
  // An area that was emptied is '' and not undefined, so ?? keeps it empty and the stored area
  // doesn't come back.
  const area = typedArea ?? knownArea;
  /** Another country or city leaves nothing of the former one behind. */
  const leave = (part: 'country' | 'city', chosen: string) => {
    const emptied = addressPartsToClear({ country, city, area }, part, chosen);
    if (emptied.includes('city')) setCity('');
    if (emptied.includes('area')) setArea('');
  };

  const isHere = country === UAE_COUNTRY_ID;
  // Nobody is kept from their doctor by a list that can't be read.
  const faults: Record<string, TextKey | false> = {
    country: !!countries.data?.length && !country && 'Validator.validCountry',
    city: isHere && !!cities.data?.length && !city && 'Validator.validCity',
    area: isHere && !area.trim() && 'Validator.validArea',
  };
  // Errors stay hidden until the first attempt to save. After that they follow the fields with
  // each render.
  const faultOf = (field: string) => {
    const fault = isChecked && faults[field];
    return fault ? getLocalizedText(fault) : undefined;
  };

  async function passOn() {
    // This is reached when the list of countries couldn't be read. The error becomes false in
    // save, so the patient still gets to the waiting room.
    if (!country) throw new Error('Nobody could say where they are');
    const nameIn = (items: typeof countries.data, id: string) =>
      items?.find(({ value }) => value === id)?.label;
    // The address takes names instead of ids, because the stored city is later looked up by its
    // label.
    const place: Address = {
      text: area.trim(),
      city: nameIn(cities.data, city),
      country: nameIn(countries.data, country),
    };
    const [home, ...others] = addresses;
    // A patient at home has only added the country to the address on record.
    const address = keepUnchanged(
      [{ ...place, ...home }, ...others],
      [place, ...addresses],
      ([first = {}]) => [first.text?.trim(), first.city, first.country],
    );
    const params = { resourceType: 'Patient' as const, id: booking.patient.id, address };
    storeProfile(await sendRequest(editProfile, { params, showLoader: true, timeoutMs: SHORT_TIMEOUT_MS }));
  }
  const save = useMutation(async () => {
    setIsChecked(true);
    // The faults come from the render in which save was called. If there is one, the screen stays
    // open and faultOf now shows it.
    if (Object.values(faults).some(Boolean)) return;
    // A failed request becomes false instead of an exception, so the steps below run either way
    // and the message appears at the end.
    const isPassedOn = await passOn().then(
      () => true,
      () => false,
    );
    // Whoever has gone elsewhere meanwhile isn't led away from there.
    if (!navigation.isFocused()) return;
    // Whoever leaves the waiting room isn't asked again.
    navigation.goBack();
    enterWaitingRoom(booking, 'country');
    if (!isPassedOn) errorMessageToast(getLocalizedText('Whereabouts.notPassedOn'));
  });

  return {
    /** What can be chosen is still underway. */
    isReading: [countries, cities].some(({ data, isLoading }) => !data && isLoading),
    countries,
    country,
    chooseCountry(id: string) {
      leave('country', id);
      setCountry(id);
    },
    cities,
    city,
    chooseCity(id: string) {
      // This has to come before setCity, because it may set the city to '' and the new choice must
      // be the last value set.
      leave('city', id);
      setCity(id);
    },
    area,
    setArea,
    faultOf,
    save,
  };
}
