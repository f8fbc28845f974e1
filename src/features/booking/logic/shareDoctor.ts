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

/** Shares a link to the doctor's page. */
export async function shareDoctor(doctor: CmsDoctorAttributes) {
  const page = `${DYNAMIC_WEBSITE_URL()}doctor-consultation/d/${encodeURIComponent(slugOf(doctor))}/${encodeURIComponent(doctor.id ?? '')}`;
  const words = getLocalizedText('DoctorDetails.shareDoctorMsg', { doctorName: doctor.fullName });
  try {
    await Share.share({ message: `${words}\n\n${page}` });
  } catch (error) {
    // In a browser, cancelling the dialog counts as an error too.
    if ((error as Error).name !== 'AbortError') errorMessageToast(getLocalizedText('Button.alertMsg'));
  }
}
