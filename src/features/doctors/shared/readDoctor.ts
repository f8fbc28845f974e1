import { store } from '@/base/store/handle';
import { sendRequest } from '@/server/network/wrapper';
import { getCmsDoctorDetails } from '../data/doctors';

interface Wanted {
  doctorId: string;
  /** The person's place, for the distance to each clinic. The last known one unless the caller says otherwise. */
  lat?: string;
  long?: string;
  isFromRecentSearch?: boolean;
}

/** A doctor as the content service describes them. Editors leave some of it empty. */
export async function readDoctor(wanted: Wanted) {
  const { lat, long } = store.getState().app.AppReducer.userData.userLocation;
  const { data } = await sendRequest(getCmsDoctorDetails, { params: { lat, long, ...wanted } });
  const attributes = data?.doctorDetails?.attributes;
  if (!attributes) throw new Error(data?.message);
  return { ...attributes, id: wanted.doctorId };
}
