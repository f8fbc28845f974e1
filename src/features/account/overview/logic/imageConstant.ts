import { CommonImages } from '@/base/pictures/commonImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { HomecareImages } from '@/base/pictures/homecareImages';
import { HomeImages } from '@/base/pictures/homeImages';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import type { Picture } from '@/base/pictures/picture';
import { ProfileImages } from '@/base/pictures/profileImages';

/** If several tables have the name, the common one counts. */
const pictures = new Map<string, Picture>(
  [
    DoctorImages,
    HomecareImages,
    HomeImages,
    InsuranceImages,
    PharmacyImages,
    ProfileImages,
    CommonImages,
  ].flatMap(table => Object.entries<Picture>(table)),
);

/** The built-in picture that content from the server names instead of an address. */
export const useImageConstant = (name?: string | null) => pictures.get(name ?? '');
