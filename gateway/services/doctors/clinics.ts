/*
 * Lists the clinics of the user's country and returns the details of one. Both detail routes find
 * their clinic through getClinic and differ only in where the id comes from and in the shape of
 * the answer.
 */
import { clinicAttributes, clinicItem } from '../../doctors/records.ts';
import { serveDrawings } from '../../drawings.ts';
import { refuse } from '../../refusals.ts';
import type { Service, VisitorCall } from '../../routers.ts';
import { clinicPicture } from '../../seed/doctors/buildings.ts';
import { clinics } from '../../seed/doctors/clinics.ts';
import { getPage } from './doctors.ts';

/**
 * Accepts either of a clinic's two ids. A clinic of another country counts as missing.
 */
function getClinic({ country }: VisitorCall, id?: string) {
  const clinic = clinics.find(
    candidate => candidate.country === country && (candidate.id === id || candidate.facilityId === id),
  );
  if (!clinic) throw refuse(404, { en: 'There is no such clinic.', ar: 'هذه العيادة غير موجودة.' });
  return clinic;
}

/** Clinics and hospitals, with the nearest first. */
export const clinicsService: Service = (routers, endpoints) => {
  const { visitors } = routers;
  serveDrawings(routers, 'clinics', clinicPicture);
  visitors.get(endpoints.BASE_URL + endpoints.CLINIC_DETAILS, call => {
    const kind = call.query.facilityType?.toLowerCase();
    const clinicItems = clinics
      .filter(({ country }) => country === call.country)
      .filter(clinic => !kind || clinic.kind.toLowerCase() === kind)
      .map(clinic => clinicItem(call, clinic));
    // Sorting comes before paging, so the nearest clinics of the whole list are on the first page.
    // A clinic without a distance counts as 0. If none has one, the seed order stays, because the
    // sort is stable.
    clinicItems.sort((a, b) => (a.distanceInKm ?? 0) - (b.distanceInKm ?? 0));
    return { data: getPage(call, clinicItems), totalSearchHits: clinicItems.length };
  });
  visitors.get(`${endpoints.BASE_URL}${endpoints.CLINIC_DETAILS}:id`, call => ({
    data: clinicItem(call, getClinic(call, call.pathParams.id)),
  }));
  visitors.get(endpoints.BASE_URL + endpoints.CMS_CLINIC_DETAILS, call => {
    const clinic = getClinic(call, call.query.facilityId);
    return {
      data: { facilityDetails: { qmxId: clinic.id, facilityAttributes: clinicAttributes(call, clinic) } },
    };
  });
};
