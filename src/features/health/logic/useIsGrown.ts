import { useSelector } from 'react-redux';
import { getPatientAge } from '@/base/helpers/patientAge';
import { activeProfile } from '@/base/store/patient';
import { ADULT } from './bands';

/** Whether somebody of this age is an adult. One whose age isn't known counts as one. */
export const isAdultAt = (age: number | '' = '') => age === '' || age >= ADULT;

/** Whether somebody is judged by the bands for adults. In a child the same index or blood pressure means something else. */
export const isGrown = (birthDate?: string) => isAdultAt(getPatientAge(birthDate));

/** Whether the patient in use is an adult. */
export const useIsGrown = () => isGrown(useSelector(activeProfile)?.birthDate);
