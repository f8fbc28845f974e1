import { readCallingCodes } from '@/features/person/data/callingCodes';
import { useQuery } from '@/server/network/useQuery';

const everywhere = {};

/** The countries whose mobile numbers can be given; none until they are there. */
export const useCountries = () => useQuery(everywhere, () => readCallingCodes()).data ?? [];
