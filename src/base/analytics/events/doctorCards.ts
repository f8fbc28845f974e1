import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { FB_CONSTANT } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_VELMO_HOME } from '@/base/analytics/names/pharmacyEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { SERVICE_TYPE } from '@/base/constants/appointments';
import { formatDateInEnglish } from '@/base/helpers/datesLibrary';
import { reportedFacilityType, formatStartTime } from '../appointment';
import { defineEvent, withPositionalArguments } from '../eventTable';

/**
 * The names of the fields in a doctor's facility. Each kind of card has records with other names, or several of them.
 */
interface FacilityFields {
  id: readonly string[];
  distance: readonly string[];
  type: readonly string[];
  online: readonly string[];
  inPerson: readonly string[];
  /** Reports "2.3 kms" instead of the number. */
  hasUnit?: true;
  /** Formats the start of a slot, in the time zone of the market or of the device. */
  formatTime: typeof formatStartTime;
}

type Slot = { startTime?: string } | null;

interface Params {
  doctor?: {
    consultation?: readonly string[];
    name?: string;
    specialization?: string;
    facility?: readonly string[];
  };
  facilities?: readonly object[] | null;
  kind?: string;
}

/** The value of the first of these fields that the doctor's first facility has. */
function firstValueOf({ facilities }: Params, names: readonly string[]) {
  const facility = facilities?.[0] as Record<string, unknown> | undefined;
  return names.map(name => facility?.[name]).find(value => value !== undefined && value !== null);
}

const cardKinds = new Map<string, string>([
  [FB_CONSTANT.IN_PERSON, GA_DOCTORS.IN_PERSON_CARD],
  [SERVICE_TYPE.ONLINE_APPT, GA_DOCTORS.VIDEO_CARD],
]);

const withUnit = (distance: unknown) =>
  typeof distance === 'number' ? `${distance.toFixed(1)} kms` : distance;

function cardClick({ id, distance, type, online, inPerson, hasUnit, formatTime }: FacilityFields) {
  const hasMode = (doctor: Params['doctor'], mode: string) => Boolean(doctor?.consultation?.includes(mode));
  const earliest = (doctor: Params['doctor'], mode: string, slot: unknown) =>
    hasMode(doctor, mode)
      ? formatTime((slot as Slot | undefined)?.startTime, DATE_FORMATTER.yyyymmddhhmmss)
      : '';
  return withPositionalArguments(
    ['screenName', 'facilities', 'pageType', 'doctor', 'kind', 'section', 'referrer'],
    defineEvent(GA_LOG_EVENT_VELMO_HOME.DOCTOR_CARD_CLICK, {
      screen_name: { from: 'screenName' },
      page_id: (params: Params) => (params.facilities?.length ? firstValueOf(params, id) : ''),
      page_type: { from: 'pageType' },
      speciality: { from: 'doctor.specialization', or: '' },
      selection: ({ kind }: Params) => cardKinds.get(kind ?? '') ?? (kind || ''),
      section_name: { from: 'section' },
      doctor_name: { from: 'doctor.name', or: '' },
      referrer_page: { from: 'referrer' },
      distance(params: Params) {
        const value = firstValueOf(params, distance);
        return (hasUnit ? withUnit(value) : value) ?? '';
      },
      facility_name: { from: 'doctor.facility.0' },
      facility_type: (params: Params) =>
        reportedFacilityType(firstValueOf(params, type) as string | undefined),
      earliest_inperson_slot_availability: (params: Params) =>
        earliest(params.doctor, 'offline', firstValueOf(params, inPerson)),
      earliest_video_slot_availability: (params: Params) =>
        earliest(params.doctor, 'online', firstValueOf(params, online)),
      consultation_inperson: ({ doctor }: Params) => String(hasMode(doctor, 'offline')),
      consultation_video: ({ doctor }: Params) => String(hasMode(doctor, 'online')),
      pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
    }),
  );
}

/**
 * The user presses the card of one of the patient's own doctors, of a clinic's doctor, or of a doctor on the home page.
 * Pages outside this repository pass records with other field names.
 *
 * @public
 */
export const analyticsDoctorClick = cardClick({
  id: ['qmxId'],
  distance: ['distance', 'distanceInKm'],
  type: ['facilityType', 'clinicType'],
  online: ['availableOnlineSlot', 'onlineSlot'],
  inPerson: ['availableOfflineSlot', 'offlineSlot'],
  formatTime: formatStartTime,
});

const searchFields = {
  id: ['id'],
  distance: ['distanceInKm'],
  type: ['clinicType'],
  online: ['onlineSlot'],
  inPerson: ['offlineSlot'],
};

/** Like `analyticsDoctorClick`, for doctors in the list of a speciality. */
export const analyticsDoctorCardClickListing = cardClick({
  ...searchFields,
  hasUnit: true,
  formatTime: formatStartTime,
});

/** Like `analyticsDoctorClick`, for doctors among the results of a search. */
export const analyticsDoctorClickEvent = cardClick({
  ...searchFields,
  formatTime: (start, format) => (start ? formatDateInEnglish(start, format) : ''),
});
