import { getCmsDoctorDetails } from '@/features/doctors/data/doctors';
import { ask } from '@/server/network/wrapper';

/** A doctor as the content service describes them, with the way to each clinic. */
export async function readDoctor(wanted: { doctorId: string; lat: string; long: string }) {
  const { data } = await ask(getCmsDoctorDetails, { params: wanted });
  return { ...data!.doctorDetails!.attributes!, id: wanted.doctorId };
}
