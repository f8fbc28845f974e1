import { CommonImages } from '@/common/pictures/commonImages';
import { DoctorImages } from '@/common/pictures/doctorImages';
import { HomecareImages } from '@/common/pictures/homecareImages';
import { HomeImages } from '@/common/pictures/homeImages';
import { InsuranceImages } from '@/common/pictures/insuranceImages';
import { PharmacyImages } from '@/common/pictures/pharmacyImages';
import type { Picture } from '@/common/pictures/picture';
import { ProfileImages } from '@/common/pictures/profileImages';

/** Where tables share a name, the common one holds. */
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
