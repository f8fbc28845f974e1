import { readCallingCodes } from '@/features/person/data/callingCodes';
import { useRead } from '@/server/network/useRead';

const everywhere = {};

/** The countries whose mobile numbers can be given; none until they are there. */
export const useCountries = () => useRead(everywhere, () => readCallingCodes()).data ?? [];
