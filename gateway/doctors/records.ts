/*
 * Turns the seed data for doctors, clinics and specialities into the different shapes that the
 * services answer with. Texts are mostly translated for the call, distances come from the location
 * in its query, and pictures get the origin of its URL. Free slots are looked up against the
 * booked slots plus those that other accounts hold, so two callers can see different next times.
 * The clinical record is derived from the description on the doctor's page, so a change there
 * reaches both.
 */
import type { VisitorCall } from '../routers.ts';
import { articlesOf } from '../seed/doctors/articles.ts';
import { clinics, type Clinic } from '../seed/doctors/clinics.ts';
import { doctors, languageNames, type Doctor } from '../seed/doctors/doctors.ts';
import { specialities, type Speciality } from '../seed/doctors/specialities.ts';
import { distanceTo } from './find.ts';
import { getTakenSlots } from './holds.ts';
import { findNextSlot, type Slot } from './slots.ts';

/** The distance to a clinic. Requests have two names for the longitude. */
const distanceOf = ({ query }: VisitorCall, clinic: Clinic) =>
  distanceTo(clinic, query.lat, query.long ?? query.lon);

const clinicsOf = (doctor: Doctor) => doctor.clinicIds.map(id => clinics.find(clinic => clinic.id === id)!);

/**
 * Converts the market's time to UTC and writes the offset as "+0000": "2026-12-24T13:20:00+04:00"
 * becomes "2026-12-24T09:20:00.000+0000". Without a slot it returns undefined.
 */
const toUtc = (slot?: Slot) => slot && new Date(slot.start).toISOString().replace('Z', '+0000');

const toStartTime = (slot?: Slot) => slot && { startTime: toUtc(slot)! };

/**
 * A visitor without an account has no favourites, and an account without an entry is treated as
 * having an empty list.
 */
const isFavourite = ({ state, account }: VisitorCall, doctor: Doctor) =>
  !!account && (state.favouriteDoctors[account.id] ?? []).includes(doctor.id);

const portraitOf = ({ url }: VisitorCall, { id }: Doctor) => `${url.origin}/static/doctors/${id}.svg`;

const consultations = { online: 'ONLINE', offline: 'IN_PERSON' } as const;

/** A doctor, as in lists. */
export function doctorItem(call: VisitorCall, doctor: Doctor) {
  const { translate, now } = call;
  // Collected once for all clinics of the doctor. A slot that this account holds itself still
  // counts as free, so it isn't hidden from the person who is booking it.
  const takenSlots = getTakenSlots(call);
  // The id and the qmxId are the same value; callers use the latter to find the clinic again in
  // the facilityList of doctorAttributes.
  const facilities = clinicsOf(doctor).map(clinic => ({
    id: clinic.id,
    qmxId: clinic.id,
    name: translate(clinic.name),
    clinicType: clinic.kind,
    distanceInKm: distanceOf(call, clinic),
    onlineSlot: toStartTime(findNextSlot(takenSlots, now, doctor, 'online', clinic.id)),
    offlineSlot: toStartTime(findNextSlot(takenSlots, now, doctor, 'offline', clinic.id)),
  }));
  return {
    id: doctor.id,
    name: translate({ en: `Dr. ${doctor.name.en}`, ar: `د. ${doctor.name.ar}` }),
    specialization: translate(doctor.speciality),
    gender: doctor.gender,
    imageUrl: portraitOf(call, doctor),
    languages: doctor.languages,
    displayLanguages: doctor.languages.map(language =>
      translate({ en: language, ar: languageNames[language]! }),
    ),
    isFavorite: isFavourite(call, doctor),
    doctorTenureLabel: doctor.tenure,
    consultation: doctor.modes,
    facility: facilities.map(({ name }) => name),
    facilityDetails: facilities,
  };
}

export const sortByDistance = <Item extends { facilityDetails: { distanceInKm?: number }[] }>(
  items: Item[],
) => {
  // The distance to the closest of the item's clinics. An unknown distance counts as 0, so without
  // a location all items with clinics are equal and keep their order.
  const nearest = ({ facilityDetails }: Item) =>
    Math.min(...facilityDetails.map(({ distanceInKm }) => distanceInKm ?? 0));
  // Reorders the given array itself and returns it, so a caller that still needs the old order has
  // to pass a copy.
  return items.sort((a, b) => nearest(a) - nearest(b));
};

/**
 * Puts the text in as it is, without escaping. The line break in a clinic's address depends on
 * this.
 */
