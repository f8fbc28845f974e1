import type { LocalizedText } from '../refusals.ts';
import { citiesOf, statesOf } from './cities.ts';
import { countryNames, districts } from './map/districts.ts';

/** Districts that the map doesn't contain. */
const otherDistricts: [en: string, ar: string][] = [
  ['Nad Al Sheba', 'ند الشبا'],
  ['Al Shati', 'الشاطئ'],
  ['Al Ulaya', 'العليا'],
];

const markets = ['AE', 'SA'];
const places: LocalizedText[] = [
  ...districts.flatMap(({ name, city }) => [name, city]),
  ...markets.flatMap(country => [...statesOf(country), ...citiesOf(country)]),
  ...Object.values(countryNames),
  ...otherDistricts.map(([en, ar]) => ({ en, ar })),
];

/** The name of a place in both languages, found by either of them. Unknown names are returned unchanged. */
export const getPlaceName = (name: string): LocalizedText =>
  places.find(({ en, ar }) => en === name || ar === name) ?? { en: name, ar: name };
