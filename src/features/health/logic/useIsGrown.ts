import { useSelector } from 'react-redux';
import { getPatientAge } from '@/base/helpers/patientAge';
import { profileInUse } from '@/base/store/patient';

const ADULT = 18;

/** Whether somebody is judged by the bands for adults. In a child the same index or blood pressure means something else. */
export const isGrown = (birthDate?: string) => (getPatientAge(birthDate) ?? ADULT) >= ADULT;

/** Whether the patient in use is an adult. */
export const useIsGrown = () => isGrown(useSelector(profileInUse)?.birthDate);
