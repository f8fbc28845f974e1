import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { openMapViewApplication } from '@/components/maps/openMap';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { callClinic } from './callClinic';
import { findClinic } from './findClinic';
import { readDoctor } from './readDoctor';

export interface Clinic {
  id?: string;
  name?: string;
  phone?: string | { countryCode?: string; contactNumber?: string };
  /** Latitude and longitude, separated by a comma. */
  coordinates?: string;
}

/** Calls a clinic or shows it on the map. A missing phone number or location is read from the doctor's record. */
export function useClinicContact({ id, name = '', ...clinicDetails }: Clinic, doctorId?: string) {
  const isDoctorNeeded = !!id && !!doctorId && !(clinicDetails.phone && clinicDetails.coordinates);
  const doctorQuery = useOptionalQuery(isDoctorNeeded ? { doctorId } : null, readDoctor);
  const clinic = doctorQuery.data && findClinic(doctorQuery.data, id);
  const coordinates =
    clinicDetails.coordinates || (clinic?.facilityLat && `${clinic.facilityLat},${clinic.facilityLong}`);
  return {
    call: () => callClinic(clinicDetails.phone || clinic?.contact, name),
    showOnMap: () =>
      void openMapViewApplication(coordinates, name, dialog => void store.dispatch(openDialog(dialog))),
  };
}
