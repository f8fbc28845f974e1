import { STATUS } from '@/base/constants/doctors';
import { ask } from '@/server/network/wrapper';
import { getCmsDoctorDetails } from '../data/doctors';
import type { CmsDoctorAttributes } from '../data/types';

interface Wanted {
  doctorId: string;
  /** Where somebody is, for the way to each clinic. */
  lat?: string;
  long?: string;
  isFromRecentSearch?: boolean;
}

/** A doctor as the content service describes them. Whatever its editors have left empty comes as null: it's missing. */
export async function readDoctor(wanted: Wanted) {
  const { data } = await ask(getCmsDoctorDetails, { params: { ...wanted } });
  const attributes = data?.doctorDetails?.attributes;
  if (data?.message !== STATUS.SUCCESS || !attributes) throw new Error(data?.message);
  const filled = Object.entries(attributes).filter(([, value]) => value !== null);
  return { ...(Object.fromEntries(filled) as unknown as CmsDoctorAttributes), id: wanted.doctorId };
}
