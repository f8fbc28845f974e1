import { clinicAttributes, clinicItem } from '../../doctors/records.ts';
import type { Service, VisitorCall } from '../../routers.ts';
import { serveDrawings } from '../../drawings.ts';
import { refuse } from '../../refusals.ts';
import { clinicPicture } from '../../seed/doctors/buildings.ts';
import { clinics } from '../../seed/doctors/clinics.ts';
import { pageOf } from './doctors.ts';

function clinicCalled({ country }: VisitorCall, id?: string) {
  const clinic = clinics.find(
    known => known.country === country && (known.id === id || known.facilityId === id),
  );
  if (!clinic) throw refuse(404, { en: 'There is no such clinic.', ar: 'هذه العيادة غير موجودة.' });
  return clinic;
}

/** Clinics and hospitals, the nearest first. */
export const clinicsService: Service = (doors, at) => {
  const { visitors } = doors;
  serveDrawings(doors, 'clinics', clinicPicture);
  visitors.get(at.BASE_URL + at.CLINIC_DETAILS, call => {
    const kind = call.query.facilityType?.toLowerCase();
    const here = clinics
      .filter(({ country }) => country === call.country)
      .filter(clinic => !kind || clinic.kind.toLowerCase() === kind)
      .map(clinic => clinicItem(call, clinic));
    here.sort((a, b) => (a.distanceInKm ?? 0) - (b.distanceInKm ?? 0));
    return { data: pageOf(call, here), totalSearchHits: here.length };
  });
  visitors.get(`${at.BASE_URL}${at.CLINIC_DETAILS}:id`, call => ({
    data: clinicItem(call, clinicCalled(call, call.pathParams.id)),
  }));
  visitors.get(at.BASE_URL + at.CMS_CLINIC_DETAILS, call => {
    const clinic = clinicCalled(call, call.query.facilityId);
    return {
      data: { facilityDetails: { qmxId: clinic.id, facilityAttributes: clinicAttributes(call, clinic) } },
    };
  });
};
