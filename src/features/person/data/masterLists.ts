import { getLocalizedName } from '@/components/sheets/namesByLanguage';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { nationalitySearchTerms } from './nationalitySearchTerms';

export interface Nationality {
  /** The code of two letters that is stored. */
  alphaCode2: string;
  flagPath?: string;
  en?: string;
  ar?: string;
}

/** Names are in the language of the request. A country that isn't `active` can't be chosen. */
export interface ListedCountry {
  countryId: string | number;
  countryName: string;
  active: boolean;
}
export interface ListedCity {
  cityId: string | number;
  cityName: string;
  active: boolean;
}

/** The lists behind the pickers of forms. */
export const masterLists = defineRequests('velmocore', {
  getNationalityList: {
    command: 'GET_NATIONALITY_LIST',
    signal: 'GET_NATIONALITY_LIST',
    slot: 'getNationalityList',
    owner: 'everyone',
    send: (_, token): Promise<{ body?: Nationality[] }> =>
      get(EndpointConst.ELASTIC_BASE_URL_V2 + EndpointConst.GET_NATIONALITY_LIST, token),
  },
  getNationalityBlobList: {
    command: 'GET_BLOB_NATIONALITY_LIST',
    signal: 'GET_BLOB_NATIONALITY_LIST',
    slot: 'getNationalityBlobList',
    showsLoader: false,
    owner: 'everyone',
    send: (_, token): Promise<{ body?: Nationality[] }> =>
      get(EndpointConst.BASE_URL + EndpointConst.COUNTRY_PICKER_MENU_DATA, token),
  },
  getCountryList: {
    command: 'GET_COUNTRY_LIST',
    slot: 'getCountryListApi',
    owner: 'everyone',
    send: (_, token): Promise<{ data?: ListedCountry[] }> =>
      get(EndpointConst.ELASTIC_BASE_URL_V2 + EndpointConst.GET_COUNTRY_LIST, token),
  },
  getStateList: {
    command: 'GET_STATE_LIST',
    slot: 'getStateListApi',
    owner: 'everyone',
    send: ({ country }: { country: string | number }, token) =>
      get<{ data?: { stateCode: string; stateName: string }[] }>(
        EndpointConst.ELASTIC_BASE_URL_V2 + EndpointConst.GET_STATE_LIST + country,
        token,
      ),
  },
  getCityList: {
    command: 'GET_CITY_LIST',
    slot: 'getCityListApi',
    owner: 'everyone',
    send: (
      { country, state }: { country: string | number; state?: string },
      token,
    ): Promise<{ data?: ListedCity[] }> => {
      const query = `countryId=${country}${state ? `&stateCode=${state}` : ''}`;
      return get(EndpointConst.ELASTIC_BASE_URL_V2 + EndpointConst.GET_CITY_LIST + query, token);
    },
  },
  /** The cities of the market, from a static file. */
  getCitiesData: {
    command: 'GET_CITIES_DATA',
    slot: 'getCitiesData',
    showsLoader: false,
    owner: 'everyone',
    token: 'none',
    send: () => get(EndpointConst.BLOB_DATA_BASE_URL + EndpointConst.CITY_PICKER_MENU_DATA),
  },
});

export const { getNationalityList, getNationalityBlobList, getCountryList, getStateList, getCityList } =
  masterLists.commands;

/** The nationalities as items of a choice field. */
export const nationalityItems = (answer: { body?: Nationality[] }) =>
  (answer.body ?? []).map(entry => ({
    value: entry.alphaCode2,
    label: getLocalizedName(entry) ?? '',
    image: entry.flagPath,
    otherNames: nationalitySearchTerms[entry.alphaCode2],
  }));
