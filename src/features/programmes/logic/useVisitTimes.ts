import { useSelector } from 'react-redux';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { accountHolderId } from '@/base/store/patient';
import { getAppointments } from '@/features/appointments/data/appointments';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';

const calls = { flag: 'ALL', appointmentType: 'Video Consultation', _offset: 0, allProfiles: false };

async function read(patient: string) {
  const entries = await sendRequest(getAppointments, { params: { patient, ...calls }, showLoader: false });
  return entries
    .flatMap(({ resource }) => (resource ? readAppointment(resource) : []))
    .filter(({ isCDP, isCancelled }) => isCDP && !isCancelled);
}

/** When a member's consultations are: the programme names only who sees them, their appointments know the time. */
export function useVisitTimes() {
  const visits = useQuery(useSelector(accountHolderId), read);
  useOnReturn(visits.refetch);
  const timeOf = (id?: string) =>
    formatMarketTimeWithZone(
      visits.data?.find(visit => visit.id === id)?.start,
      DATE_FORMATTER.dddDDMMMYYYYhhmmA,
    );
  // The service lists the latest first.
  const [next] = (visits.data ?? [])
    .filter(({ isPast }) => !isPast)
    .sort((one, other) => Date.parse(one.start) - Date.parse(other.start));
  return {
    timeOf,
    /** That of the consultation which comes next; "" if none is booked. */
    next: timeOf(next?.id),
    /** Otherwise nobody knows yet whether one is booked. */
    isKnown: !!visits.data,
    isLoading: visits.isLoading,
    refetch: visits.refetch,
  };
}
