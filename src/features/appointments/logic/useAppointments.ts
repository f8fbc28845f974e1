import type { Appointment } from 'fhir/r4';
import { APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { getExtension } from '@/base/helpers/fhir';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getLocalizedText } from '@/base/texts/text';
import { joinLabels } from '@/components/visibility/joinLabels';
import { useOnPaymentsChange } from '@/features/payment/shared/useOnPaymentsChange';
import { joinLists, fetchLists, type ListsByName } from '@/server/network/fetchLists';
import { isTransientError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getAppointments } from '../data/appointments';
import { getAppointmentApiListV2 } from '../data/packageBookings';
import { PAYMENT_REFUSED } from '../shared/createCancellation';
import { readAppointment, type AppointmentView } from '../shared/readAppointment';
import { isCareAtHome, readCareBooking } from './readCareBooking';
import { readPackageBooking } from './readPackageBooking';
import type { ServiceRow } from './serviceRow';
import { useUnconfirmedHomeVisits } from './useUnconfirmedHomeVisits';

export type AppointmentKind = (typeof APPT_FILTER_TYPE)[keyof typeof APPT_FILTER_TYPE];

/** Selects the appointments of all family members. */
export const ALL_MEMBERS = 'all';

/** The server's names for the kinds of appointments. */
const appointmentTypes: Record<AppointmentKind, string> = {
  all: 'All',
  inperson: 'In-Person',
  video: 'Video Consultation',
  homecare: 'HOME',
};

interface AppointmentListParams {
  kind: AppointmentKind;
  /** The patients whose appointments are listed. */
  people: readonly { id: string; name: string }[];
}

/** A visit to a doctor, or services that were booked. */
export type AppointmentRow = (AppointmentView & { isService?: undefined }) | ServiceRow;

const toRow = (appointment: Appointment): AppointmentRow =>
  (isCareAtHome(appointment) ? readCareBooking : readAppointment)(appointment);

/** Appointments that were cancelled because a card was refused. The patient has booked again, or has no appointment. */
const wasRefused = ({ cancelationReason, extension }: Appointment) =>
  cancelationReason?.text === PAYMENT_REFUSED && getExtension(extension, 'paymentCompleted') !== 'true';

const getStart = ({ start }: AppointmentRow) => Date.parse(start || '0');

/** Sorts upcoming appointments before past ones. Within each group, the latest comes first. */
const sortRows = (rows: AppointmentRow[]) =>
  [...rows].sort((a, b) => Number(a.isPast) - Number(b.isPast) || getStart(b) - getStart(a));

type Person = AppointmentListParams['people'][number];

/** Reads the packages from a partner's service, which may not know every patient. */
async function readPackages(kind: AppointmentKind, patient: Person): Promise<AppointmentRow[]> {
  // Packages take place at a clinic or at home.
  if (kind === APPT_FILTER_TYPE.VIDEO) return [];
  const params = { user_id: patient.id };
  const bookings = await sendRequest(getAppointmentApiListV2, { params, timeoutMs: SHORT_TIMEOUT_MS }).catch(
    error => {
      if (isTransientError(error)) throw error;
      return [];
    },
  );
  const rows = bookings.flatMap(booking => readPackageBooking(booking, patient) ?? []);
  return rows.filter(row => kind === APPT_FILTER_TYPE.ALL || kind === row.kind);
}

async function readVisits(kind: AppointmentKind, { id }: Person): Promise<AppointmentRow[]> {
  const options = { flag: 'ALL', appointmentType: appointmentTypes[kind], _offset: 0, allProfiles: false };
  const entries = await sendRequest(getAppointments, { params: { patient: id, ...options } });
  return entries.flatMap(({ resource }) => (resource && !wasRefused(resource) ? [toRow(resource)] : []));
}

const VISITS = 'visits-';
const PACKAGES = 'packages-';

/** The message that says which lists can't be read. */
function getErrorMessage(people: readonly Person[], missingLists: readonly string[]) {
  const names = people.filter(({ id }) => missingLists.includes(VISITS + id)).map(({ name }) => name);
  return names.length
    ? getLocalizedText('MyAppointments.visitsUnread', { names: joinLabels(...names) })
    : getLocalizedText('MyAppointments.packagesUnread');
}

/** Sends one request to each service for each family member, since the services accept only a single patient. */
function fetchAppointments({ kind, people }: AppointmentListParams, lastLists?: ListsByName<AppointmentRow>) {
  const visits = people.map(person => [VISITS + person.id, readVisits(kind, person)] as const);
  const packages = people.map(person => [PACKAGES + person.id, readPackages(kind, person)] as const);
  const parts = Object.fromEntries([...visits, ...packages]);
  return fetchLists(parts, lastLists, missing => getErrorMessage(people, missing));
}

/**
 * The message about missing lists. It stays visible, since a patient might otherwise think that a visit isn't booked.
 */
function getMissingMessage(parts: ListsByName<AppointmentRow> | undefined, people: readonly Person[] = []) {
  const names = people.flatMap(({ id }) => [VISITS + id, PACKAGES + id]);
  const missing = parts ? names.filter(name => !parts[name]) : [];
  return missing.length ? getErrorMessage(people, missing) : undefined;
}

/**
 * The appointments of a family, which are read again whenever the user returns to the screen. Pass null for a guest.
 */
export function useAppointments(params: AppointmentListParams | null) {
  const query = useQuery(params, fetchAppointments);
  const list = {
    ...query,
    data: query.data && sortRows(joinLists(query.data)),
    missingMessage: getMissingMessage(query.data, params?.people),
  };
  useOnReturn(list.refetch);
  useOnPaymentsChange(list.refetch);
  const includesHomecare =
    params?.kind === APPT_FILTER_TYPE.ALL || params?.kind === APPT_FILTER_TYPE.HOMECARE;
  // A confirmation without an answer may have booked these visits.
  const bookedIds = list.data?.flatMap(row => (row.isService ? row.details.id : []));
  const unconfirmedVisits = useUnconfirmedHomeVisits(includesHomecare ? params.people : [], bookedIds);
  return list.data && unconfirmedVisits.length
    ? { ...list, data: sortRows([...unconfirmedVisits, ...list.data]) }
    : list;
}
