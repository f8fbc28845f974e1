import type { Appointment } from 'fhir/r4';
import { APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { getExtension } from '@/base/helpers/fhir';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useOnPaymentsChange } from '@/features/payment/shared/useOnPaymentsChange';
import { getLocalizedText } from '@/base/texts/text';
import { joinLabels } from '@/components/visibility/joinLabels';
import { isTransientError } from '@/server/network/send';
import { joinLists, fetchLists, type ListsByName } from '@/server/network/fetchLists';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getAppointments } from '../data/appointments';
import { getAppointmentApiListV2 } from '../data/packageBookings';
import { PAYMENT_REFUSED } from '../shared/cancelRecord';
import { readAppointment, type AppointmentView } from '../shared/readAppointment';
import { isCareAtHome, readCareBooking } from './readCareBooking';
import { readPackageBooking } from './readPackageBooking';
import type { ServiceRow } from './serviceRow';
import { useHeldVisits } from './useHeldVisits';

export type Kind = (typeof APPT_FILTER_TYPE)[keyof typeof APPT_FILTER_TYPE];

/** Everybody's appointments together. */
export const ALL_MEMBERS = 'all';

/** What the server calls the kinds of appointments. */
const appointmentTypes: Record<Kind, string> = {
  all: 'All',
  inperson: 'In-Person',
  video: 'Video Consultation',
  homecare: 'HOME',
};

interface Wanted {
  kind: Kind;
  /** Everybody whose appointments these are. */
  people: readonly { id: string; name: string }[];
}

/** A visit to a doctor, or services that were booked. */
export type AppointmentRow = (AppointmentView & { isService?: undefined }) | ServiceRow;

const rowOf = (appointment: Appointment): AppointmentRow =>
  (isCareAtHome(appointment) ? readCareBooking : readAppointment)(appointment);

/** Nobody has had such an appointment: its card was refused, and then it was booked anew or not at all. */
const wasRefused = ({ cancelationReason, extension }: Appointment) =>
  cancelationReason?.text === PAYMENT_REFUSED && getExtension(extension, 'paymentCompleted') !== 'true';

const startOf = ({ start }: AppointmentRow) => Date.parse(start || '0');

/** Those to come before those that are over, in each the latest first. */
const inOrder = (all: AppointmentRow[]) =>
  [...all].sort((a, b) => Number(a.isPast) - Number(b.isPast) || startOf(b) - startOf(a));

type Person = Wanted['people'][number];

/** The packages come from a partner's service, which needn't know everybody. */
async function readPackages(kind: Kind, patient: Person): Promise<AppointmentRow[]> {
  // They take place at a clinic or at home.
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

async function readVisits(kind: Kind, { id }: Person): Promise<AppointmentRow[]> {
  const wanted = { flag: 'ALL', appointmentType: appointmentTypes[kind], _offset: 0, allProfiles: false };
  const entries = await sendRequest(getAppointments, { params: { patient: id, ...wanted } });
  return entries.flatMap(({ resource }) => (resource && !wasRefused(resource) ? [rowOf(resource)] : []));
}

const VISITS = 'visits-';
const PACKAGES = 'packages-';

/** Says which parts can't be read. */
function sayUnread(people: readonly Person[], missing: readonly string[]) {
  const whose = people.filter(({ id }) => missing.includes(VISITS + id)).map(({ name }) => name);
  return whose.length
    ? getLocalizedText('MyAppointments.visitsUnread', { names: joinLabels(...whose) })
    : getLocalizedText('MyAppointments.packagesUnread');
}

/** One request of each service for each member of the family: they take a single patient. */
function read({ kind, people }: Wanted, last?: ListsByName<AppointmentRow>) {
  const visits = people.map(person => [VISITS + person.id, readVisits(kind, person)] as const);
  const packages = people.map(person => [PACKAGES + person.id, readPackages(kind, person)] as const);
  const parts = Object.fromEntries([...visits, ...packages]);
  return fetchLists(parts, last, missing => sayUnread(people, missing));
}

/** What the list lacks. It says so for as long as that is so: otherwise a visit seems not to be booked. */
function lackingIn(parts: ListsByName<AppointmentRow> | undefined, people: readonly Person[] = []) {
  const names = people.flatMap(({ id }) => [VISITS + id, PACKAGES + id]);
  const missing = parts ? names.filter(name => !parts[name]) : [];
  return missing.length ? sayUnread(people, missing) : undefined;
}

/** The appointments of a patient, read again whenever somebody comes back to the screen. Nobody has none. */
export function useAppointments(wanted: Wanted | null) {
  const parts = useQuery(wanted, read);
  const list = {
    ...parts,
    data: parts.data && inOrder(joinLists(parts.data)),
    lacking: lackingIn(parts.data, wanted?.people),
  };
  useOnReturn(list.refetch);
  useOnPaymentsChange(list.refetch);
  const isWanted = wanted?.kind === APPT_FILTER_TYPE.ALL || wanted?.kind === APPT_FILTER_TYPE.HOMECARE;
  // A confirmation whose answer was lost may have booked them.
  const booked = list.data?.flatMap(row => (row.isService ? row.details.id : []));
  const held = useHeldVisits(isWanted ? wanted.people : [], booked);
  return list.data && held.length ? { ...list, data: inOrder([...held, ...list.data]) } : list;
}
