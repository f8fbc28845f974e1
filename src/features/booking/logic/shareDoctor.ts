import { Share } from 'react-native';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { getLocalizedText } from '@/base/texts/text';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import { errorMessageToast } from '@/server/network/toasts';

const slugOf = ({ title, fullName }: CmsDoctorAttributes) =>
  [title, fullName]
    .filter(Boolean)
    .map(part => part!.trim().toLowerCase().replace(/\s+/g, '-'))
    .join('-');

/** Sends the address of the doctor's page to somebody else. */
export async function shareDoctor(doctor: CmsDoctorAttributes) {
  const page = `${DYNAMIC_WEBSITE_URL()}doctor-consultation/d/${encodeURIComponent(slugOf(doctor))}/${encodeURIComponent(doctor.id ?? '')}`;
  const words = getLocalizedText('DoctorDetails.shareDoctorMsg', { doctorName: doctor.fullName });
  try {
    await Share.share({ message: `${words}\n\n${page}` });
  } catch (error) {
    // A browser calls it a failure too when somebody has thought better of it.
    if ((error as Error).name !== 'AbortError') errorMessageToast(getLocalizedText('Button.alertMsg'));
  }
}
