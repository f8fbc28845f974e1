import { isRTL } from '@/base/texts/language';
import type { SpecialityItem } from '../data/types';

/** The name of a speciality in the language of the app. */
export const getSpecialityName = ({ display, name }: SpecialityItem) => (isRTL() && display?.trim()) || name;
