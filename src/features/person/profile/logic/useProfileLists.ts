import { useSelector } from 'react-redux';
import {
  getCityList,
  getNationalityList,
  getStateList,
  nationalityItems,
} from '@/features/person/data/masterLists';
import { getCountryFlagsData } from '@/server/network/account';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { signedInAccount } from '@/base/store/patient';
import { currentLanguage } from '@/base/texts/text';
import type { Choice, Division, ProfileFields } from './profileFields';

export interface Item {
  label: string;
  value: string | number;
  image?: string;
}

const withErrorToast = async <Answer>(answer: Promise<Answer>) => {
  try {
    return await answer;
  } catch (error) {
    errorToast(error);
    throw error;
  }
};

const readCountries = async () => {
  const { body } = await withErrorToast(sendRequest(getCountryFlagsData, { params: {} }));
  return body.map(country => ({
    label: country[currentLanguage() as 'en' | 'ar'],
    value: country.countryId,
    image: country.flagPath,
    names: [country.en, country.ar],
    callingCode: country.countryCode,
  }));
};

const readStates = async (country: string | number) => {
  const { data = [] } = await withErrorToast(sendRequest(getStateList, { params: { country } }));
  return data.map(({ stateCode, stateName }) => ({
    label: stateName,
    value: stateCode,
  }));
};

const readCities = async (of: { country: string | number; state: string }) => {
  const { data = [] } = await withErrorToast(sendRequest(getCityList, { params: of }));
  return data
    .filter(({ active }) => active)
    .map(({ cityId, cityName }): Item => ({ label: cityName, value: cityId }));
};

/** The name for the divisions of a country. */
const divisionOf = (callingCode?: string): Division => (callingCode === '+971' ? 'emirate' : 'region');

/**
 * The lists to choose from. A record has only names, or only the code of a nationality, so the missing part is taken
 * from the lists. If the record has no country, it is that of the mobile number.
 */
export function useProfileLists(fields: ProfileFields) {
  const { countryCode: callingCode } = useSelector(signedInAccount);
  const nationalities = useQuery('nationalities', async () =>
    nationalityItems(await withErrorToast(sendRequest(getNationalityList))),
  );
  const countries = useQuery('countries', readCountries);
  const { country: wanted, state } = fields;
  const home = countries.data?.find(item =>
    wanted.label
      ? item.value === wanted.value || item.names.includes(wanted.label)
      : item.callingCode === callingCode,
  );
  const country: Choice = home ?? wanted;
  const states = useQuery(country.value || null, readStates);
  const cities = useQuery(
    country.value ? { country: country.value, state: String(state.value) } : null,
    readCities,
  );
  const { label } = fields.city;
  const isElsewhere =
    !!state.value && !!label && !!cities.data && !cities.data.some(city => city.label === label);
  const nationality =
    nationalities.data?.find(({ value }) => value === fields.nationality.value) ?? fields.nationality;
  return {
    lists: { nationality: nationalities, country: countries, state: states, city: cities },
    completed: { ...fields, country, nationality },
    /** The city doesn't lie in the chosen state. */
    isElsewhere,
    division: states.data?.length ? divisionOf(home?.callingCode) : undefined,
  };
}

export type List = Pick<ReturnType<typeof useQuery<unknown, Item[]>>, 'data' | 'isLoading' | 'refetch'>;
