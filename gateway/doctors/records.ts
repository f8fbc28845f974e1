import type { VisitorCall } from '../doors.ts';
import { articlesOf } from '../seed/doctors/articles.ts';
import { clinics, type Clinic } from '../seed/doctors/clinics.ts';
import { doctors, languageNames, type Doctor } from '../seed/doctors/doctors.ts';
import { specialities, type Speciality } from '../seed/doctors/specialities.ts';
import { distanceTo } from './find.ts';
import { takenFor } from './holds.ts';
import { nextSlot, type Slot } from './slots.ts';

/** How far a clinic is from the person, whose longitude has two names in requests. */
const distanceOf = ({ query }: VisitorCall, clinic: Clinic) =>
  distanceTo(clinic, query.lat, query.long ?? query.lon);

const clinicsOf = (doctor: Doctor) => doctor.clinicIds.map(id => clinics.find(clinic => clinic.id === id)!);

const utc = (slot?: Slot) => slot && new Date(slot.start).toISOString().replace('Z', '+0000');

const at = (slot?: Slot) => slot && { startTime: utc(slot)! };

const isFavourite = ({ state, account }: VisitorCall, doctor: Doctor) =>
  !!account && (state.favouriteDoctors[account.id] ?? []).includes(doctor.id);

const portraitOf = ({ url }: VisitorCall, { id }: Doctor) => `${url.origin}/static/doctors/${id}.svg`;

const consultations = { online: 'ONLINE', offline: 'IN_PERSON' } as const;

/** A doctor as lists have them. */
export function doctorItem(call: VisitorCall, doctor: Doctor) {
  const { say, now } = call;
  const taken = takenFor(call);
  const places = clinicsOf(doctor).map(clinic => ({
    id: clinic.id,
    qmxId: clinic.id,
    name: say(clinic.name),
    clinicType: clinic.kind,
    distanceInKm: distanceOf(call, clinic),
    onlineSlot: at(nextSlot(taken, now, doctor, 'online', clinic.id)),
    offlineSlot: at(nextSlot(taken, now, doctor, 'offline', clinic.id)),
  }));
  return {
    id: doctor.id,
    name: say({ en: `Dr. ${doctor.name.en}`, ar: `د. ${doctor.name.ar}` }),
    specialization: say(doctor.speciality),
    gender: doctor.gender,
    imageUrl: portraitOf(call, doctor),
    languages: doctor.languages,
    displayLanguages: doctor.languages.map(language => say({ en: language, ar: languageNames[language]! })),
    isFavorite: isFavourite(call, doctor),
    doctorTenureLabel: doctor.tenure,
    consultation: doctor.modes,
    facility: places.map(({ name }) => name),
    facilityDetails: places,
  };
}

export const byDistance = <Item extends { facilityDetails: { distanceInKm?: number }[] }>(items: Item[]) => {
  const nearest = ({ facilityDetails }: Item) =>
    Math.min(...facilityDetails.map(({ distanceInKm }) => distanceInKm ?? 0));
  return items.sort((a, b) => nearest(a) - nearest(b));
};

const paragraph = (text: string) => `<p>${text}</p>`;

/** As the content service describes a doctor on a page of their own. */
export function doctorAttributes(call: VisitorCall, doctor: Doctor) {
  const { say, now } = call;
  const taken = takenFor(call);
  const { speciality, name, languages } = doctor;
  const modes = doctor.modes.length > 1 ? 'BOTH' : consultations[doctor.modes[0]!];
  return {
    id: doctor.id,
    title: say({ en: 'Dr', ar: 'د' }),
    fullName: say(name),
    primarySpeciality: say(speciality),
    consultationType: modes,
    isFavorite: isFavourite(call, doctor),
    doctorTenureLabel: doctor.tenure,
    profileImageMobile: { profileImageData: { profileImageAttributes: { url: portraitOf(call, doctor) } } },
    languages: {
      languagess: {
        languageData: languages.map(language => ({
          languageAttributes: { name: say({ en: language, ar: languageNames[language]! }) },
        })),
      },
    },
    nextAvailableAt: utc(nextSlot(taken, now, doctor)),
    introductionLabel: say({ en: 'About', ar: 'نبذة' }),
    introductionText: paragraph(
      say({
        en: `Dr. ${name.en} sees patients for ${speciality.en} and takes time to explain what comes next.`,
        ar: `${doctor.gender === 'female' ? 'تستقبل' : 'يستقبل'} د. ${name.ar} المرضى في ${speciality.ar}، مع شرح واضح لكل خطوة من خطوات العلاج.`,
      }),
    ),
    qualificationsLabel: say({ en: 'Qualifications', ar: 'المؤهلات' }),
    qualificationsText: paragraph(
      say({ en: `Board certified in ${speciality.en}`, ar: `البورد في ${speciality.ar}` }),
    ),
    specializationLabel: say({ en: 'Speciality', ar: 'التخصص' }),
    specializationText: paragraph(say(speciality)),
    servicesLabel: say({ en: 'Services', ar: 'الخدمات' }),
    servicesText: paragraph(
      say({ en: 'First visit, follow-up, second opinion', ar: 'زيارة أولى، متابعة، رأي طبي ثانٍ' }),
    ),
    blogsDetails: articlesOf(call, doctor),
    facilityList: clinicsOf(doctor).map(clinic => ({
      qmxId: clinic.id,
      facilityId: clinic.facilityId,
      hisId: clinic.hisId,
      hisSystem: 'PELLIO-HIS',
      doctorHisId: `D${doctor.id}`,
      facilityName: say(clinic.name),
      facilityType: clinic.kind,
      clinicType: kindOf(call, clinic),
      facilityThumbnailMobile: [clinicPicture(call, clinic)],
      area: say(clinic.area),
      distance: distanceOf(call, clinic),
      distanceInKM: distanceOf(call, clinic),
      facilityLat: `${clinic.latitude}`,
      facilityLong: `${clinic.longitude}`,
      contact: contactOf(clinic),
      nextAvailableAt: utc(nextSlot(taken, now, doctor, undefined, clinic.id)),
    })),
  };
}

