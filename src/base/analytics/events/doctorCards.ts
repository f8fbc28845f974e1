import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { FB_CONSTANT } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_VELMO_HOME } from '@/base/analytics/names/pharmacyEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { SERVICE_TYPE } from '@/base/constants/appointments';
import { formatDateInEnglish } from '@/base/helpers/datesLibrary';
import { facilityKind, marketTime } from '../appointment';
import { defineEvent, withPositionalArguments } from '../eventTable';

/** The fields of a doctor's first facility, by the names under which the records of a kind of card can have them. */
interface Places {
  id: readonly string[];
  distance: readonly string[];
  type: readonly string[];
  online: readonly string[];
  inPerson: readonly string[];
  /** Reports "2.3 kms" in place of the number. */
  hasUnit?: true;
  /** Writes the start of a time by the clocks of the market, or of the device. */
  at: typeof marketTime;
}

type Slot = { startTime?: string } | null;

interface Given {
  doctor?: {
    consultation?: readonly string[];
    name?: string;
    specialization?: string;
    facility?: readonly string[];
  };
  facilities?: readonly object[] | null;
  kind?: string;
}

/** The first of these fields that a doctor's first facility has. */
function factOf({ facilities }: Given, names: readonly string[]) {
  const facility = facilities?.[0] as Record<string, unknown> | undefined;
  return names.map(name => facility?.[name]).find(value => value !== undefined && value !== null);
}

const cardKinds = new Map<string, string>([
  [FB_CONSTANT.IN_PERSON, GA_DOCTORS.IN_PERSON_CARD],
  [SERVICE_TYPE.ONLINE_APPT, GA_DOCTORS.VIDEO_CARD],
]);

const withUnit = (distance: unknown) =>
  typeof distance === 'number' ? `${distance.toFixed(1)} kms` : distance;

function cardClick({ id, distance, type, online, inPerson, hasUnit, at }: Places) {
  const has = (doctor: Given['doctor'], mode: string) => Boolean(doctor?.consultation?.includes(mode));
  const earliest = (doctor: Given['doctor'], mode: string, slot: unknown) =>
    has(doctor, mode) ? at((slot as Slot | undefined)?.startTime, DATE_FORMATTER.yyyymmddhhmmss) : '';
  return withPositionalArguments(
    ['screenName', 'facilities', 'pageType', 'doctor', 'kind', 'section', 'referrer'],
    defineEvent(GA_LOG_EVENT_VELMO_HOME.DOCTOR_CARD_CLICK, {
      screen_name: { from: 'screenName' },
      page_id: (given: Given) => (given.facilities?.length ? factOf(given, id) : ''),
      page_type: { from: 'pageType' },
      speciality: { from: 'doctor.specialization', or: '' },
      selection: ({ kind }: Given) => cardKinds.get(kind ?? '') ?? (kind || ''),
      section_name: { from: 'section' },
      doctor_name: { from: 'doctor.name', or: '' },
      referrer_page: { from: 'referrer' },
      distance(given: Given) {
        const value = factOf(given, distance);
        return (hasUnit ? withUnit(value) : value) ?? '';
      },
      facility_name: { from: 'doctor.facility.0' },
      facility_type: (given: Given) => facilityKind(factOf(given, type) as string | undefined),
      earliest_inperson_slot_availability: (given: Given) =>
        earliest(given.doctor, 'offline', factOf(given, inPerson)),
      earliest_video_slot_availability: (given: Given) =>
        earliest(given.doctor, 'online', factOf(given, online)),
      consultation_inperson: ({ doctor }: Given) => String(has(doctor, 'offline')),
      consultation_video: ({ doctor }: Given) => String(has(doctor, 'online')),
      pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
    }),
  );
}

/**
 * The card of one of the patient's own doctors, of a clinic's, or of those on the home page. Pages outside this
 * repository have records with other names.
 *
 * @public
 */
export const analyticsDoctorClick = cardClick({
  id: ['qmxId'],
  distance: ['distance', 'distanceInKm'],
  type: ['facilityType', 'clinicType'],
  online: ['availableOnlineSlot', 'onlineSlot'],
  inPerson: ['availableOfflineSlot', 'offlineSlot'],
  at: marketTime,
});

const ofSearch = {
  id: ['id'],
  distance: ['distanceInKm'],
  type: ['clinicType'],
  online: ['onlineSlot'],
  inPerson: ['offlineSlot'],
};

/** The same in the list of a speciality. */
export const analyticsDoctorCardClickListing = cardClick({ ...ofSearch, hasUnit: true, at: marketTime });

/** The same among the results of a search. */
export const analyticsDoctorClickEvent = cardClick({
  ...ofSearch,
  at: (start, format) => (start ? formatDateInEnglish(start, format) : ''),
});
