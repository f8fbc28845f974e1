import type { Call, Service } from '../../routers.ts';
import { serveDrawings } from '../../drawings.ts';
import { citiesOf, statesOf } from '../../seed/cities.ts';
import { countries, countriesWithSms } from '../../seed/countries.ts';

/** By name, the market's own country first. */
function countriesFor({ country, url, translate }: Call) {
  const listed = countries.map(entry => ({
    ...entry,
    flagPath: `${url.origin}/static/flags/${entry.alphaCode2}.svg`,
  }));
  const isHome = ({ alphaCode2 }: { alphaCode2: string }) => Number(alphaCode2 === country);
  return listed.sort(
    (a, b) =>
      isHome(b) - isHome(a) || translate(a).localeCompare(translate(b), translate({ en: 'en', ar: 'ar' })),
  );
}

const codeOf = (countryId: string | undefined) =>
  countries.find(entry => entry.countryId === countryId)?.alphaCode2 ?? '';

/** Countries, states, cities and nationalities for the pickers. */
export const lists: Service = (doors, at) => {
  const { anyone, visitors } = doors;
  // Pickers of phone numbers ask for the countries that can get an SMS, those of nationalities for all.
  anyone.get(at.BASE_URL + at.COUNTRY_PICKER_MENU_DATA, call => ({
    body: countriesFor(call).filter(
      ({ alphaCode2 }) => call.query.sms !== 'true' || countriesWithSms.includes(alphaCode2),
    ),
  }));

  const lists = at.ELASTIC_BASE_URL_V2;
  visitors.get(lists + at.GET_NATIONALITY_LIST, call => ({ body: countriesFor(call) }));
  visitors.get(lists + at.GET_COUNTRY_LIST, call => ({
    data: countriesFor(call).map(country => ({
      countryId: country.countryId,
      countryName: call.translate(country),
      active: true,
    })),
  }));
  visitors.get(lists + at.GET_STATE_LIST, ({ query, translate }) => ({
    data: statesOf(codeOf(query.countryId)).map(state => ({
      stateCode: state.stateCode,
      stateName: translate(state),
      active: true,
    })),
  }));
  visitors.get(lists + at.GET_CITY_LIST, ({ query, translate }) => {
    const cities = citiesOf(codeOf(query.countryId), query.stateCode);
    const country = countries.find(({ countryId }) => countryId === query.countryId);
    // For a country without a list of cities, the country itself stands in the list.
    const found = cities.length || !country ? cities : [{ cityId: `c${country.countryId}`, ...country }];
    return { data: found.map(city => ({ cityId: city.cityId, cityName: translate(city), active: true })) };
  });

  anyone.get(at.BLOB_DATA_BASE_URL + at.CITY_PICKER_MENU_DATA, ({ country }) => citiesOf(country));

  serveDrawings(doors, 'flags', async name => {
    const flags: Record<string, string> = await import('country-flag-icons/string/3x2');
    return flags[name];
  });
};
