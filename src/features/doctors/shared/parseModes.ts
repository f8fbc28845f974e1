import { CONSULTATION_TYPE } from '@/base/constants/appointments';

const { IN_PERSON_OBJ, ONLINE_OBJ, BOTH } = CONSULTATION_TYPE;

/** Parses "IN_PERSON", "IN-PERSON", "ONLINE" or "BOTH" into modes, in the order in which they are shown. */
export function parseModes(text = '') {
  const offered = text.toUpperCase().replace('_', '-');
  return [IN_PERSON_OBJ, ONLINE_OBJ].filter(
    ({ value }) => offered === BOTH || offered === value.toUpperCase(),
  );
}
