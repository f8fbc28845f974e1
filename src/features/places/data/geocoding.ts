import { getMarket } from '@/base/constants/markets';
import { GOOGLE_GEOCODE_API_URL } from '@/base/constants/websites';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { processValues } from '@/base/store/singletons/processValues';
import { currentLanguage } from '@/base/texts/text';
import type { GeocodingResult } from './addressDetails';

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

/** This is an outside service, so the request has no token. Its answer has the result of the request in `status`. */
async function sendGeocodingRequest<Answer>(path: string, query: string): Promise<Answer> {
  const url = `${GOOGLE_GEOCODE_API_URL}${path}?key=${getMarket().mapKey}&${query}`;
  const response = await withTimeout(SHORT_TIMEOUT_MS, fetch(url));
  const answer = await response.json();
  if (!['OK', 'ZERO_RESULTS'].includes(answer.status)) throw new Error(`Geocoding: ${answer.status}`);
  return answer;
}

const language = () => `language=${currentLanguage().toLowerCase()}`;

async function geocode(query: string) {
  const { results } = await sendGeocodingRequest<{ results: GeocodingResult[] }>('geocode/json', query);
  return results[0];
}

/** The address at a position. Undefined where there is none, such as in the desert and at sea. */
export const getAddressFromLocation = (point: Record<'latitude' | 'longitude', number | string>) =>
  geocode(`latlng=${point.latitude},${point.longitude}&${language()}&result_type=${RESULT_TYPES}`);

/** The address of a place that the user has chosen from the suggestions. */
export const getPlace = (id: string) => geocode(`place_id=${encodeURIComponent(id)}&${language()}`);

export interface PlaceSuggestion {
  place_id: string;
  description: string;
}

/** Suggests places in the current market whose names begin with the typed text. */
export async function findPlaces(text: string) {
  const { predictions } = await sendGeocodingRequest<{ predictions: PlaceSuggestion[] }>(
    'place/autocomplete/json',
    `input=${encodeURIComponent(text)}&${language()}&components=country:${processValues.countryCode.toLowerCase()}`,
  );
  return predictions;
}
