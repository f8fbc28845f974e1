import { useSelector } from 'react-redux';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { isSameId } from '@/base/helpers/ids';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { accountHolderId } from '@/base/store/patient';
import { getAppointments } from '@/features/appointments/data/appointments';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

const videoVisitFilter = {
  flag: 'ALL',
  appointmentType: 'Video Consultation',
  _offset: 0,
  allProfiles: false,
};

async function readVisits(patient: string) {
  const entries = await sendRequest(getAppointments, {
    params: { patient, ...videoVisitFilter },
    showLoader: false,
  });
  return entries
    .flatMap(({ resource }) => (resource ? readAppointment(resource) : []))
    .filter(({ isCDP, isCancelled }) => isCDP && !isCancelled);
}

/**
 * The times of a member's consultations. The programme's service only names the doctors, so the times come from the
 * appointments.
 */
export function useVisitTimes() {
  const visits = useQuery(useSelector(accountHolderId), readVisits);
  useOnReturn(visits.refetch);
  const getTime = (id?: string) =>
    formatMarketTimeWithZone(
      visits.data?.find(visit => !!id && isSameId(visit.id, id))?.start,
      DATE_FORMATTER.dddDDMMMYYYYhhmmA,
    );
  // The service lists the latest first.
  const [nextVisit] = (visits.data ?? [])
    .filter(({ isPast }) => !isPast)
    .sort((first, second) => Date.parse(first.start) - Date.parse(second.start));
  return {
    getTime,
    /** The time of the next consultation, or "" if none is booked. */
    nextTime: getTime(nextVisit?.id),
    /** False if it isn't known yet whether a consultation is booked. */
    isKnown: !!visits.data,
    isFetching: visits.isFetching,
    refetch: visits.refetch,
  };
}
