import { describeDistance } from '../../doctors/find.ts';
import { clinicItem } from '../../doctors/records.ts';
import type { Service, VisitorCall } from '../../routers.ts';
import { facilityRecord } from '../../packages/partner.ts';
import { refuse } from '../../refusals.ts';
import { clinics } from '../../seed/doctors/clinics.ts';
import { partnerHouses } from '../../seed/partnerPackages.ts';

const openAt = {
  Hospital: { en: 'Open day and night', ar: 'مفتوح على مدار الساعة' },
  Clinic: { en: '9 am – 9 pm', ar: '9 صباحًا – 9 مساءً' },
};

/** Our houses as the partners' service lists them: ready to be shown, the nearest first. */
export const facilities: Service = ({ visitors }, at) => {
  function list(call: VisitorCall) {
    const place = { lat: call.header('x-latitude') ?? '', long: call.header('x-longitude') ?? '' };
    const here = clinics
      .filter(({ country }) => country === call.country)
      .map(clinic => ({ clinic, item: clinicItem({ ...call, query: place }, clinic) }));
    here.sort((a, b) => (a.item.distanceInKm ?? 0) - (b.item.distanceInKm ?? 0));
    return {
      data: here.map(({ clinic, item: { id, name, clinicType, thumbnailUrl, area, distanceInKm } }) => ({
        id,
        name,
        facility_type: clinicType,
        image: thumbnailUrl,
        timing: call.translate(openAt[clinic.kind]),
        address: area,
        distance: distanceInKm === undefined ? undefined : call.translate(describeDistance(distanceInKm)),
        location: `${clinic.latitude},${clinic.longitude}`,
        mobileLink: `onevelmo://doctor-consultation/f/${id}`,
      })),
    };
  }
  for (const language of ['en', 'ar']) {
    visitors.get(at.FACILITY_END_POINT(language), list);
    visitors.get(at.GET_FACILITY_BY_ID_END_POINT(language, ':id'), call => {
      const known = [...list(call).data, ...partnerHouses.map(house => facilityRecord(call, house))];
      const data = known.find(({ id }) => id === call.pathParams.id);
      if (!data) throw refuse(404, { en: 'There is no such clinic.', ar: 'هذه العيادة غير موجودة.' });
      return { data };
    });
  }
};
