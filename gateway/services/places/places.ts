import type { Call, Service } from '../../routers.ts';
import { isExpressZone } from '../../pharmacy/zones.ts';
import { refuse } from '../../refusals.ts';
import { districtAt } from '../../seed/map/districts.ts';
import { defaultPlaces, zonesAt } from '../../seed/places.ts';

function answerFor(country: string, latitude: number, longitude: number) {
  const found = zonesAt(country, latitude, longitude);
  return {
    data: found.map(({ id }) => id),
    additionalInfo: found.map(({ id, name }) => ({ zoneId: id, zoneName: name, express: isExpressZone(id) })),
  };
}

const isMarket = (code?: string): code is keyof typeof defaultPlaces => code === 'AE' || code === 'SA';

function defaultAddress({ query, country, translate }: Call) {
  const market = isMarket(query.getDefaultAddress) ? query.getDefaultAddress : country;
  const { latLong, ...names } = defaultPlaces[market];
  const [areaName, cityName, countryName] = [
    translate(names.area),
    translate(names.city),
    translate(names.country),
  ];
  const formattedAddress = [areaName, cityName, countryName].join(translate({ en: ', ', ar: '، ' }));
  return { id: `default-${market}`, areaName, cityName, countryName, formattedAddress, latLong };
}

/** Delivery zones, and the address of whoever has none. */
export const places: Service = ({ visitors }, at) => {
  visitors.post(at.BASE_URL + at.UPDATE_ZONE, ({ body, country }) =>
    answerFor(country, Number(body.latitude), Number(body.longitude)),
  );

  // One entry for each point, with the numbers as they came: the application finds its points by them.
  visitors.post(at.BASE_URL + at.GET_USER_ZONE_FOR_LAT_LONG, ({ body, country }) => ({
    body: (body.latlong as { lat: number | string; long: number | string }[]).map(({ lat, long }) => ({
      lat,
      long,
      zone: zonesAt(country, Number(lat), Number(long)).map(({ id }) => id),
    })),
  }));

  // A phone that hasn't said where it is gets the zone of its market's own address.
  visitors.get(at.BASE_URL + at.GET_USER_ZONE, ({ country }) => {
    const [latitude, longitude] = defaultPlaces[country].latLong.split(',').map(Number);
    return answerFor(country, latitude!, longitude!);
  });

  visitors.get(`${at.BASE_URL}${at.GET_USER_ADDRESS_API}/default`, call => ({
    data: [defaultAddress(call)],
  }));
  visitors.get(at.BASE_URL + at.DEFAULT_LOCATION, call => ({ data: defaultAddress(call) }));

  visitors.get(at.BASE_URL + at.CURRENT_LOCATION, ({ query, translate }) => {
    const [latitude = NaN, longitude = NaN] = (query.latLong ?? '').split(',').map(Number);
    const district = districtAt(latitude, longitude);
    if (!district) throw refuse(404, { en: 'We don’t know this place.', ar: 'لا نعرف هذا المكان.' });
    return {
      data: {
        areaName: translate(district.name),
        cityName: translate(district.city),
        latLong: query.latLong,
      },
    };
  });

  // Remembers people who live where nothing is delivered yet.
  visitors.post(at.BASE_URL + at.OUT_OF_SERVICE, ({ state, body }) => {
    state.areaLeads.push(body);
    return { message: 'saved' };
  });
};
