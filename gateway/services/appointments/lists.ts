/*
 * Answers the pickers for countries, nationalities, states and cities from seed lists. The lists
 * build on each other: the app takes a countryId from the country list and sends it back to get
 * states, then adds a stateCode to get cities. Since states and cities are stored by the
 * two-letter code, getCountryCode converts the id in between.
 */
import { serveDrawings } from '../../drawings.ts';
import type { Call, Service } from '../../routers.ts';
import { citiesOf, statesOf } from '../../seed/cities.ts';
import { countries, countriesWithSms } from '../../seed/countries.ts';

/** All countries by name, with the user's market first. */
function getCountries({ country, url, translate }: Call) {
  // The map creates a new array, so the sort below doesn't reorder the shared seed list.
  const countriesWithFlags = countries.map(entry => ({
    ...entry,
    flagPath: `${url.origin}/static/flags/${entry.alphaCode2}.svg`,
  }));
  // Gives 1 or 0, so the difference in the sort is nonzero only when exactly one of the two is the
  // user's market. Otherwise the translated names decide, compared by the rules of the user's
  // language.
  const isUsersMarket = ({ alphaCode2 }: { alphaCode2: string }) => Number(alphaCode2 === country);
  return countriesWithFlags.sort(
    (a, b) =>
      isUsersMarket(b) - isUsersMarket(a) ||
      translate(a).localeCompare(translate(b), translate({ en: 'en', ar: 'ar' })),
  );
}

const getCountryCode = (countryId: string | undefined) =>
  countries.find(entry => entry.countryId === countryId)?.alphaCode2 ?? '';

/** Countries, states, cities and nationalities for the app's pickers. */
export const lists: Service = (doors, endpoints) => {
  const { anyone, visitors } = doors;
  // Pickers for phone numbers request only countries that can receive an SMS. Pickers for nationalities request all.
  anyone.get(endpoints.BASE_URL + endpoints.COUNTRY_PICKER_MENU_DATA, call => ({
    body: getCountries(call).filter(
      ({ alphaCode2 }) => call.query.sms !== 'true' || countriesWithSms.includes(alphaCode2),
    ),
  }));

  const listsUrl = endpoints.ELASTIC_BASE_URL_V2;
  visitors.get(listsUrl + endpoints.GET_NATIONALITY_LIST, call => ({ body: getCountries(call) }));
  visitors.get(listsUrl + endpoints.GET_COUNTRY_LIST, call => ({
    data: getCountries(call).map(country => ({
      countryId: country.countryId,
      countryName: call.translate(country),
      active: true,
    })),
  }));
  visitors.get(listsUrl + endpoints.GET_STATE_LIST, ({ query, translate }) => ({
    data: statesOf(getCountryCode(query.countryId)).map(state => ({
      stateCode: state.stateCode,
      stateName: translate(state),
      active: true,
    })),
  }));
  visitors.get(listsUrl + endpoints.GET_CITY_LIST, ({ query, translate }) => {
    const cities = citiesOf(getCountryCode(query.countryId), query.stateCode);
    // A known country with id 7 and no cities gives one option, "c7", with the country's name. An
    // unknown country gives an empty list.
    const country = countries.find(({ countryId }) => countryId === query.countryId);
    // If a country has no list of cities, the answer contains the country itself as a city.
    const options = cities.length || !country ? cities : [{ cityId: `c${country.countryId}`, ...country }];
    return { data: options.map(city => ({ cityId: city.cityId, cityName: translate(city), active: true })) };
  });

  anyone.get(endpoints.BLOB_DATA_BASE_URL + endpoints.CITY_PICKER_MENU_DATA, ({ country }) =>
    citiesOf(country),
  );

  serveDrawings(doors, 'flags', async name => {
    // Loads the flags only when a drawing is requested. Later imports reuse the loaded module.
    const flags: Record<string, string> = await import('country-flag-icons/string/3x2');
    return flags[name];
  });
};
