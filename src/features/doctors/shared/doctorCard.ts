import type { CmsDoctorAttributes, DoctorItem } from '../data/types';
import { doctorName } from './doctorName';

/** A doctor of the content service, as the lists of doctors know one. */
export const doctorCard = (doctor: CmsDoctorAttributes): DoctorItem => ({
  id: doctor.id!,
  name: doctorName(doctor),
  specialization: doctor.primarySpeciality,
  imageUrl: doctor.profileImageMobile?.profileImageData?.profileImageAttributes?.url,
  languages: doctor.languages?.languagess?.languageData?.flatMap(
    ({ languageAttributes }) => languageAttributes?.name ?? [],
  ),
  isFavorite: doctor.isFavorite,
  doctorTenureLabel: doctor.doctorTenureLabel,
});
