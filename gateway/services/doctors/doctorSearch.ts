/*
 * Finds doctors, clinics, specialities and packages, and shows when doctors are free. All searches
 * start from the seed lists and the user's country, while free times are computed for each request
 * from the doctor's slots and those already taken. The two slot routes share getSlotQuery: one
 * lists the slots, the other only counts the free ones by day.
 */
import { bookableDoctor } from '../../doctors/bookable.ts';
import { findByText, applyFilters, parseQuery } from '../../doctors/find.ts';
import { getTakenSlots } from '../../doctors/holds.ts';
import { clinicItem, specialityItem } from '../../doctors/records.ts';
import { daysBetween, findNextSlot, getSlotsOn, type Mode } from '../../doctors/slots.ts';
import type { Service, VisitorCall } from '../../routers.ts';
import { clinics } from '../../seed/doctors/clinics.ts';
import { doctors } from '../../seed/doctors/doctors.ts';
import type { HealthPackage } from '../../seed/packages.ts';
import { doctorList, getPage } from './doctors.ts';

/** Reads which slots a request asks for, in the format "doctorHisId:D1001:startTime:2026-01-01$,2026-01-30:...". */
function getSlotQuery({ query }: VisitorCall) {
  // Turns the terms into an object from key to values. If a key appears twice, the last one
  // counts.
  const filters = Object.fromEntries(parseQuery(query.q).map(({ key, values }) => [key, values]));
  // A single date is both first and last, so the range is that one day.
  const [first = '', last = first] = filters.startTime ?? [];
  const doctor = doctors.find(({ id }) => `D${id}` === filters.doctorHisId?.[0]);
  // Without a clinic in the request, the filter's value is undefined, which the list contains, so
  // all of the doctor's clinics pass. With one, only the clinic with that facilityId does. An
  // unknown doctor has no clinics here.
  const doctorsClinics = clinics.filter(
    ({ id, facilityId }) =>
      doctor?.clinicIds.includes(id) &&
      [undefined, facilityId].includes(filters.facilityRegistrationNumber?.[0]),
  );
  // A missing or malformed date gives no days, and so an answer without slots instead of an error.
  const days = /^\d{4}-\d\d-\d\d$/.test(first) ? daysBetween(first, last) : [];
  return { doctor, doctorsClinics, days, mode: filters.appointmentMode?.[0] as Mode | undefined };
}

const packageItem = ({ translate, url }: VisitorCall, healthPackage: HealthPackage) => ({
  id: healthPackage.id,
  name: translate(healthPackage.name),
  price: healthPackage.price,
  discount: healthPackage.discount,
  countOfServicesListed: healthPackage.services,
  imageUrl: `${url.origin}/static/tiles/${healthPackage.picture}.svg`,
  isPellioExclusive: false,
  isHomeSampleCollectionAllowed: healthPackage.isAtHome,
});

