import { bookableDoctor } from '../../doctors/bookable.ts';
import { findByText, applyFilters, parseQuery } from '../../doctors/find.ts';
import { clinicItem, specialityItem } from '../../doctors/records.ts';
import { getTakenSlots } from '../../doctors/holds.ts';
import { daysBetween, findNextSlot, getSlotsOn, type Mode } from '../../doctors/slots.ts';
import type { Service, VisitorCall } from '../../routers.ts';
import { clinics } from '../../seed/doctors/clinics.ts';
import { doctors } from '../../seed/doctors/doctors.ts';
import type { HealthPackage } from '../../seed/packages.ts';
import { doctorList, pageOf } from './doctors.ts';

/** "doctorHisId:D1001:startTime:2026-01-01$,2026-01-30:..." */
function wantedSlots({ query }: VisitorCall) {
  const wanted = Object.fromEntries(parseQuery(query.q).map(({ key, values }) => [key, values]));
  const [first = '', last = first] = wanted.startTime ?? [];
  const doctor = doctors.find(({ id }) => `D${id}` === wanted.doctorHisId?.[0]);
  const places = clinics.filter(
    ({ id, facilityId }) =>
      doctor?.clinicIds.includes(id) &&
      [undefined, facilityId].includes(wanted.facilityRegistrationNumber?.[0]),
  );
  const days = /^\d{4}-\d\d-\d\d$/.test(first) ? daysBetween(first, last) : [];
  return { doctor, places, days, mode: wanted.appointmentMode?.[0] as Mode | undefined };
}

const packageItem = ({ translate, url }: VisitorCall, found: HealthPackage) => ({
  id: found.id,
  name: translate(found.name),
  price: found.price,
  discount: found.discount,
  countOfServicesListed: found.services,
  imageUrl: `${url.origin}/static/tiles/${found.picture}.svg`,
  isPellioExclusive: false,
  isHomeSampleCollectionAllowed: found.isAtHome,
});

/** The search for doctors by words, speciality or clinic, and for their free times. */
export const doctorSearch: Service = ({ visitors }, at) => {
  const search = at.TELE_SEARCH;

  visitors.get(`${search}/api/search`, call => {
    const { query, country } = call;
    const found = query.text
      ? findByText(country, query.text)
      : {
          specialities: [],
          clinics: [],
          packages: [],
          doctors: doctors.filter(doctor => doctor.country === country),
        };
    const list = doctorList(call, query.includeDoctors === 'false' ? [] : found.doctors);
    const facilities = query.includeFacility === 'false' ? [] : found.clinics;
    const specialities = query.includeSpeciality === 'false' ? [] : found.specialities;
    const packages = query.includePackage === 'false' ? [] : found.packages;
    const items = facilities.map(clinic => clinicItem(call, clinic));
    const part = <Item>(data: Item[], totalItems: number) => ({ data, totalItems, resultSize: data.length });
    return {
      ...list,
      doctors: part(list.data, list.totalItems),
      facilities: part(pageOf(call, items), items.length),
      packages: part(
        pageOf(call, packages).map(item => packageItem(call, item)),
        packages.length,
      ),
      specialities: part(
        specialities.map(speciality => specialityItem(call, speciality)),
        specialities.length,
      ),
      totalResultSize: list.totalItems + items.length + packages.length + specialities.length,
    };
  });

  // Both addresses answer alike. The first term of the query says whose doctors are listed; the others narrow the list.
  for (const kind of ['speciality', 'facility'])
    visitors.get(`${search}/api/${kind}`, call =>
      doctorList(
        call,
        applyFilters(
          doctors.filter(doctor => doctor.country === call.country),
          call.query.q?.split(':').slice(0, 2).join(':'),
          call,
        ),
      ),
    );

  // The doctors who are free soonest come first. If none can be seen in the wanted way, those for the other way are
  // given.
  visitors.get(`${search}/api/doctor/find`, call => {
    const { now, country, query, translate } = call;
    const taken = getTakenSlots(call);
    const free = (mode: Mode) =>
      applyFilters(
        doctors.filter(doctor => doctor.country === country && doctor.modes.includes(mode)),
        `specialization:${encodeURIComponent(query.specialization ?? '')}`,
        call,
      )
        .map(doctor => ({ doctor, start: Date.parse(findNextSlot(taken, now, doctor, mode)?.start ?? '') }))
        .filter(({ start }) => start)
        .sort((a, b) => a.start - b.start);
    const answer = (found: ReturnType<typeof free>) =>
      pageOf(call, found).map(({ doctor }) => bookableDoctor(call, doctor));
    const isVideo = query.appointmentMode === 'online';
    const wanted = free(isVideo ? 'online' : 'offline');
    if (wanted.length) return { data: answer(wanted) };
    const others = free(isVideo ? 'offline' : 'online');
    const message = isVideo
      ? {
          en: 'No doctor free by video? These doctors can see you in person.',
          ar: 'لا يوجد طبيب متاح بالفيديو؟ يمكنك زيارة هؤلاء الأطباء في العيادة.',
        }
      : {
          en: 'No doctor free in person? These doctors can see you by video.',
          ar: 'لا يوجد طبيب متاح في العيادة؟ يمكنك استشارة هؤلاء الأطباء بالفيديو.',
        };
    const meta = { extension: others.length ? [{ url: 'message', valueString: translate(message) }] : [] };
    return { data: answer(others), meta };
  });

  visitors.get(`${search}/api/slot`, call => {
    const { doctor, places, days, mode = 'offline' } = wantedSlots(call);
    const taken = getTakenSlots(call);
    if (!doctor) return { data: [] };
    return {
      data: days.flatMap(day =>
        places.flatMap(clinic =>
          getSlotsOn(taken, call.now, doctor, clinic, mode, day).map(({ id, start, end, isFree }) => ({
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

  visitors.get(`${search}/api/slot/availibility`, call => {
    const { doctor, places, days } = wantedSlots(call);
    const taken = getTakenSlots(call);
    const free = (clinic: (typeof places)[number], mode: Mode, day: string) =>
      doctor
        ? getSlotsOn(taken, call.now, doctor, clinic, mode, day).filter(({ isFree }) => isFree).length
        : 0;
    const facility = places.map(clinic => ({
      facilityRegistrationNumber: clinic.facilityId,
      slotAvailability: days.map(date => {
        const numberOfOnlineSlots = free(clinic, 'online', date);
        const numberOfOfflineSlots = free(clinic, 'offline', date);
        return {
          date,
          numberOfOnlineSlots,
          numberOfOfflineSlots,
          availableOnlineSlots: numberOfOnlineSlots > 0,
          availableOfflineSlots: numberOfOfflineSlots > 0,
        };
      }),
    }));
    const anySlotAvailable = facility.some(({ slotAvailability }) =>
      slotAvailability.some(day => day.availableOnlineSlots || day.availableOfflineSlots),
    );
    return { anySlotAvailable, facility };
  });
};
