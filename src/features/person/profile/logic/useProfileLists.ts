import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import type { QueryResult } from '@/components/screen/QueryBody';
import { getLocalizedName } from '@/components/sheets/namesByLanguage';
import {
  getCityList,
  getNationalityList,
  getStateList,
  nationalityItems,
} from '@/features/person/data/masterLists';
import { nationalitySearchTerms } from '@/features/person/data/nationalitySearchTerms';
import { getCountryFlagsData } from '@/server/network/account';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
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
    label: getLocalizedName(country) ?? '',
    value: country.countryId,
    image: country.flagPath,
    // Some records contain only a code or a short name, such as "UAE".
    names: [
      country.en,
      country.ar,
      country.alphaCode2,
      ...(nationalitySearchTerms[country.alphaCode2] ?? []),
    ],
    otherNames: nationalitySearchTerms[country.alphaCode2],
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

const readCities = async (params: { country: string | number; state: string }) => {
  const { data = [] } = await withErrorToast(sendRequest(getCityList, { params }));
  return data
    .filter(({ active }) => active)
    .map(({ cityId, cityName }): Item => ({ label: cityName, value: cityId }));
};

/** The name for the parts of a country. */
const getDivision = (callingCode?: string): Division => (callingCode === '+971' ? 'emirate' : 'region');

/**
 * The lists to choose from, and the fields with values from these lists: a record contains only names, or only the code
 * of a nationality. If the record has no country, the country of the account's mobile number is used, unless several
 * countries have this calling code.
 */
export function useProfileLists(fields: ProfileFields) {
  const { countryCode: callingCode } = useSelector(signedInAccount);
  const nationalities = useQuery('nationalities', async () =>
    nationalityItems(await withErrorToast(sendRequest(getNationalityList))),
  );
  const countries = useQuery('countries', readCountries);
  const { country: currentCountry, state } = fields;
  const countriesOfNumber = countries.data?.filter(item => item.callingCode === callingCode);
  const suggestedCountry = countriesOfNumber?.length === 1 ? countriesOfNumber[0] : undefined;
  const listedCountry = currentCountry.label
    ? countries.data?.find(
        item => item.value === currentCountry.value || item.names.includes(currentCountry.label),
      )
    : suggestedCountry;
  const country: Choice = listedCountry ?? currentCountry;
  const states = useQuery(country.value || null, readStates);
  const cities = useQuery(
    country.value ? { country: country.value, state: String(state.value) } : null,
    readCities,
  );
  const { label } = fields.city;
  const isCityElsewhere =
    !!state.value && !!label && !!cities.data && !cities.data.some(city => city.label === label);
  const nationality =
    nationalities.data?.find(({ value }) => value === fields.nationality.value) ?? fields.nationality;
  return {
    lists: {
      nationality: nationalities,
      country: countries,
      state: states,
      // Without the countries, the record's country has no id yet, with which the cities are loaded.
      city: country.value || countries.data ? cities : countries,
    },
    completedFields: { ...fields, country, nationality },
    /** Whether the city lies outside the chosen state. */
    isCityElsewhere,
    division: states.data?.length ? getDivision(listedCountry?.callingCode) : undefined,
  };
}

export type ListQuery = QueryResult<Item[]>;
