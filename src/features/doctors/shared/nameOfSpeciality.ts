import { isRTL } from '@/base/texts/language';
import type { SpecialityItem } from '../data/types';

/** What a speciality is called in the language in use. */
export const nameOfSpeciality = ({ display, name }: SpecialityItem) => (isRTL() && display?.trim()) || name;