const paragraph = (text: string) => `<p>${text}</p>`;

/** A doctor, as the content service describes them on their own page. */
export function doctorAttributes(call: VisitorCall, doctor: Doctor) {
  const { translate, now } = call;
  const takenSlots = getTakenSlots(call);
  const { speciality, name, languages } = doctor;
  // Two modes become "BOTH", a single one its own constant, so "offline" gives "IN_PERSON". The
  // doctor needs at least one mode, or the lookup finds nothing.
  const modes = doctor.modes.length > 1 ? 'BOTH' : consultations[doctor.modes[0]!];
  return {
    id: doctor.id,
    title: translate({ en: 'Dr', ar: 'د' }),
    fullName: translate(name),
    primarySpeciality: translate(speciality),
    consultationType: modes,
    isFavorite: isFavourite(call, doctor),
    doctorTenureLabel: doctor.tenure,
    profileImageMobile: { profileImageData: { profileImageAttributes: { url: portraitOf(call, doctor) } } },
    languages: {
      languagess: {
        languageData: languages.map(language => ({
          languageAttributes: { name: translate({ en: language, ar: languageNames[language]! }) },
        })),
      },
    },
    nextAvailableAt: toUtc(findNextSlot(takenSlots, now, doctor)),
    introductionLabel: translate({ en: 'About', ar: 'نبذة' }),
    introductionText: paragraph(
      translate({
        en: `Dr. ${name.en} sees patients for ${speciality.en} and takes time to explain what comes next.`,
        ar: `${doctor.gender === 'female' ? 'تستقبل' : 'يستقبل'} د. ${name.ar} المرضى في ${speciality.ar}، مع شرح واضح لكل خطوة من خطوات العلاج.`,
      }),
    ),
    qualificationsLabel: translate({ en: 'Qualifications', ar: 'المؤهلات' }),
    qualificationsText: paragraph(
      translate({ en: `Board certified in ${speciality.en}`, ar: `البورد في ${speciality.ar}` }),
    ),
    specializationLabel: translate({ en: 'Speciality', ar: 'التخصص' }),
    specializationText: paragraph(translate(speciality)),
    servicesLabel: translate({ en: 'Services', ar: 'الخدمات' }),
    servicesText: paragraph(
      translate({ en: 'First visit, follow-up, second opinion', ar: 'زيارة أولى، متابعة، رأي طبي ثانٍ' }),
    ),
    blogsDetails: articlesOf(call, doctor),
    facilityList: clinicsOf(doctor).map(clinic => ({
      qmxId: clinic.id,
      facilityId: clinic.facilityId,
      hisId: clinic.hisId,
      hisSystem: 'PELLIO-HIS',
      doctorHisId: `D${doctor.id}`,
      facilityName: translate(clinic.name),
      facilityType: clinic.kind,
      clinicType: kindOf(call, clinic),
      facilityThumbnailMobile: [clinicPicture(call, clinic)],
      area: translate(clinic.area),
      distance: distanceOf(call, clinic),
      distanceInKM: distanceOf(call, clinic),
      facilityLat: `${clinic.latitude}`,
      facilityLong: `${clinic.longitude}`,
      contact: contactOf(clinic),
      nextAvailableAt: toUtc(findNextSlot(takenSlots, now, doctor, undefined, clinic.id)),
    })),
  };
}

/**
 * Keeps entries without a value. JSON leaves out undefined fields, so an unknown distance arrives
 * as an extension that has a url but no valueString.
 */
const toTextExtensions = (values: Record<string, string | undefined>) =>
  Object.entries(values).map(([url, valueString]) => ({ url, valueString }));

/** A doctor as a clinical record, which contains the records of the clinics. */
export function practitionerRecord(call: VisitorCall, doctor: Doctor) {
  // Takes the finished values from doctorAttributes, so names and areas are already translated.
  // The coordinates are texts there and become numbers again below, and the phone number is joined
  // with its country code.
  const { id, fullName, consultationType, facilityList } = doctorAttributes(call, doctor);
  return {
    resourceType: 'Practitioner',
    id,
    gender: doctor.gender,
    name: [{ text: fullName }],
    extension: toTextExtensions({ consultationType }),
    contained: facilityList.map(({ contact, facilityThumbnailMobile: [picture], ...clinic }) => ({
      resourceType: 'Location',
      name: clinic.facilityName,
      address: { text: clinic.area },
      position: { latitude: Number(clinic.facilityLat), longitude: Number(clinic.facilityLong) },
      telecom: [{ system: 'phone', value: contact.countryCode + contact.contactNumber }],
      extension: toTextExtensions({
        photo: picture,
        thumbnailURL: picture,
        clinicType: clinic.clinicType,
        area: clinic.area,
        distance: clinic.distance?.toString(),
      }),
    })),
  };
}

