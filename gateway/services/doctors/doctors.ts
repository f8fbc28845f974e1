/*
 * Answers requests about specialities and doctors, and keeps the favourite doctors of an account.
 * The pool is the doctors of the caller's country, which a route can narrow to favourites, new
 * doctors, a speciality or a facility. The search routes hand their pool to doctorList, which
 * applies the q query, sorts, cuts out a page and adds the totals and facets. Favourites are lists
 * of doctor ids in call.state, stored by account id, so visitors who aren't signed in have none.
 */
import { facetsOf, filterList } from '../../doctors/facets.ts';
import { experienceOf, applyFilters, parseQuery } from '../../doctors/find.ts';
import {
  doctorAttributes,
  doctorItem,
  sortByDistance,
  practitionerRecord,
  specialityItem,
} from '../../doctors/records.ts';
import { serveDrawings } from '../../drawings.ts';
import { refuse } from '../../refusals.ts';
import type { PatientCall, Service, VisitorCall } from '../../routers.ts';
import { doctors, type Doctor } from '../../seed/doctors/doctors.ts';
import { doctorPortrait } from '../../seed/doctors/portraits.ts';
import { specialities } from '../../seed/doctors/specialities.ts';

const doctorNotFound = () => refuse(404, { en: 'There is no such doctor.', ar: 'هذا الطبيب غير موجود.' });

const getLocalDoctors = ({ country }: VisitorCall) => doctors.filter(doctor => doctor.country === country);

/**
 * A missing id, an unknown id and a doctor of another country end in the same 404.
 */
function getDoctor(call: VisitorCall, id?: string) {
  const doctor = getLocalDoctors(call).find(candidate => candidate.id === id);
  if (!doctor) throw doctorNotFound();
  return doctor;
}

/** One page of a list. The first page is 0. */
export function getPage<Item>({ query }: VisitorCall, items: Item[]) {
  // A missing, zero or non-numeric pageSize counts as 10. With page=2 and pageSize=5, first is 10
  // and the slice holds items 10 to 14. A page past the end is an empty list.
  const size = Number(query.pageSize) || 10;
  const first = (Number(query.page ?? query.pageNumber) || 0) * size;
  return items.slice(first, first + size);
}

type Item = ReturnType<typeof doctorItem>;

/**
 * The earliest online or offline start over the doctor's facilities. A missing slot counts as
 * Infinity, and so does a doctor without facilities, because Math.min() of nothing is Infinity.
 * Such doctors sort last.
 */
const getNextStart = ({ facilityDetails }: Item) =>
  Math.min(
    ...facilityDetails
      .flatMap(({ onlineSlot, offlineSlot }) => [onlineSlot, offlineSlot])
      .map(slot => (slot ? Date.parse(slot.startTime) : Infinity)),
  );
const getYearsOfExperience = ({ id }: Item) => experienceOf(doctors.find(doctor => doctor.id === id)!);
const comparators = {
  // Compares instead of subtracting, because Infinity - Infinity is NaN.
  soonest: (a: Item, b: Item) => (getNextStart(a) < getNextStart(b) ? -1 : 1),
  experience: (a: Item, b: Item) => getYearsOfExperience(b) - getYearsOfExperience(a),
};

/** The answer of every request for a list of doctors. By default, the nearest doctors come first. */
export function doctorList(call: VisitorCall, candidates: Doctor[]) {
  const matches = applyFilters(candidates, call.query.q, call);
  const [order = ''] = parseQuery(call.query.q).find(({ key }) => key === 'sort')?.values ?? [];
  // The distance order is made first because sort is stable: doctors with equal experience stay
  // nearest first.
  const items = sortByDistance(matches.map(doctor => doctorItem(call, doctor)));
  const data = getPage(
    call,
    order in comparators ? items.sort(comparators[order as keyof typeof comparators]) : items,
  );
  // Counts the matches before paging: 23 matches with a page size of 10 give 3 items on page 2 and
  // a total of 23. The facets below come from the candidates, to which q hasn't been applied here.
  const totalItems = matches.length;
  return {
    data,
    totalItems,
    totalSearchHits: totalItems,
    resultSize: totalItems,
    facetList: facetsOf(call, candidates),
  };
}

const getFavouriteIds = (call: VisitorCall) => call.account && call.state.favouriteDoctors[call.account.id];
/**
 * Keeps the order of the seed list, not the order in which favourites were added. Without an
 * account or a stored list, includes isn't called and the result is empty.
 */
const getFavouriteDoctors = (call: VisitorCall) =>
  getLocalDoctors(call).filter(({ id }) => getFavouriteIds(call)?.includes(id));

