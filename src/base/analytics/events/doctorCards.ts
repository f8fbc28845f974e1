import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { FB_CONSTANT } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_VELMO_HOME } from '@/base/analytics/names/pharmacyEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { SERVICE_TYPE } from '@/base/constants/appointments';
import { facilityKind, marketTime } from '../appointment';
import { eventFrom } from '../eventTable';

/** Where a kind of card keeps what the report needs of a doctor's first facility. */
interface Places {
  id: string;
  distance: string;
  type: string;
  online: string;
  inPerson: string;
}

const cardKinds = new Map<string, string>([
  [FB_CONSTANT.IN_PERSON, GA_DOCTORS.IN_PERSON_CARD],
  [SERVICE_TYPE.ONLINE_APPT, GA_DOCTORS.VIDEO_CARD],
]);

/** "2.3 kms", as the reports have it. */
const kms = (distance?: number | string) =>
  typeof distance === 'number' ? `${distance.toFixed(1)} kms` : (distance ?? '');

function cardClick({ id, distance, type, online, inPerson }: Places) {
  const has = (doctor: any, mode: string) => Boolean(doctor?.consultation?.includes(mode));
  const earliest = (doctor: any, mode: string, slot: any) =>
    has(doctor, mode) ? marketTime(slot?.startTime, DATE_FORMATTER.yyyymmddhhmmss) : '';
  return eventFrom(
    GA_LOG_EVENT_VELMO_HOME.DOCTOR_CARD_CLICK,
    {
      screen_name: { from: 'screenName' },
      page_id: ({ facilities }) => (facilities?.length ? facilities[0]?.[id] : ''),
      page_type: { from: 'pageType' },
      speciality: { from: 'doctor.specialization', or: '' },
      selection: ({ kind }) => cardKinds.get(kind) ?? (kind || ''),
      section_name: { from: 'section' },
      doctor_name: { from: 'doctor.name', or: '' },
      referrer_page: { from: 'referrer' },
      distance: ({ facilities }) => kms(facilities?.[0]?.[distance]),
      facility_name: { from: 'doctor.facility.0' },
      facility_type: ({ facilities }) => facilityKind(facilities?.[0]?.[type]),
      earliest_inperson_slot_availability: ({ doctor, facilities }) =>
        earliest(doctor, 'offline', facilities?.[0]?.[inPerson]),
      earliest_video_slot_availability: ({ doctor, facilities }) =>
        earliest(doctor, 'online', facilities?.[0]?.[online]),
      consultation_inperson: ({ doctor }) => String(has(doctor, 'offline')),
      consultation_video: ({ doctor }) => String(has(doctor, 'online')),
      pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
    },
    { takes: ['screenName', 'facilities', 'pageType', 'doctor', 'kind', 'section', 'referrer'] },
  );
}

/** A doctor's card in a list of doctors. */
export const analyticsDoctorClick = cardClick({
  id: 'qmxId',
  distance: 'distance',
  type: 'facilityType',
  online: 'availableOnlineSlot',
  inPerson: 'availableOfflineSlot',
});

/** The same among search results, whose records name things differently. */
export const analyticsDoctorClickEvent = cardClick({
  id: 'id',
  distance: 'distanceInKm',
  type: 'clinicType',
  online: 'onlineSlot',
  inPerson: 'offlineSlot',
});
