/*
 * Lists example requests for carts, partner packages and doctor search, each under its command
 * name. Most rows hold fixed parameters. The three that change or delete a cart take a function
 * instead, which `send` awaits first, so each run puts its own service into a cart before the
 * request goes out.
 */
import { search } from '@/features/doctors/data/search';
import { careCart, createCart } from '@/features/homecare/data/cart';
import { partnerPackages } from '@/features/packages/data/partnerPackages';
import { sendRequest } from '@/server/network/sendRequest';
import { createExamples } from './examples';

const userId = '9715010000000';
const position = { latitude: 25.2, longitude: 55.27 };

/** Puts a service into the cart, and returns the parameters for changing it. */
async function addServiceToCart() {
  const time = new Date().toISOString();
  const service = { productId: 'HC1', productName: 'Blood test', quantity: 1, price: 100 };
  const { cartId, items } = await sendRequest(createCart, {
    params: { ...service, startTime: time, endTime: time, cartType: 'HOMECARE', userId },
  });
  // Takes the entry from the end of the returned items, so an answer without items throws here.
  // Quantity 2 differs from the 1 just added, which gives `updateCart` a real change.
  return { params: { userId, cartId: cartId!, entryNo: items!.at(-1)!.entryNo, quantity: 2 } };
}

export const care = [
  ...createExamples(careCart, {
    updateCart: addServiceToCart,
    deleteCartEntryNumber: addServiceToCart,
    deleteCart: addServiceToCart,
    getCartSlot: { params: { ...position, services: 'HC1' } },
    getIndividualCartSlot: { params: { ...position, services: 'HC1,HC4' } },
  }),
  ...createExamples(partnerPackages, {
    getFacilityById: { params: { facilityId: '31', ...position } },
    getPackageForFacility: { params: { facilityId: '31' } },
    getOrdersList: {},
    getFeaturedItems: { params: { page: 1 } },
  }),
  ...createExamples(search, {
    getRecentSearch: { params: 'Epharmacy' },
    getTopTrendingSearch: {},
    clearRecentSearches: {},
  }),
];
