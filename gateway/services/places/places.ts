/*
 * Tells which delivery zones cover a point, and supplies a default address for each market. A
 * posted point and the default address's point both go through getZonesAnswer, so the two answers
 * have the same form. The route for many points returns only zone ids, next to each point. Naming
 * the current location uses the map's districts instead of the delivery zones.
 */
import { isExpressZone } from '../../pharmacy/zones.ts';
import { refuse } from '../../refusals.ts';
import type { Call, Service } from '../../routers.ts';
import { findDistrict } from '../../seed/map/districts.ts';
import { defaultPlaces, findDeliveryZones } from '../../seed/places.ts';

/**
 * Both lists come from the same zones in the same order. Where nothing is delivered, both are
 * empty.
 */
function getZonesAnswer(country: string, latitude: number, longitude: number) {
  const zones = findDeliveryZones(country, latitude, longitude);
  return {
    data: zones.map(({ id }) => id),
    additionalInfo: zones.map(({ id, name }) => ({ zoneId: id, zoneName: name, express: isExpressZone(id) })),
  };
}

/**
 * Narrows the type, so the code can be used as a key of defaultPlaces. Lowercase codes don't pass.
 */
const isMarket = (code?: string): code is keyof typeof defaultPlaces => code === 'AE' || code === 'SA';

function defaultAddress({ query, country, translate }: Call) {
  // A user in AE who asks for "SA" gets the address with the id default-SA. Any other value falls
  // back to the user's own country.
  const market = isMarket(query.getDefaultAddress) ? query.getDefaultAddress : country;
  const { latLong, ...names } = defaultPlaces[market];
  // The order here, from the smallest place to the largest, is also the order in the formatted
  // address.
  const [areaName, cityName, countryName] = [
    translate(names.area),
    translate(names.city),
    translate(names.country),
  ];
  const formattedAddress = [areaName, cityName, countryName].join(translate({ en: ', ', ar: '، ' }));
  return { id: `default-${market}`, areaName, cityName, countryName, formattedAddress, latLong };
}

/** Delivery zones, and the default address for users without an address. */
export const places: Service = ({ visitors }, endpoints) => {
  // Number accepts coordinates sent as text as well as numbers.
  visitors.post(endpoints.BASE_URL + endpoints.UPDATE_ZONE, ({ body, country }) =>
    getZonesAnswer(country, Number(body.latitude), Number(body.longitude)),
  );

  // Return each point with its numbers unchanged: the app uses them to find the point in the answer.
  visitors.post(endpoints.BASE_URL + endpoints.GET_USER_ZONE_FOR_LAT_LONG, ({ body, country }) => ({
    body: (body.latlong as { lat: number | string; long: number | string }[]).map(({ lat, long }) => ({
      lat,
      long,
      zone: findDeliveryZones(country, Number(lat), Number(long)).map(({ id }) => id),
    })),
  }));

  // A phone without a location gets the zone of the country's default address.
  visitors.get(endpoints.BASE_URL + endpoints.GET_USER_ZONE, ({ country }) => {
    // The default location is stored as one text, latitude first, and has to be split before the
    // zones can be looked up.
    const [latitude, longitude] = defaultPlaces[country].latLong.split(',').map(Number);
    return getZonesAnswer(country, latitude!, longitude!);
  });

  // Here the address is wrapped in a list, while the next route sends the same address as a single
  // object.
  visitors.get(`${endpoints.BASE_URL}${endpoints.GET_USER_ADDRESS_API}/default`, call => ({
    data: [defaultAddress(call)],
  }));
  visitors.get(endpoints.BASE_URL + endpoints.DEFAULT_LOCATION, call => ({ data: defaultAddress(call) }));

  visitors.get(endpoints.BASE_URL + endpoints.CURRENT_LOCATION, ({ query, translate }) => {
    // A missing latLong gives 0 and NaN, because an empty text converts to 0 and the second part
    // doesn't exist.
    const [latitude = NaN, longitude = NaN] = (query.latLong ?? '').split(',').map(Number);
    const district = findDistrict(latitude, longitude);
    // Unlike the zone routes, which answer with empty lists, a point outside the known districts
    // is an error here.
    if (!district) throw refuse(404, { en: 'We don’t know this place.', ar: 'لا نعرف هذا المكان.' });
    return {
      data: {
        areaName: translate(district.name),
        cityName: translate(district.city),
        latLong: query.latLong,
      },
    };
  });

  // Remembers users who live where the pharmacies don't deliver yet.
  visitors.post(endpoints.BASE_URL + endpoints.OUT_OF_SERVICE, ({ state, body }) => {
    // The body is kept just as the app sent it, and repeated requests add further entries.
    state.areaLeads.push(body);
    return { message: 'saved' };
  });
};