/**
 * Declared after the functions that use it, which works because they aren't called while this
 * module loads.
 */
const contactOf = ({ country, phone }: Clinic) => ({
  countryCode: country === 'AE' ? '+971' : '+966',
  contactNumber: phone,
});

/**
 * Includes doctors who work at the clinic on some days and elsewhere on others, so the count isn't
 * the number of doctors present today.
 */
const doctorsAt = (clinic: Clinic) => doctors.filter(({ clinicIds }) => clinicIds.includes(clinic.id));

const clinicPicture = ({ url }: VisitorCall, { id }: Clinic) => `${url.origin}/static/clinics/${id}.svg`;

/**
 * Two kinds are told apart in Arabic: "Hospital" has its own word, and anything else is called a
 * clinic.
 */
const kindOf = ({ translate }: VisitorCall, { kind }: Clinic) =>
  translate({ en: kind, ar: kind === 'Hospital' ? 'مستشفى' : 'عيادة' });

/** A clinic, as in lists. */
export const clinicItem = (call: VisitorCall, clinic: Clinic) => {
  // Stays undefined without a location. The text for the distance checks for exactly undefined,
  // because a distance of 0 is valid and has to give "0 kms".
  const distanceInKm = distanceOf(call, clinic);
  return {
    id: clinic.id,
    name: call.translate(clinic.name),
    facilityId: clinic.facilityId,
    facilityType: clinic.kind,
    clinicType: kindOf(call, clinic),
    area: `${call.translate(clinic.area)}${call.translate({ en: ', ', ar: '، ' })}${call.translate(clinic.city)}`,
    facilityThumbnailMobile: [clinicPicture(call, clinic)],
    thumbnailUrl: clinicPicture(call, clinic),
    distanceInKm,
    distance: distanceInKm === undefined ? undefined : `${distanceInKm} kms`,
    doctorCount: doctorsAt(clinic).length,
  };
};

/** A speciality with the number of its doctors in this market. `doctorsToCount` limits the count to the doctors of a clinic. */
export const specialityItem = (
  { url, country }: VisitorCall,
  speciality: Speciality,
  doctorsToCount = doctors,
) => ({
  id: speciality.id,
  // The app searches by the English name, also in Arabic.
  name: speciality.en,
  display: speciality.ar,
  imageUrl: `${url.origin}/static/signs/${speciality.icon}.svg`,
  doctorCount: doctorsToCount.filter(doctor => doctor.country === country && doctor.speciality === speciality)
    .length,
});

/** A clinic, as the content service describes it on its own page. */
export function clinicAttributes(call: VisitorCall, clinic: Clinic) {
  // Passed to specialityItem below, so that its counts cover this clinic and not the whole market.
  const clinicDoctors = doctorsAt(clinic);
  // Takes the language as a parameter and doesn't use translate, because the page contains the
  // English and the Arabic address side by side, whatever the language of the call. The comma
  // differs between the two scripts.
  const address = (language: 'en' | 'ar') =>
    paragraph(
      `${clinic.name[language]}<br>${clinic.area[language]}${language === 'en' ? ', ' : '، '}${clinic.city[language]}`,
    );
  // The path comes from the English name: "Pellio Clinic Al Majaz" becomes
  // "pellio-clinic-al-majaz". Specialities without a doctor at this clinic are dropped after
  // counting.
  return {
    facilityName: clinic.name.en,
    localizedFacilityName: clinic.name.ar,
    facilityAddress: address('en'),
    localizedFacilityAddress: address('ar'),
    contactDetails: contactOf(clinic),
    facilityLatitude: `${clinic.latitude}`,
    facilityLongitude: `${clinic.longitude}`,
    facility: clinic.kind,
    facilityId: clinic.facilityId,
    facilityUriPath: clinic.name.en.toLowerCase().replaceAll(' ', '-'),
    facilityImageMobile: {
      profileImageData: [{ facilityImageAttributes: { url: clinicPicture(call, clinic) } }],
    },
    specialityList: specialities
      .map(speciality => specialityItem(call, speciality, clinicDoctors))
      .filter(({ doctorCount }) => doctorCount > 0),
  };
}
