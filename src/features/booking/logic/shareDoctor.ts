import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { getLocalizedText } from '@/base/texts/text';
import { shareText } from '@/components/status/shareText';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';

const slugOf = ({ title, fullName }: CmsDoctorAttributes) =>
  [title, fullName]
    .filter(Boolean)
    .map(part => part!.trim().toLowerCase().replace(/\s+/g, '-'))
    .join('-');

/** Shares a link to the doctor's page. */
export async function shareDoctor(doctor: CmsDoctorAttributes) {
  const page = `${DYNAMIC_WEBSITE_URL()}doctor-consultation/d/${encodeURIComponent(slugOf(doctor))}/${encodeURIComponent(doctor.id ?? '')}`;
  const text = getLocalizedText('DoctorDetails.shareDoctorMsg', { doctorName: doctor.fullName });
  await shareText(`${text}\n\n${page}`);
}
