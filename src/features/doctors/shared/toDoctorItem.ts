import type { CmsDoctorAttributes, DoctorItem } from '../data/types';
import { doctorName } from './doctorName';

/** Converts a doctor of the content service into a doctor of a list. */
export const toDoctorItem = (doctor: CmsDoctorAttributes): DoctorItem => ({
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
