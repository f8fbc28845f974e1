import { search } from '@/features/doctors/data/search';
import { careCart, createCart } from '@/features/homecare/data/cart';
import { partnerPackages } from '@/features/packages/data/partnerPackages';
import { sendRequest } from '@/server/network/wrapper';
import { examplesOf } from './examples';

const userId = '9715010000000';
const place = { latitude: 25.2, longitude: 55.27 };

/** A service in the cart. */
async function inCart() {
  const time = new Date().toISOString();
  const service = { productId: 'HC1', productName: 'Blood test', quantity: 1, price: 100 };
  const { cartId, items } = await sendRequest(createCart, {
    params: { ...service, startTime: time, endTime: time, cartType: 'HOMECARE', userId },
  });
  return { params: { userId, cartId: cartId!, entryNo: items!.at(-1)!.entryNo, quantity: 2 } };
}

export const care = [
  ...examplesOf(careCart, {
    updateCart: inCart,
    deleteCartEntryNumber: inCart,
    deleteCart: inCart,
    getCartSlot: { params: { ...place, services: 'HC1' } },
    getIndividualCartSlot: { params: { ...place, services: 'HC1,HC4' } },
  }),
  ...examplesOf(partnerPackages, {
    getFacilityById: { params: { facilityId: '31', ...place } },
    getPackageForFacility: { params: { facilityId: '31' } },
    getOrdersList: {},
    getFeaturedItems: { params: { page: 1 } },
  }),
  ...examplesOf(search, {
    getRecentSearch: { params: 'Epharmacy' },
    getTopTrendingSearch: {},
    clearRecentSearches: {},
  }),
];
