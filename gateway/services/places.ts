import type { Service } from '../doors.ts';
import { defaultPlaces, zonesAt } from '../seed/places.ts';

function answerFor(latitude: number, longitude: number) {
  const found = zonesAt(latitude, longitude);
  return {
    data: found.map(({ id }) => id),
    additionalInfo: found.map(({ id, name }) => ({ zoneId: id, zoneName: name })),
  };
}

/** Delivery zones and addresses. Whoever has no address gets that of the market. */
export const places: Service = ({ visitors, patients }, at) => {
  visitors.post(at.BASE_URL + at.UPDATE_ZONE, ({ body }) =>
    answerFor(Number(body.latitude), Number(body.longitude)),
  );

  // A phone that hasn't said where it is gets the zone of its market's own address.
  visitors.get(at.BASE_URL + at.GET_USER_ZONE, ({ country }) => {
    const [latitude, longitude] = defaultPlaces[country].latLong.split(',').map(Number);
    return answerFor(latitude!, longitude!);
  });

  visitors.get(`${at.BASE_URL}${at.GET_USER_ADDRESS_API}/default`, ({ query, country, say }) => {
    const market =
      query.getDefaultAddress === 'SA' || query.getDefaultAddress === 'AE'
        ? query.getDefaultAddress
        : country;
    const { latLong, ...names } = defaultPlaces[market];
    const [areaName, cityName, countryName] = [say(names.area), say(names.city), say(names.country)];
    const formattedAddress = [areaName, cityName, countryName].join(say({ en: ', ', ar: '، ' }));
    return {
      data: [{ id: `default-${market}`, areaName, cityName, countryName, formattedAddress, latLong }],
    };
  });

  patients.get(at.BASE_URL + at.GET_USER_ADDRESS_API, () => ({ data: [] }));

  // Somebody lives where nothing is delivered to yet.
  visitors.post(at.BASE_URL + at.OUT_OF_SERVICE, ({ state, body }) => {
    state.areaLeads.push(body);
    return { message: 'saved' };
  });
};