/** Specialities, doctors, and the user's favourite doctors. */
export const doctorsService: Service = (routers, endpoints) => {
  const { visitors, patients } = routers;
  const { BASE_URL } = endpoints;
  serveDrawings(routers, 'doctors', doctorPortrait);

  visitors.get(BASE_URL + endpoints.GET_ALL_SPECIALITY_LIST_API, call => ({
    data: specialities
      .slice(0, Number(call.query.pageSize) || undefined)
      .map(speciality => specialityItem(call, speciality)),
  }));
  visitors.get(BASE_URL + endpoints.GET_DOCTOR_FILTER_LIST_API, call =>
    filterList(call, call.query.isMyDoctor === 'true' ? getFavouriteDoctors(call) : getLocalDoctors(call)),
  );
  visitors.get(BASE_URL + endpoints.GET_DOCTOR_LIST_API, call => {
    const { isMyDoctor, isNewDoctor } = call.query;
    if (isMyDoctor === 'true') {
      const { speciality = '', facility = '' } = call.query;
      // A comma in the facility is written as $, in the filter. The speciality Cardiology and the
      // facility 'North, East' give specialization:Cardiology:facility:North$, East. doctorList
      // then applies q to what is left.
      const terms = { specialization: speciality, facility: facility.replaceAll(',', '$,') };
      const query = Object.entries(terms).map(([key, value]) => `${key}:${value}`);
      return doctorList(call, applyFilters(getFavouriteDoctors(call), query.join(':'), call));
    }
    return doctorList(
      call,
      isNewDoctor === 'true' ? getLocalDoctors(call).filter(({ isNew }) => isNew) : getLocalDoctors(call),
    );
  });
  visitors.get(BASE_URL + endpoints.GET_MY_DOCTOR_LIST_API, call => ({
    data: {
      doctorList: getFavouriteDoctors(call).map((doctor, index) => {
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

  const getDoctorsOfSpeciality = (call: VisitorCall) =>
    doctorList(call, applyFilters(getLocalDoctors(call), `specialization:${call.pathParams.name}`, call));
  visitors.get(`${BASE_URL}${endpoints.GET_SPECIALITY_DOCTOR_LIST_API}:name`, getDoctorsOfSpeciality);
  visitors.get(`${BASE_URL}${endpoints.GET_DOCTOR_LIST_SPECIALITY_API}/:name`, getDoctorsOfSpeciality);
  visitors.get(`${BASE_URL}${endpoints.GET_FACILITY_DOCTOR_LIST_API}:name`, call =>
    doctorList(call, applyFilters(getLocalDoctors(call), `facility:${call.pathParams.name}`, call)),
  );
  visitors.get(BASE_URL + endpoints.GET_DOCTOR_LIST_FACILITY_API, call =>
    doctorList(call, getLocalDoctors(call)),
  );

  visitors.get(BASE_URL + endpoints.GET_DOCTOR_DETAILS_API, call => {
    const resource = practitionerRecord(call, getDoctor(call, call.query.doctorId));
    return { resourceType: 'Bundle', entry: [{ resource }] };
  });
  visitors.get(BASE_URL + endpoints.GET_CMS_DOCTOR_DETAILS_API, call => ({
    data: {
      message: 'success',
      doctorDetails: { attributes: doctorAttributes(call, getDoctor(call, call.query.doctorId)) },
    },
  }));

  // Drops the id before adding it, so a repeated request leaves no duplicate: adding a to [a, b]
  // gives [b, a]. Removing a doctor who isn't a favourite leaves the same ids. getDoctor runs
  // first, so an unknown id is refused before the state changes.
  const setFavourite = (isFavourite: boolean) => (call: PatientCall) => {
    const { id } = getDoctor(call, call.pathParams.id);
    const { favouriteDoctors } = call.state;
    const otherFavourites = (favouriteDoctors[call.account.id] ?? []).filter(other => other !== id);
    favouriteDoctors[call.account.id] = isFavourite ? [...otherFavourites, id] : otherFavourites;
    return {
      message: call.translate(
        isFavourite
          ? { en: 'Added to your doctors.', ar: 'تمت الإضافة إلى أطبائك.' }
          : { en: 'Removed from your doctors.', ar: 'تمت الإزالة من أطبائك.' },
      ),
    };
  };
  patients.post(`${BASE_URL}${endpoints.ADD_OR_REMOVE_DOCTOR_API}:id/favorite`, setFavourite(true));
  patients.delete(`${BASE_URL}${endpoints.ADD_OR_REMOVE_DOCTOR_API}:id/favorite`, setFavourite(false));
};
