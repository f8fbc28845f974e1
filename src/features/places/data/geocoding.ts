import { GOOGLE_GEOCODE_API_URL } from '@/base/constants/websites';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { processValues } from '@/base/store/singletons/processValues';
import { currentLanguage } from '@/base/texts/text';
import { settings } from '@/platform/settings';
import type { GeocodingResult } from './addressDetails';

/** What differs from market to market. */
const AppLocalConfigs: Record<string, { GOOGLE_MAP_API_KEY: string } | undefined> = {
  AE: { GOOGLE_MAP_API_KEY: settings.mapKeyAE ?? '' },
  SA: { GOOGLE_MAP_API_KEY: settings.mapKeySA ?? '' },
};

const RESULT_TYPES = [
  'street_address',
  'route',
  'neighborhood',
  'sublocality',
  'locality',
  'administrative_area_level_1',
  'administrative_area_level_2',
  'administrative_area_level_3',
].join('|');

/** The service is outside of ours, so no token goes there. It tells in `status` what has become of a question. */
async function ask<Answer>(path: string, query: string): Promise<Answer> {
  const key = AppLocalConfigs[processValues.countryCode]?.GOOGLE_MAP_API_KEY ?? '';
  const address = `${GOOGLE_GEOCODE_API_URL}${path}?key=${key}&${query}`;
  const response = await withTimeout(SHORT_TIMEOUT_MS, fetch(address));
  const answer = await response.json();
  if (!['OK', 'ZERO_RESULTS'].includes(answer.status)) throw new Error(`Geocoding: ${answer.status}`);
  return answer;
}

const language = () => `language=${currentLanguage().toLowerCase()}`;

async function geocode(query: string) {
  const { results } = await ask<{ results: GeocodingResult[] }>('geocode/json', query);
  return results[0];
}

/** What stands at a point; nothing in the desert and at sea. */
export const getAddressFromLocation = (point: Record<'latitude' | 'longitude', number | string>) =>
  geocode(`latlng=${point.latitude},${point.longitude}&${language()}&result_type=${RESULT_TYPES}`);

/** A place that the search has found. */
export const getPlace = (id: string) => geocode(`place_id=${encodeURIComponent(id)}&${language()}`);

export interface FoundPlace {
  place_id: string;
  description: string;
}

/** Places of the market whose names begin as the text does. */
export async function findPlaces(text: string) {
  const { predictions } = await ask<{ predictions: FoundPlace[] }>(
    'place/autocomplete/json',
    `input=${encodeURIComponent(text)}&${language()}&components=country:${processValues.countryCode.toLowerCase()}`,
  );
  return predictions;
}