const texts = (values: Record<string, string | undefined>) =>
  Object.entries(values).map(([url, valueString]) => ({ url, valueString }));

/** The same as a clinical record, which holds those of the clinics. */
export function practitionerRecord(call: VisitorCall, doctor: Doctor) {
  const { id, fullName, consultationType, facilityList } = doctorAttributes(call, doctor);
  return {
    resourceType: 'Practitioner',
    id,
    gender: doctor.gender,
    name: [{ text: fullName }],
    extension: texts({ consultationType }),
    contained: facilityList.map(({ contact, facilityThumbnailMobile: [picture], ...clinic }) => ({
      resourceType: 'Location',
      name: clinic.facilityName,
      address: { text: clinic.area },
      position: { latitude: Number(clinic.facilityLat), longitude: Number(clinic.facilityLong) },
      telecom: [{ system: 'phone', value: contact.countryCode + contact.contactNumber }],
      extension: texts({
        photo: picture,
        thumbnailURL: picture,
        clinicType: clinic.clinicType,
        area: clinic.area,
        distance: clinic.distance?.toString(),
      }),
    })),
  };
}

const contactOf = ({ country, phone }: Clinic) => ({
  countryCode: country === 'AE' ? '+971' : '+966',
  contactNumber: phone,
});

const doctorsAt = (clinic: Clinic) => doctors.filter(({ clinicIds }) => clinicIds.includes(clinic.id));

const clinicPicture = ({ url }: VisitorCall, { id }: Clinic) => `${url.origin}/static/clinics/${id}.svg`;

const kindOf = ({ say }: VisitorCall, { kind }: Clinic) =>
  say({ en: kind, ar: kind === 'Hospital' ? 'مستشفى' : 'عيادة' });

/** A clinic as lists have it. */
export const clinicItem = (call: VisitorCall, clinic: Clinic) => {
  const distanceInKm = distanceOf(call, clinic);
  return {
    id: clinic.id,
    name: call.say(clinic.name),
    facilityId: clinic.facilityId,
    facilityType: clinic.kind,
    clinicType: kindOf(call, clinic),
    area: `${call.say(clinic.area)}${call.say({ en: ', ', ar: '، ' })}${call.say(clinic.city)}`,
    facilityThumbnailMobile: [clinicPicture(call, clinic)],
    thumbnailUrl: clinicPicture(call, clinic),
    distanceInKm,
    distance: distanceInKm === undefined ? undefined : `${distanceInKm} kms`,
    doctorCount: doctorsAt(clinic).length,
  };
};

/** `country` counts the doctors of that market only; those of a clinic are counted with `among`. */
export const specialityItem = (
  { say, url, country }: VisitorCall,
  speciality: Speciality,
  among = doctors,
) => ({
  id: speciality.id,
  name: say(speciality),
  display: speciality.ar,
  imageUrl: `${url.origin}/static/signs/${speciality.icon}.svg`,
  doctorCount: among.filter(doctor => doctor.country === country && doctor.speciality === speciality).length,
});

/** As the content service describes a clinic on a page of its own. */
export function clinicAttributes(call: VisitorCall, clinic: Clinic) {
  const here = doctorsAt(clinic);
  const address = (language: 'en' | 'ar') =>
    paragraph(
      `${clinic.name[language]}<br>${clinic.area[language]}${language === 'en' ? ', ' : '، '}${clinic.city[language]}`,
    );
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
      // The name is the one by which its doctors are searched for.
      .map(speciality => ({ ...specialityItem(call, speciality, here), name: speciality.en }))
      .filter(({ doctorCount }) => doctorCount > 0),
  };
}
