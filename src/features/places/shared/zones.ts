import { onSessionEnd } from '@/base/helpers/sessionBound';
import { setUserZone } from '@/base/helpers/zones';
import { sendRequest } from '@/server/network/sendRequest';
import { getZonesForLatLong, updateZone } from '../data/addresses';
import { parseLatLong } from './latLong';

/** Whether the pharmacy delivers to this position. Positions outside the delivery area have no zone. */
export async function isLatLongServiceable(lat: number, long: number) {
  const { body } = await sendRequest(getZonesForLatLong, { params: { latlong: [{ lat, long }] } });
  return Boolean(body?.[0]?.zone?.length);
}

/** The latest request for a zone, until it ends. */
let latestRequest: Promise<void> | undefined;
onSessionEnd(() => void (latestRequest = undefined));

/** Reads and stores the zone of this address. If the request fails, the previous zone stays. */
export async function callUpdateUserZone({ latLong }: { latLong?: string }) {
  const position = parseLatLong(latLong);
  if (!position) return;
  const params = { lat: position.latitude, long: position.longitude };
  const request: Promise<void> = sendRequest(updateZone, { params }).then(
    zone => void (request === latestRequest && setUserZone(zone)),
    () => {},
  );
  latestRequest = request;
  await request;
  if (request === latestRequest) latestRequest = undefined;
}

/** Waits until no request for a zone is running. Offers and delivery times depend on the zone. */
export async function waitForZone() {
  while (latestRequest) await latestRequest;
}
