import { CONSULTATION_TYPE } from '@/base/constants/appointments';

const { IN_PERSON_OBJ, ONLINE_OBJ } = CONSULTATION_TYPE;

/** The mode of a visit. Appointments store its `value`. */
export type Mode = typeof IN_PERSON_OBJ | typeof ONLINE_OBJ;

/** Whether a consultation is by video, however its mode is written. */
export const isVideo = (mode?: string | { value: string }) =>
  (typeof mode === 'string' ? mode : mode?.value)?.toLowerCase() === CONSULTATION_TYPE.ONLINE.toLowerCase();

export const toMode = (mode?: string | { value: string }): Mode =>
  isVideo(mode) ? ONLINE_OBJ : IN_PERSON_OBJ;

/** The mode's name in the services for free times and for insurances. */
export const toServiceMode = (mode: Mode): 'online' | 'offline' => (isVideo(mode) ? 'online' : 'offline');
