import {
  doctorAttributes,
  doctorItem,
  sortByDistance,
  practitionerRecord,
  specialityItem,
} from '../../doctors/records.ts';
import { facetsOf, filterList } from '../../doctors/facets.ts';
import { experienceOf, applyFilters, parseQuery } from '../../doctors/find.ts';
import type { PatientCall, Service, VisitorCall } from '../../routers.ts';
import { serveDrawings } from '../../drawings.ts';
import { refuse } from '../../refusals.ts';
import { doctors, type Doctor } from '../../seed/doctors/doctors.ts';
import { doctorPortrait } from '../../seed/doctors/portraits.ts';
import { specialities } from '../../seed/doctors/specialities.ts';

const unknown = () => refuse(404, { en: 'There is no such doctor.', ar: 'هذا الطبيب غير موجود.' });

const here = ({ country }: VisitorCall) => doctors.filter(doctor => doctor.country === country);

function doctorCalled(call: VisitorCall, id?: string) {
  const doctor = here(call).find(known => known.id === id);
  if (!doctor) throw unknown();
  return doctor;
}

/** One page of a list, pages being counted from 0. */
export function pageOf<Item>({ query }: VisitorCall, items: Item[]) {
  const size = Number(query.pageSize) || 10;
  const first = (Number(query.page ?? query.pageNumber) || 0) * size;
  return items.slice(first, first + size);
}

type Item = ReturnType<typeof doctorItem>;

const nextTime = ({ facilityDetails }: Item) =>
  Math.min(
    ...facilityDetails
      .flatMap(({ onlineSlot, offlineSlot }) => [onlineSlot, offlineSlot])
      .map(slot => (slot ? Date.parse(slot.startTime) : Infinity)),
  );
const years = ({ id }: Item) => experienceOf(doctors.find(doctor => doctor.id === id)!);
const orders = {
  soonest: (a: Item, b: Item) => (nextTime(a) < nextTime(b) ? -1 : 1),
  experience: (a: Item, b: Item) => years(b) - years(a),
};

/** Doctors as every list of them is answered. Without another order the nearest come first. */
export function doctorList(call: VisitorCall, among: Doctor[]) {
  const found = applyFilters(among, call.query.q, call);
  const [order = ''] = parseQuery(call.query.q).find(({ key }) => key === 'sort')?.values ?? [];
  const items = sortByDistance(found.map(doctor => doctorItem(call, doctor)));
  const data = pageOf(call, order in orders ? items.sort(orders[order as keyof typeof orders]) : items);
  const totalItems = found.length;
  return {
    data,
    totalItems,
    totalSearchHits: totalItems,
    resultSize: totalItems,
    facetList: facetsOf(call, among),
  };
}

const marked = (call: VisitorCall) => call.account && call.state.favouriteDoctors[call.account.id];
const ownDoctors = (call: VisitorCall) => here(call).filter(({ id }) => marked(call)?.includes(id));

/** Specialities, doctors, and those that somebody has marked. */
export const doctorsService: Service = (doors, at) => {
  const { visitors, patients } = doors;
  const { BASE_URL } = at;
  serveDrawings(doors, 'doctors', doctorPortrait);

  visitors.get(BASE_URL + at.GET_ALL_SPECIALITY_LIST_API, call => ({
    data: specialities
      .slice(0, Number(call.query.pageSize) || undefined)
      .map(speciality => specialityItem(call, speciality)),
  }));
  visitors.get(BASE_URL + at.GET_DOCTOR_FILTER_LIST_API, call =>
    filterList(call, call.query.isMyDoctor === 'true' ? ownDoctors(call) : here(call)),
  );
  visitors.get(BASE_URL + at.GET_DOCTOR_LIST_API, call => {
    const { isMyDoctor, isNewDoctor } = call.query;
    if (isMyDoctor === 'true') {
      const { speciality = '', facility = '' } = call.query;
      const terms = { specialization: speciality, facility: facility.replaceAll(',', '$,') };
      const query = Object.entries(terms).map(([key, value]) => `${key}:${encodeURIComponent(value)}`);
      return doctorList(call, applyFilters(ownDoctors(call), query.join(':'), call));
    }
    return doctorList(call, isNewDoctor === 'true' ? here(call).filter(({ isNew }) => isNew) : here(call));
  });
  visitors.get(BASE_URL + at.GET_MY_DOCTOR_LIST_API, call => ({
    data: {
      doctorList: ownDoctors(call).map((doctor, index) => {
        const { id, name, specialization, imageUrl } = doctorItem(call, doctor);
        return {
          id,
          doctorId: id,
          order: index + 1,
          active: true,
          visitType: 'Bookmark',
          doctorName: name,
          speciality: specialization,
          doctorImageUrlMobile: imageUrl,
        };
      }),
    },
  }));

  const ofSpeciality = (call: VisitorCall) =>
    doctorList(call, applyFilters(here(call), `specialization:${call.pathParams.name}`, call));
  visitors.get(`${BASE_URL}${at.GET_SPECIALITY_DOCTOR_LIST_API}:name`, ofSpeciality);
  visitors.get(`${BASE_URL}${at.GET_DOCTOR_LIST_SPECIALITY_API}/:name`, ofSpeciality);
  visitors.get(`${BASE_URL}${at.GET_FACILITY_DOCTOR_LIST_API}:name`, call =>
    doctorList(call, applyFilters(here(call), `facility:${call.pathParams.name}`, call)),
  );
  visitors.get(BASE_URL + at.GET_DOCTOR_LIST_FACILITY_API, call => doctorList(call, here(call)));

  visitors.get(BASE_URL + at.GET_DOCTOR_DETAILS_API, call => {
    const resource = practitionerRecord(call, doctorCalled(call, call.query.doctorId));
    return { resourceType: 'Bundle', entry: [{ resource }] };
  });
  visitors.get(BASE_URL + at.GET_CMS_DOCTOR_DETAILS_API, call => ({
    data: {
      message: 'success',
      doctorDetails: { attributes: doctorAttributes(call, doctorCalled(call, call.query.doctorId)) },
    },
  }));

  const mark = (isMarked: boolean) => (call: PatientCall) => {
    const { id } = doctorCalled(call, call.pathParams.id);
    const { favouriteDoctors } = call.state;
    const others = (favouriteDoctors[call.account.id] ?? []).filter(other => other !== id);
    favouriteDoctors[call.account.id] = isMarked ? [...others, id] : others;
    return {
      message: call.translate(
        isMarked
          ? { en: 'Added to your doctors.', ar: 'تمت الإضافة إلى أطبائك.' }
          : { en: 'Removed from your doctors.', ar: 'تمت الإزالة من أطبائك.' },
      ),
    };
  };
  patients.post(`${BASE_URL}${at.ADD_OR_REMOVE_DOCTOR_API}:id/favorite`, mark(true));
  patients.delete(`${BASE_URL}${at.ADD_OR_REMOVE_DOCTOR_API}:id/favorite`, mark(false));
};
