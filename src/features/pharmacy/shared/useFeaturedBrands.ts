import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getAllBrands } from '../data/categories';

const FIRST = { pageSize: 10, pageFrom: 0, key: 'promoted', value: true };

/** The first of the brands that the shop is proud of; none when they can't be had. */
export const useFeaturedBrands = () =>
  useOptionalQuery('first', () => sendRequest(getAllBrands, { params: FIRST })).data?.data ?? [];
