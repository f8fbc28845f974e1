import { useSelector } from 'react-redux';
import { getPatientAge } from '@/base/helpers/patientAge';
import { activeProfile } from '@/base/store/patient';
import { ADULT_AGE } from './bands';

/** Whether a person of this age is an adult. A person of unknown age counts as an adult. */
export const isAdultAge = (age: number | '' = '') => age === '' || age >= ADULT_AGE;

/** Whether the limits for adults apply to a person. For a child, the same value can mean something else. */
export const countsAsAdult = (birthDate?: string) => isAdultAge(getPatientAge(birthDate));

/** Whether the active patient is an adult. */
export const useIsAdult = () => countsAsAdult(useSelector(activeProfile)?.birthDate);
