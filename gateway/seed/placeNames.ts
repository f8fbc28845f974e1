import type { LocalizedText } from '../refusals.ts';
import { citiesOf, statesOf } from './cities.ts';
import { countryNames, districts } from './map/districts.ts';

/** Quarters that the map doesn't name. */
const others: [en: string, ar: string][] = [
  ['Nad Al Sheba', 'ند الشبا'],
  ['Al Shati', 'الشاطئ'],
  ['Al Ulaya', 'العليا'],
];

const markets = ['AE', 'SA'];
const places: LocalizedText[] = [
  ...districts.flatMap(({ name, city }) => [name, city]),
  ...markets.flatMap(country => [...statesOf(country), ...citiesOf(country)]),
  ...Object.values(countryNames),
  ...others.map(([en, ar]) => ({ en, ar })),
];

/** A name in both languages, whichever somebody has written. An unknown one stays as it is. */
export const getPlaceName = (name: string): LocalizedText =>
  places.find(({ en, ar }) => en === name || ar === name) ?? { en: name, ar: name };
