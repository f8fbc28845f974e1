import { CommonImages } from '@/base/pictures/commonImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { HomecareImages } from '@/base/pictures/homecareImages';
import { HomeImages } from '@/base/pictures/homeImages';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import type { Picture } from '@/base/pictures/picture';
import { ProfileImages } from '@/base/pictures/profileImages';

/** If several tables contain the same name, the picture of `CommonImages` is used. */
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

/** Finds the app's own picture for a name that the content service uses instead of a URL. */
export const useImageConstant = (name?: string | null) => pictures.get(name ?? '');
