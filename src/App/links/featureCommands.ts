import type { RequestCommand } from '@/App/network/requests';
import { createActionCreator, createDeltaAction } from '@/App/store/signals';

const command = (name: string) => createActionCreator<RequestCommand>(createDeltaAction(name));

/*
 * What links ask of the features above, which declare and serve these commands. Where a feature isn't built in, nobody
 * answers: whoever asks waits within a limit.
 */
export const updateZone = command('UPDATE_ZONE');
export const getDefaultUserAddress = command('GET_DEFAULT_USER_ADDRESS');
export const getAppointmentDetails = command('GET_APPOINTMENT_DETAILS');
export const getMyPrescriptionDetails = command('GET_MY_PRESCRIPTIONDETAILS');
export const getCmsClinicDetails = command('GET_CMS_CLINIC_DETAILS');
export const checkEligibility = command('CHECK_CDM_APPOINTMENT_ELIGIBILITY');
