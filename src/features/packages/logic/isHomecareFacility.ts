import type { CareviaFacility } from '../data/types';

/** Whether the facility visits patients at home, unlike the clinics that offer the same package. */
export const isHomecareFacility = ({ facility_type }: CareviaFacility) =>
  facility_type?.toLowerCase() === 'homecare';
