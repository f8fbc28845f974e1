import type { CareviaFacility } from '../data/types';

/** Who comes to people's homes, among the houses that offer a package. */
export const comesHome = ({ facility_type }: CareviaFacility) => facility_type?.toLowerCase() === 'homecare';
