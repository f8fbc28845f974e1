import { store } from '@/base/store/handle';
import { openDialog } from '@/base/store/slices/commonUI';
import { openMapViewApplication } from '@/components/maps/openMap';
import { useQuery } from '@/server/network/useQuery';
import { callClinic } from './callClinic';
import { clinicAt } from './clinicAt';
import { readDoctor } from './readDoctor';

export interface Clinic {
  id?: string;
  name?: string;
  phone?: string | { countryCode?: string; contactNumber?: string };
  /** Latitude and longitude with a comma between them. */
  place?: string;
}

/** Calls a clinic, and shows it on the map. A number or place that isn't given is read from the page of its doctor. */
export function useWayToClinic({ id, name = '', ...known }: Clinic, doctorId?: string) {
  const isAsked = !!id && !!doctorId && !(known.phone && known.place);
  const doctor = useQuery(isAsked ? { doctorId } : null, readDoctor);
  const clinic = doctor.data && clinicAt(doctor.data, id);
  const place = known.place || (clinic?.facilityLat && `${clinic.facilityLat},${clinic.facilityLong}`);
  return {
    call: () => callClinic(known.phone || clinic?.contact, name),
    showOnMap: () =>
      void openMapViewApplication(place, name, dialog => void store.dispatch(openDialog(dialog))),
  };
}
