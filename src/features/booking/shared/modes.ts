import { CONSULTATION_TYPE } from '@/base/constants/appointments';

const { IN_PERSON_OBJ, ONLINE_OBJ, BOTH } = CONSULTATION_TYPE;

/** How a consultation takes place. Its `value` is what appointments say. */
export type Mode = typeof IN_PERSON_OBJ | typeof ONLINE_OBJ;

/** Whether a consultation is by video, however its mode is written. */
export const isVideo = (mode?: string | { value: string }) =>
  (typeof mode === 'string' ? mode : mode?.value)?.toLowerCase() === CONSULTATION_TYPE.ONLINE.toLowerCase();

export const modeOf = (written?: string | { value: string }): Mode =>
  isVideo(written) ? ONLINE_OBJ : IN_PERSON_OBJ;

/** What the services of free times and of insurances call it. */
export const askedMode = (mode: Mode): 'online' | 'offline' => (isVideo(mode) ? 'online' : 'offline');

/** From "IN_PERSON", "ONLINE" or "BOTH", in the order in which they are offered. */
export function offeredModes(written = ''): Mode[] {
  const offered = written.toUpperCase().replace('_', '-');
  return [IN_PERSON_OBJ, ONLINE_OBJ].filter(
    ({ value }) => offered === BOTH || offered === value.toUpperCase(),
  );
}