/** The search for doctors by text, speciality or clinic, and for their free times. */
export const doctorSearch: Service = ({ visitors }, endpoints) => {
  const searchUrl = endpoints.TELE_SEARCH;

  visitors.get(`${searchUrl}/api/search`, call => {
    const { query, country } = call;
    // Without a text, the search returns the doctors of the country and leaves the other sections
    // empty.
    const matches = query.text
      ? findByText(country, query.text)
      : {
          specialities: [],
          clinics: [],
          packages: [],
          doctors: doctors.filter(doctor => doctor.country === country),
        };
    // Sections are included unless their flag is exactly "false". The doctors' list is used twice
    // below: its fields are spread at the top level, and its data forms the doctors section.
    const list = doctorList(call, query.includeDoctors === 'false' ? [] : matches.doctors);
    const facilities = query.includeFacility === 'false' ? [] : matches.clinics;
    const specialities = query.includeSpeciality === 'false' ? [] : matches.specialities;
    const packages = query.includePackage === 'false' ? [] : matches.packages;
    const items = facilities.map(clinic => clinicItem(call, clinic));
    // totalItems counts all matches, resultSize only those on this page. With 23 clinics and 10 on
    // the page, they are 23 and 10. Callers must therefore pass the paged data and the full count
    // separately.
    const toSection = <Item>(data: Item[], totalItems: number) => ({
      data,
      totalItems,
      resultSize: data.length,
    });
    return {
      ...list,
      doctors: toSection(list.data, list.totalItems),
      facilities: toSection(getPage(call, items), items.length),
      packages: toSection(
        getPage(call, packages).map(item => packageItem(call, item)),
        packages.length,
      ),
      specialities: toSection(
        specialities.map(speciality => specialityItem(call, speciality)),
        specialities.length,
      ),
      totalResultSize: list.totalItems + items.length + packages.length + specialities.length,
    };
  });

  // Both requests have the same answer. The first term of the query chooses the doctors, and the others filter the
  // list.
  for (const kind of ['speciality', 'facility'])
    visitors.get(`${searchUrl}/api/${kind}`, call =>
      doctorList(
        call,
        applyFilters(
          doctors.filter(doctor => doctor.country === call.country),
          call.query.q?.split(':').slice(0, 2).join(':'),
          call,
        ),
      ),
    );

  // The doctors with the earliest free time come first. If no doctor is free in the requested mode, the answer
  // contains those who are free in the other mode.
  visitors.get(`${searchUrl}/api/doctor/find`, call => {
    const { now, country, query, translate } = call;
    const takenSlots = getTakenSlots(call);
    // A doctor with no next slot gets the start NaN, because Date.parse can't read an empty text.
    // The filter then drops that doctor, so the sort compares only real times.
    const findFreeDoctors = (mode: Mode) =>
      applyFilters(
        doctors.filter(doctor => doctor.country === country && doctor.modes.includes(mode)),
        `specialization:${query.specialization ?? ''}`,
        call,
      )
        .map(doctor => ({
          doctor,
          start: Date.parse(findNextSlot(takenSlots, now, doctor, mode)?.start ?? ''),
        }))
        .filter(({ start }) => start)
        .sort((a, b) => a.start - b.start);
    const toData = (freeDoctors: ReturnType<typeof findFreeDoctors>) =>
      getPage(call, freeDoctors).map(({ doctor }) => bookableDoctor(call, doctor));
    // Only "online" means video. Any other value, or none, means a visit in person.
    const isVideo = query.appointmentMode === 'online';
    const matches = findFreeDoctors(isVideo ? 'online' : 'offline');
    if (matches.length) return { data: toData(matches) };
    // Runs only if the first search found nobody. The two calls have opposite modes, so the
    // message below can name the requested mode as full and the other as free.
    const alternatives = findFreeDoctors(isVideo ? 'offline' : 'online');
    const message = isVideo
      ? {
          en: 'No doctor free by video? These doctors can see you in person.',
          ar: 'لا يوجد طبيب متاح بالفيديو؟ يمكنك زيارة هؤلاء الأطباء في العيادة.',
        }
      : {
          en: 'No doctor free in person? These doctors can see you by video.',
          ar: 'لا يوجد طبيب متاح في العيادة؟ يمكنك استشارة هؤلاء الأطباء بالفيديو.',
        };
    // If nobody is free in the other mode either, the message is left out, since it promises
    // doctors that the list doesn't contain.
    const meta = {
      extension: alternatives.length ? [{ url: 'message', valueString: translate(message) }] : [],
    };
    return { data: toData(alternatives), meta };
  });

  visitors.get(`${searchUrl}/api/slot`, call => {
    // A request that names no mode gets the slots for visits in person.
    const { doctor, doctorsClinics, days, mode = 'offline' } = getSlotQuery(call);
    const takenSlots = getTakenSlots(call);
    if (!doctor) return { data: [] };
    // Produces one flat list, by day, then clinic, then slot. Two days at two clinics need four
    // calls of getSlotsOn. Taken slots stay in the list as "Booked", so the app can show them too.
    return {
      data: days.flatMap(day =>
        doctorsClinics.flatMap(clinic =>
          getSlotsOn(takenSlots, call.now, doctor, clinic, mode, day).map(({ id, start, end, isFree }) => ({
            slotId: id,
            startTime: start,
            endTime: end,
            statusText: isFree ? 'Available' : 'Booked',
            facilityRegistrationNumber: clinic.facilityId,
            doctorHisId: `D${doctor.id}`,
            appointmentMode: mode,
          })),
        ),
      ),
    };
  });

  visitors.get(`${searchUrl}/api/slot/availibility`, call => {
    const { doctor, doctorsClinics, days } = getSlotQuery(call);
    const takenSlots = getTakenSlots(call);
    // Counts free slots only, in contrast to the route above, which also lists the taken ones.
    const countFreeSlots = (clinic: (typeof doctorsClinics)[number], mode: Mode, day: string) =>
      doctor
        ? getSlotsOn(takenSlots, call.now, doctor, clinic, mode, day).filter(({ isFree }) => isFree).length
        : 0;
    const facility = doctorsClinics.map(clinic => ({
      facilityRegistrationNumber: clinic.facilityId,
      slotAvailability: days.map(date => {
        // Both modes are counted, whatever mode the request names. Three free video slots and none
        // in person give 3 and 0, and so true and false in the fields below.
        const numberOfOnlineSlots = countFreeSlots(clinic, 'online', date);
        const numberOfOfflineSlots = countFreeSlots(clinic, 'offline', date);
        return {
          date,
          numberOfOnlineSlots,
          numberOfOfflineSlots,
          availableOnlineSlots: numberOfOnlineSlots > 0,
          availableOfflineSlots: numberOfOfflineSlots > 0,
        };
      }),
    }));
    // One free slot in either mode, on one day at one clinic, is enough. An unknown doctor has no
    // clinics, so the result is false with an empty list.
    const anySlotAvailable = facility.some(({ slotAvailability }) =>
      slotAvailability.some(day => day.availableOnlineSlots || day.availableOfflineSlots),
    );
    return { anySlotAvailable, facility };
  });
};
