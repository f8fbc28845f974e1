/*
 * Turns FHIR appointments into flat CarePackage objects and completes them from the catalogue.
 * readCarePackages first reads the appointments and maps them with toCarePackage, then asks for
 * all their packages in one request. If the first request fails, the whole read fails; if the
 * second does, only pictures and prescription needs are lost.
 */
import type { Appointment, Extension } from 'fhir/r4';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import { joinLabels } from '@/components/visibility/joinLabels';
import { getAppointments } from '@/features/appointments/data/appointments';
import type { BookingState } from '@/features/appointments/shared/bookingState';
import { getMultipleServiceCategoryDetail } from '@/features/homecare/data/catalogue';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';

/** A booked package for care at home. */
export interface CarePackage extends BookingState {
  bookingId: string;
  packageId: string;
  name: string;
  /** The address of the visit. */
  address: string;
  /** The patient's name. */
  patient?: string;
  /**
   * Set only after the catalogue was read, like `needsPrescription`.
   */
  picture?: string;
  needsPrescription?: boolean;
}

/** The names of the packages or services, without repetition. Services of one package share its name. */
function joinNames(items: readonly Extension[]) {
  // An item of type 'Services' is one part of a package, so it gives the name of its package.
  // Other items give their own name.
  const names = items.map(({ extension }) =>
    getExtension(extension, getExtension(extension, 'serviceType') === 'Services' ? 'packageName' : 'name'),
  );
  // Three services of a package 'Knee care' give that name three times, and the Set keeps one.
  return joinLabels(...new Set(names));
}

export function toCarePackage({ extension, participant }: Appointment): CarePackage {
  // A booking without services still becomes a package, with an empty `packageId`. It is then left
  // out of the catalogue request.
  const items = getExtension(extension, 'services') ?? [];
  const patient = getParticipant({ participant }, 'Patient');
  return {
    bookingId: getExtension(extension, 'bookingId') ?? '',
    packageId: getExtension(items[0]?.extension, 'packageId') ?? '',
    name: joinNames(items),
    address: getExtension(patient?.extension, 'address') ?? '',
    patient: patient?.display,
    status: getExtension(extension, 'bookingStatus'),
    displayStatus: getExtension(extension, 'bookingStatusDisplay'),
  };
}

/**
 * Reads the booked packages, and adds their pictures from the catalogue. If the pictures can't be read, the packages
 * are shown without them.
 */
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
  // Empty ids are dropped: 'p1', none and 'p2' give 'p1,p2'.
  const ids = booked.flatMap(({ packageId }) => packageId || []).join(',');
  if (!ids) return booked;
  // The place arrives as text. '12.5' becomes 12.5, and text that is no number becomes 0.
  const params = { ids, latitude: Number(lat) || 0, longitude: Number(long) || 0 };
  const services = await sendRequest(getMultipleServiceCategoryDetail, { params }).catch(error => {
    errorToast(error);
    return [];
  });
  // `packageId` is text, so `hisid` is made text as well: 12 and '12' would not be equal under
  // `===`. A booking that the catalogue doesn't know keeps its place in the list, without a
  // picture.
  return booked.map(carePackage => {
    const service = services.find(({ hisid }) => String(hisid) === carePackage.packageId);
    return {
      ...carePackage,
      picture: service?.photos?.[0]?.url,
      needsPrescription: RxAvailableOrNot(service),
    };
  });
}
