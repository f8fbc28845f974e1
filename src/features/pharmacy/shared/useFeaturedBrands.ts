import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { getAllBrands } from '../data/categories';

const PROMOTED_BRANDS = { pageSize: 10, pageFrom: 0, key: 'promoted', value: true };

/** The first brands that the shop promotes; an empty list if they can't be read. */
export const useFeaturedBrands = () =>
  useOptionalQuery('first', () => sendRequest(getAllBrands, { params: PROMOTED_BRANDS })).data?.data ?? [];
