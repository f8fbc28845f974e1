import { onSessionEnd } from '@/base/helpers/sessionBound';
import { sendRequest } from '@/server/network/wrapper';
import { setUserZone } from '@/base/helpers/zones';
import { getZonesForLatLong, updateZone } from '../data/addresses';
import { parseLatLong } from './latLong';

/** Whether anything is delivered there: outside of the delivery area a point has no zone. */
export async function isLatLongServiceable(lat: number, long: number) {
  const { body } = await sendRequest(getZonesForLatLong, { params: { latlong: [{ lat, long }] } });
  return Boolean(body?.[0]?.zone?.length);
}

/** The newest request for a zone, until it has ended. */
let newest: Promise<void> | undefined;
onSessionEnd(() => void (newest = undefined));

/** Uses the zone of this address, however long that takes. If it can't be had, the last one stays. */
export async function callUpdateUserZone({ latLong }: { latLong?: string }) {
  const place = parseLatLong(latLong);
  if (!place) return;
  const params = { lat: place.latitude, long: place.longitude };
  const request: Promise<void> = sendRequest(updateZone, { params }).then(
    zone => void (request === newest && setUserZone(zone)),
    () => {},
  );
  newest = request;
  await request;
  if (request === newest) newest = undefined;
}

/** Settles when no zone is being asked for any more: what is offered, and when it comes, depends on it. */
export async function zoneIsSettled() {
  while (newest) await newest;
}
