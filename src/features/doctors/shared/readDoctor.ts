import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { getCmsDoctorDetails } from '../data/doctors';

interface DoctorParams {
  doctorId: string;
  /** The user's location, for the distance to each clinic. By default the last known location. */
  lat?: string;
  long?: string;
  isFromRecentSearch?: boolean;
}

/** Reads a doctor from the content service. Editors leave some fields empty. */
export async function readDoctor(params: DoctorParams) {
  const { lat, long } = store.getState().app.AppReducer.userData.userLocation;
  const { data } = await sendRequest(getCmsDoctorDetails, { params: { lat, long, ...params } });
  const attributes = data?.doctorDetails?.attributes;
  if (!attributes) throw new Error(data?.message);
  return { ...attributes, id: params.doctorId };
}
