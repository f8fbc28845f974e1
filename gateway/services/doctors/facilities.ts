/*
 * Lists the clinics of the caller's country in the partner's format, and finds one facility by id
 * among those clinics and the partner's houses. Both routes are registered for English and Arabic
 * with the same handlers.
 */
import { describeDistance } from '../../doctors/find.ts';
import { clinicItem } from '../../doctors/records.ts';
import { facilityRecord } from '../../packages/partner.ts';
import { refuse } from '../../refusals.ts';
import type { Service, VisitorCall } from '../../routers.ts';
import { clinics } from '../../seed/doctors/clinics.ts';
import { partnerHouses } from '../../seed/partnerPackages.ts';

const openingHours = {
  Hospital: { en: 'Open day and night', ar: 'مفتوح على مدار الساعة' },
  Clinic: { en: '9 am – 9 pm', ar: '9 صباحًا – 9 مساءً' },
};

/** Our clinics and hospitals in the format of the partner's service, with the nearest first. */
export const facilities: Service = ({ visitors }, endpoints) => {
  function getList(call: VisitorCall) {
    // The position comes from headers, but clinicItem gets it as lat and long in a query that
    // replaces the original one.
    const location = { lat: call.header('x-latitude') ?? '', long: call.header('x-longitude') ?? '' };
    const clinicItems = clinics
      .filter(({ country }) => country === call.country)
      .map(clinic => ({ clinic, item: clinicItem({ ...call, query: location }, clinic) }));
    // An unknown distance counts as 0. If no clinic has a distance, the stable sort keeps the
    // order of the seed list.
    clinicItems.sort((a, b) => (a.item.distanceInKm ?? 0) - (b.item.distanceInKm ?? 0));
    return {
      data: clinicItems.map(
        ({ clinic, item: { id, name, clinicType, thumbnailUrl, area, distanceInKm } }) => ({
          id,
          name,
          facility_type: clinicType,
          image: thumbnailUrl,
          timing: call.translate(openingHours[clinic.kind]),
          address: area,
          distance: distanceInKm === undefined ? undefined : call.translate(describeDistance(distanceInKm)),
          location: `${clinic.latitude},${clinic.longitude}`,
          mobileLink: `onevelmo://doctor-consultation/f/${id}`,
        }),
      ),
    };
  }
  for (const language of ['en', 'ar']) {
    visitors.get(endpoints.FACILITY_END_POINT(language), getList);
    visitors.get(endpoints.GET_FACILITY_BY_ID_END_POINT(language, ':id'), call => {
      // The lookup goes through the clinics of the caller's country first, then the partner's
      // houses, which aren't filtered by country here.
      const facilityList = [
        ...getList(call).data,
        ...partnerHouses.map(facility => facilityRecord(call, facility)),
      ];
      const data = facilityList.find(({ id }) => id === call.pathParams.id);
      if (!data) throw refuse(404, { en: 'There is no such clinic.', ar: 'هذه العيادة غير موجودة.' });
      return { data };
    });
  }
};
