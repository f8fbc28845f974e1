/*
 * Answers place searches in the format of a geocoding service from a fixed list of districts, and
 * serves the style and shapes of the map. Suggestions use the district's id as place_id, and
 * findPlace accepts that id, so a chosen suggestion can be turned into a location. Searches take
 * the language from the query, the map layers from the path.
 */
import type { Call, Service } from '../../routers.ts';
import { search } from '../../search.ts';
import { countryNames, findDistrict, districts, type District } from '../../seed/map/districts.ts';
import { shapes } from '../../seed/map/shapes.ts';
import { mapStyle } from '../../seed/map/style.ts';

type Language = 'en' | 'ar';
/**
 * Anything other than exactly "ar", including a missing value, means English.
 */
const getLanguage = (text: string | undefined): Language => (text === 'ar' ? 'ar' : 'en');

/** A district in the format of the geocoding service, with the smallest part of the address first. */
function toResult({ id, name, city, country }: District, language: Language, lat: number, lng: number) {
  // The city fills two levels, locality and administrative area, so an app that reads either one
  // finds it.
  const parts = [
    { text: name[language], types: ['neighborhood', 'political'] },
    { text: city[language], types: ['locality', 'political'] },
    { text: city[language], types: ['administrative_area_level_1', 'political'] },
    { text: countryNames[country][language], types: ['country', 'political'] },
  ];
  // Built separately from the parts above, so that the city appears only once in the formatted
  // address.
  const names = [name, city, countryNames[country]].map(text => text[language]);
  return {
    place_id: id,
    address_components: parts.map(({ text, types }) => ({ long_name: text, short_name: text, types })),
    formatted_address: names.join(language === 'ar' ? '، ' : ' - '),
    geometry: { location: { lat, lng } },
  };
}

function findPlace({ query }: Call) {
  const language = getLanguage(query.language);
  // A known place_id wins over coordinates and is answered with the district's own location.
  const requestedDistrict = districts.find(({ id }) => id === query.place_id);
  if (requestedDistrict)
    return toResult(requestedDistrict, language, requestedDistrict.latitude, requestedDistrict.longitude);
  // Without latlng the split gives one empty string, which Number turns into 0, so lat is 0 and
  // lng falls back to NaN.
  const [lat = NaN, lng = NaN] = (query.latlng ?? '').split(',').map(Number);
  const district = findDistrict(lat, lng);
  // Returns the point that was asked for, not the centre of the district.
  return district && toResult(district, language, lat, lng);
}

/** Words that users type before the name of a district. */
const districtWords = 'area district neighbourhood حي منطقة';

/** Finds districts by their own name or the name of their city, in either language. */
function suggest({ query }: Call) {
  const language = getLanguage(query.language);
  // "country:ae" becomes "AE", the form that districts use. Without components the country isn't
  // limited.
  const country = query.components?.replace('country:', '').toUpperCase();
  // The district words are passed as one more text to match, so typing "district" before a name
  // doesn't rule that name out.
  const matchingDistricts = search(query.input ?? '', matches =>
    districts.filter(
      ({ name, city, country: itsCountry }) =>
        (!country || itsCountry === country) && matches(name.en, name.ar, city.en, city.ar, districtWords),
    ),
  );
  return matchingDistricts.slice(0, 5).map(({ id, name, city }) => ({
    place_id: id,
    description: [name[language], city[language]].join(language === 'ar' ? '، ' : ', '),
  }));
}

/** Replaces the services that find places and draw maps. */
export const maps: Service = ({ anyone }) => {
  anyone.get('/maps/api/geocode/json', call => {
    const result = findPlace(call);
    // An unknown place is a normal answer with an empty list and its own status, not an error.
    return { results: result ? [result] : [], status: result ? 'OK' : 'ZERO_RESULTS' };
  });
  anyone.get('/maps/api/place/autocomplete/json', call => {
    const predictions = suggest(call);
    return { predictions, status: predictions.length ? 'OK' : 'ZERO_RESULTS' };
  });

  // The style gets the base address with the language in it, the same base under which the land,
  // roads and districts routes lie.
  anyone.get('/maps/:language{en|ar}/style.json', ({ url, pathParams }) =>
    mapStyle(`${url.origin}/maps/${pathParams.language}`),
  );
  anyone.get('/maps/:language{en|ar}/land', () => shapes.land());
  anyone.get('/maps/:language{en|ar}/roads', ({ pathParams }) =>
    shapes.roads(getLanguage(pathParams.language)),
  );
  anyone.get('/maps/:language{en|ar}/districts', ({ pathParams }) =>
    shapes.districts(getLanguage(pathParams.language)),
  );
};
