import { useNavigation } from '@react-navigation/native';
import type { Address } from 'fhir/r4';
import { useState } from 'react';
import { UAE_COUNTRY_ID } from '@/base/constants/markets';
import { convertArrayIntoPickerData } from '@/base/helpers/pickerItems';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { familyMemberById } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { getCityList, getCountryList } from '@/features/person/data/masterLists';
import { storeProfile } from '@/features/person/data/profileList';
import { editProfile } from '@/features/person/data/profiles';
import { addressPartsToClear } from '@/features/person/shared/addressPartsToClear';
import { keepUnchanged } from '@/features/person/shared/keepUnchanged';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { enterWaitingRoom } from '../shared/enterWaitingRoom';
import type { AppointmentView } from '../shared/readAppointment';

const getProfile = ({ patient }: AppointmentView) => familyMemberById(patient.id)(store.getState());

const isActive = ({ active }: { active: boolean }) => active;

/**
 * Asks before a video visit where the patient is, and sends the location to the hospital. In the Emirates, the country
 * alone isn't enough.
 */
export function usePatientLocation(booking: AppointmentView) {
  const navigation = useNavigation();
  const [addresses] = useState(() => getProfile(booking)?.address ?? []);
  const [storedAddress] = addresses;
  const [country, setCountry] = useRestorableState('country', '');
  const [selectedCity, setCity] = useRestorableState('city', '');
  const [typedArea, setArea] = useRestorableState<string>('area');
  const [isChecked, setIsChecked] = useState(false);

  const countries = useQuery({}, async () => {
    const { data = [] } = await sendRequest(getCountryList, { timeoutMs: SHORT_TIMEOUT_MS });
    return convertArrayIntoPickerData(data.filter(isActive), 'countryName', 'countryId');
  });
  const cities = useQuery(country ? { country } : null, async params => {
    const { data = [] } = await sendRequest(getCityList, { params, timeoutMs: SHORT_TIMEOUT_MS });
    return convertArrayIntoPickerData(data.filter(isActive), 'cityName', 'cityId');
  });
  const city = selectedCity || (cities.data?.find(({ label }) => label === storedAddress?.city)?.value ?? '');
  // The stored district belongs to the stored city.
  const cityName = cities.data?.find(({ value }) => value === city)?.label;
  const storedArea =
    storedAddress?.city && storedAddress.city !== cityName ? '' : (storedAddress?.text ?? '');
  const area = typedArea ?? storedArea;
  /** Another country or city clears the parts of the address that depend on it. */
  const clearDependentParts = (field: 'country' | 'city', newValue: string) => {
    const partsToClear = addressPartsToClear({ country, city, area }, field, newValue);
    if (partsToClear.includes('city')) setCity('');
    if (partsToClear.includes('area')) setArea('');
  };

  const isInEmirates = country === UAE_COUNTRY_ID;
  // If a list can't be read, its field isn't required: the patient has to reach the doctor.
  const errors: Record<string, TextKey | false> = {
    country: !!countries.data?.length && !country && 'Validator.validCountry',
    city: isInEmirates && !!cities.data?.length && !city && 'Validator.validCity',
    area: isInEmirates && !area.trim() && 'Validator.validArea',
  };
  const getError = (field: string) => {
    const error = isChecked && errors[field];
    return error ? getLocalizedText(error) : undefined;
  };

  async function saveLocation() {
    if (!country) throw new Error('Nobody could say where they are');
    const getName = (items: typeof countries.data, id: string) =>
      items?.find(({ value }) => value === id)?.label;
    const location: Address = {
      text: area.trim(),
      city: getName(cities.data, city),
      country: getName(countries.data, country),
    };
    const [home = {}, ...others] = addresses;
    const storedFields = Object.fromEntries(Object.entries(home).filter(([, value]) => value));
    // A patient at home has only added the country to the stored address.
    const address = keepUnchanged(
      [{ ...location, ...storedFields }, ...others],
      [location, ...addresses],
      ([first = {}]) => [first.text?.trim(), first.city, first.country],
    );
    const params = { resourceType: 'Patient' as const, id: booking.patient.id, address };
    storeProfile(await sendRequest(editProfile, { params, showLoader: true, timeoutMs: SHORT_TIMEOUT_MS }));
  }
  const save = useMutation(async () => {
    setIsChecked(true);
    if (Object.values(errors).some(Boolean)) return;
    const isSaved = await saveLocation().then(
      () => true,
      () => false,
    );
    // If the patient has opened another screen meanwhile, that screen stays open.
    if (!navigation.isFocused()) return;
    // This screen closes first, so that a patient who leaves the waiting room doesn't return to it.
    navigation.goBack();
    enterWaitingRoom(booking, 'country');
    if (!isSaved) errorMessageToast(getLocalizedText('Whereabouts.notPassedOn'));
  });

  return {
    /** The countries or cities are still loading. */
    isLoading: [countries, cities].some(({ data, isFetching }) => !data && isFetching),
    countries,
    country,
    chooseCountry(id: string) {
      clearDependentParts('country', id);
      setCountry(id);
    },
    cities,
    city,
    chooseCity(id: string) {
      clearDependentParts('city', id);
      setCity(id);
    },
    area,
    setArea,
    getError,
    save,
  };
}
