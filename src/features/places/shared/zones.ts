import { PATIENCE_MS } from '@/base/helpers/promises';
import { ask } from '@/server/network/wrapper';
import { setUserZone } from '@/base/helpers/zones';
import { getZonesForLatLong, updateZone } from '../data/addresses';
import { parseLatLong } from './latLong';

/** Whether anything is delivered there: outside of the delivery area a point has no zone. */
export async function isLatLongServiceable(lat: number, long: number) {
  const { body } = await ask(getZonesForLatLong, { params: { latlong: [{ lat, long }] } });
  return Boolean(body?.[0]?.zone?.length);
}

/** Uses the zone of this address. If it can't be had, the last one stays. */
export async function callUpdateUserZone({ latLong }: { latLong?: string }) {
  const place = parseLatLong(latLong);
  if (!place) return;
  const params = { lat: place.latitude, long: place.longitude };
  await ask(updateZone, { params, patience: PATIENCE_MS }).then(setUserZone, () => {});
}
