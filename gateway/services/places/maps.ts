import type { Call, Service } from '../../routers.ts';
import { search } from '../../search.ts';
import { countryNames, districtAt, districts, type District } from '../../seed/map/districts.ts';
import { shapes } from '../../seed/map/shapes.ts';
import { mapStyle } from '../../seed/map/style.ts';

type Language = 'en' | 'ar';
const languageOf = (text: string | undefined): Language => (text === 'ar' ? 'ar' : 'en');

/** A place in the words of the geocoding service, its smallest part first. */
function toResult({ id, name, city, country }: District, language: Language, lat: number, lng: number) {
  const parts = [
    { text: name[language], types: ['neighborhood', 'political'] },
    { text: city[language], types: ['locality', 'political'] },
    { text: city[language], types: ['administrative_area_level_1', 'political'] },
    { text: countryNames[country][language], types: ['country', 'political'] },
  ];
  const names = [name, city, countryNames[country]].map(words => words[language]);
  return {
    place_id: id,
    address_components: parts.map(({ text, types }) => ({ long_name: text, short_name: text, types })),
    formatted_address: names.join(language === 'ar' ? '، ' : ' - '),
    geometry: { location: { lat, lng } },
  };
}

function find({ query }: Call) {
  const language = languageOf(query.language);
  const chosen = districts.find(({ id }) => id === query.place_id);
  if (chosen) return toResult(chosen, language, chosen.latitude, chosen.longitude);
  const [lat = NaN, lng = NaN] = (query.latlng ?? '').split(',').map(Number);
  const district = districtAt(lat, lng);
  return district && toResult(district, language, lat, lng);
}

/** What people put before the name of a quarter. */
const kinds = 'area district neighbourhood حي منطقة';

/** Quarters by their name, or that of their city, in either language. */
function suggest({ query }: Call) {
  const language = languageOf(query.language);
  const country = query.components?.replace('country:', '').toUpperCase();
  const found = search(query.input ?? '', fits =>
    districts.filter(
      ({ name, city, country: itsCountry }) =>
        (!country || itsCountry === country) && fits(name.en, name.ar, city.en, city.ar, kinds),
    ),
  );
  return found.slice(0, 5).map(({ id, name, city }) => ({
    place_id: id,
    description: [name[language], city[language]].join(language === 'ar' ? '، ' : ', '),
  }));
}

/** Stands in for the services that name places and draw maps. */
export const maps: Service = ({ anyone }) => {
  anyone.get('/maps/api/geocode/json', call => {
    const result = find(call);
    return { results: result ? [result] : [], status: result ? 'OK' : 'ZERO_RESULTS' };
  });
  anyone.get('/maps/api/place/autocomplete/json', call => {
    const predictions = suggest(call);
    return { predictions, status: predictions.length ? 'OK' : 'ZERO_RESULTS' };
  });

  anyone.get('/maps/:language{en|ar}/style.json', ({ url, pathParams }) =>
    mapStyle(`${url.origin}/maps/${pathParams.language}`),
  );
  anyone.get('/maps/:language{en|ar}/land', () => shapes.land());
  anyone.get('/maps/:language{en|ar}/roads', ({ pathParams }) =>
    shapes.roads(languageOf(pathParams.language)),
  );
  anyone.get('/maps/:language{en|ar}/districts', ({ pathParams }) =>
    shapes.districts(languageOf(pathParams.language)),
  );
};
