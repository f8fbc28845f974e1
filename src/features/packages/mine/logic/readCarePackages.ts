import type { Appointment, Extension } from 'fhir/r4';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import { getAppointments } from '@/features/appointments/data/appointments';
import type { State } from '@/features/appointments/shared/shownState';
import { getMultipleServiceCategoryDetail } from '@/features/homecare/data/catalogue';
import { errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { joinLabels } from '@/components/visibility/joinLabels';

/** A package of care at home that somebody has booked. */
export interface CarePackage extends State {
  bookingId: string;
  packageId: string;
  name: string;
  /** Where the visit is. */
  address: string;
  /** Who is visited. */
  patient?: string;
  picture?: string;
  needsPrescription?: boolean;
}

/** The names of the packages or services, each once. Services of one package share its name. */
function nameOf(items: readonly Extension[]) {
  const names = items.map(({ extension }) =>
    getExtension(extension, getExtension(extension, 'serviceType') === 'Services' ? 'packageName' : 'name'),
  );
  return joinLabels(...new Set(names));
}

export function toCarePackage({ extension, participant }: Appointment): CarePackage {
  const items = getExtension(extension, 'services') ?? [];
  const patient = getParticipant({ participant }, 'Patient');
  return {
    bookingId: getExtension(extension, 'bookingId') ?? '',
    packageId: getExtension(items[0]?.extension, 'packageId') ?? '',
    name: nameOf(items),
    address: getExtension(patient?.extension, 'address') ?? '',
    patient: patient?.display,
    status: getExtension(extension, 'bookingStatus'),
    displayStatus: getExtension(extension, 'bookingStatusDisplay'),
  };
}

/** What somebody has booked, with the pictures that the catalogue has of it. Without these it is shown all the same. */
export async function readCarePackages({ userId, lat, long }: { userId: string; lat: string; long: string }) {
  const entries = await sendRequest(getAppointments, {
    params: {
      patient: userId,
      flag: 'Packages',
      _offset: 0,
      appointmentType: 'All',
      lat,
      longitude: long,
    },
  });
  const booked = entries.flatMap(({ resource }) => (resource ? toCarePackage(resource) : []));
  const ids = booked.flatMap(({ packageId }) => packageId || []).join(',');
  if (!ids) return booked;
  const params = { ids, latitude: Number(lat) || 0, longitude: Number(long) || 0 };
  const known = await sendRequest(getMultipleServiceCategoryDetail, { params }).catch(error => {
    errorToast(error);
    return [];
  });
  return booked.map(one => {
    const found = known.find(({ hisid }) => String(hisid) === one.packageId);
    return { ...one, picture: found?.photos?.[0]?.url, needsPrescription: RxAvailableOrNot(found) };
  });
}
