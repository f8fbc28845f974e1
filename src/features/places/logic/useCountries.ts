import { readCallingCodes } from '@/features/person/data/callingCodes';
import { useQuery } from '@/server/network/useQuery';

const noParams = {};

/** The countries with their calling codes, for mobile numbers. Empty until they are loaded. */
export const useCountries = () => useQuery(noParams, () => readCallingCodes()).data ?? [];
