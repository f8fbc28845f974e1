/*
 * Builds one flat list of request examples for the shop, cart, order and address data.
 * `createExamples` is called once per data module, with an object whose keys name the module's
 * requests and whose values hold what each is sent with: a fixed object, an empty object, or a
 * function that first prepares something on the server. The two entries of `changes` go at the
 * end; they dispatch to the store themselves, so they carry their own `send` and `slots`. The
 * constants at the top tie examples together, because the same patient, products and zone come
 * back in several modules.
 */
import { store } from '@/base/store/store';
import { cart } from '@/features/pharmacy/data/cart';
import { categories } from '@/features/pharmacy/data/categories';
import { checkout } from '@/features/pharmacy/data/checkout';
import { landing } from '@/features/pharmacy/data/landing';
import { orders } from '@/features/pharmacy/data/orders';
import { otherCartRequests } from '@/features/pharmacy/data/otherCartRequests';
import { prescriptionUpload } from '@/features/pharmacy/data/prescriptionUpload';
import { products } from '@/features/pharmacy/data/products';
import { suggestions } from '@/features/pharmacy/data/suggestions';
import { wishList } from '@/features/pharmacy/data/wishList';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { addresses } from '@/features/places/data/addresses';
import { locations } from '@/features/places/data/locations';
import { sendRequest } from '@/server/network/sendRequest';
import { buildOrder } from '../pharmacyOrder';
import { createExamples, type RequestExample } from './examples';

/**
 * Used as the patient, the user and the customer, so that the reward points, the cart, the return
 * and the address all refer to one person.
 */
const patientId = '9715010000070';
/**
 * The product that is read in the detail examples and bought in `createUnpaidOrder`. It is kept
 * apart from iron and zinc, because the cart examples delete those two; no example here deletes
 * this one.
 */
const magnesium = '21311';
/**
 * One product for each generation of the cart requests: iron is added with quantity 1, set to 2
 * and deleted by the first group, and zinc goes through the same steps in the V2 group. A shared
 * product would let one group disturb the other.
 */
const [iron, zinc] = ['21321', '21331'];

/** Places an order without paying it, and returns the parameters for its payment. */
async function createUnpaidOrder() {
  // The order is built from the answer of `addToCart`, so the product has to be in the cart before
  // the parameters can exist.
  const params = buildOrder(await addToCart(magnesium));
  // The order has to succeed. Without a body the next line throws, so a failed order shows up here
  // and not in the payment request that follows.
  const { body } = await sendRequest(checkout.commands.createOrder, { params });
  // Has the same `{ params }` shape as the fixed examples, which is why the function can take
  // their place in the table. The payment examples pass the function itself and don't call it, so
  // loading this module creates no order.
  return { params: { transactionId: body!.transactionId! } };
}

/**
 * One object for the landing requests that receive their address as a parameter, so they all read
 * the same collection. The path has no host and no leading slash.
 */
const file = { params: { apiUrl: 'product-service/v1/collections/trending' } };
/**
 * Shared by reference between the landing, product and cart examples. A change to this object in
 * one place would reach all of them.
 */
const zone = { params: { zone: 'DXB' } };
/**
 * Looked up twice below, once together with a category and once alone, so both lookups concern the
 * same product.
 */
const urlKey = 'zohrel-paracetamol-500-mg-24-tablets';

/** Commands that only change the store. */
const changes: RequestExample[] = [
  {
    name: 'updateUserCartData',
    // Being async, it gives a promise even if the dispatch itself returns a plain value, so it can
    // be awaited like a real request.
    async send() {
      const body = { cart_id: 'c1', total_quantity: 0 };
      return store.dispatch(cart.commands.updateUserCartData({ body }));
    },
    // The state is read when `slots` is called, not when the table is built. Called after `send`,
    // it therefore sees the cart that was just dispatched.
    slots: () => [cart.slots.getCartDetails(store.getState())],
  },
  {
    name: 'updateZoneInStore',
    // The cast to `never` switches off the type check for this argument, so the compiler won't
    // report it if the command starts to expect another shape.
    send: async () => store.dispatch(addresses.commands.updateZoneInStore(['DXB'] as never)),
    slots: () => [addresses.slots.updateZone(store.getState())],
  },
];

/**
 * The examples keep the order in which they are written here. Within the cart block, a product is
 * added before its quantity changes, and deleted last; keep this sequence when you insert an
 * example.
 */
export const pharmacy = [
  ...createExamples(landing, {
    getPopularCategories: {},
    getTopDeals: zone,
    getEssentialProducts: zone,
    getTrendingProducts: zone,
    getHealthConditions: {},
    getPharmacyBanner: {},
    getPharmacyBannersMiddle: {},
    getPharmacyBannersBottom: {},
    getPharmacyShopByBrand: {},
    getEpharmacyBanner: { params: { bannerId: 'sun' } },
    getPharmacyCategoriesMenu: {},
    getRewaridixpoints: { params: { patientId } },
    getBannerSliderJson: file,
    getPopularJson: file,
    getTopDealsJson: file,
    getStaticBannerJson: file,
    getHealthConditionsJson: file,
    getEssentialProductsJson: file,
    getOffBoxJson: file,
    getTrendingProductsJson: file,
    getShopByBrandsJson: file,
  }),
  ...createExamples(categories, {
    getCategoryByLevel: { params: { level: 1 } },
    getCategoryByParentId: { params: { parentId: '1' } },
    getThirdCategoryByParentId: { params: { parentId: '11' } },
    getCategoryBanner: { params: { categoryId: '32' } },
    getAllCategory: {},
    getBrandsByCategory: { params: { categoryId: '32' } },
    getCategoryTree: { params: { level: 1, subCategoryLevel: 3 } },
  }),
  ...createExamples(products, {
    getProductDetails: { params: { sku: magnesium } },
    getProductDetailsPDP: { params: { sku: magnesium, zoneIdList: 'DXB' } },
    getProductDetailsWeb: { params: { sku: magnesium } },
    getProductDetailsWebUrlKey: { params: { urlKey, categoryId: '111' } },
    getProductDetailsWebUrlKeyOnly: { params: { urlKey } },
    getProductByFilter: { params: { categoryId: '11' } },
    getQuickFilter: {},
    getProductFilter: { params: { text: 'zinc' } },
    getProductsByAutoSuggest: { params: { text: 'zinc' } },
    getREProductsForCarousel: {},
    getTrendingProductsBySearch: zone,
    getCommonProductCarouselApiBySearch: { params: { offerType: 'deals' } },
    getEssentialProductsBySearch: zone,
    getNewArrivalsProductsBySearch: zone,
    getBestSellerProductsBySearch: zone,
  }),
  ...createExamples(suggestions, {
    getPharmacySearchAutoSuggestion: { query: 'zinc' },
    searchTermInsertion: { params: { searchKeyword: 'zinc', categoryName: '', type: '', id: '' } },
  }),
  ...createExamples(otherCartRequests, {
    addToCart: { params: { sku: iron, qty: 1 } },
    updateProductQuantity: { params: { sku: iron, qty: 2 } },
    getCartInfo: {},
    deleteProducts: { params: { skus: [iron] } },
    addToCartV2: { params: { sku: zinc, qty: 1 } },
    updateProductQauntityV2: { params: { sku: zinc, qty: 2 } },
    getCartInfoV2: {},
    deleteProductsV2: { params: { skus: [zinc] } },
    FBTAddToCart: { params: { skus: [iron, zinc] } },
    velmoOnlineAddToCart: { params: { items: [{ sku: iron, qty: 1 }] } },
    getTopSellingProducts: zone,
    cartProductsRecommendation: { params: { pageSize: 5, pageFrom: 0 } },
    getCommonServiceCartData: { params: { userId: patientId } },
  }),
  ...createExamples(checkout, {
    initiatePayment: createUnpaidOrder,
    initiatePaymentV3: createUnpaidOrder,
    initiatePaymentV4: createUnpaidOrder,
    initiatePaymentV5: createUnpaidOrder,
    PaymentConfirmation: createUnpaidOrder,
    setPaymentMethod: { params: { addressId: 'home', paymentMethod: 'COD' } },
  }),
  ...createExamples(orders, {
    getPharmacyOrdersCount: { params: { mobileNumber: '+971501000007' } },
    getOrdersByShipment: {},
    returnItem: {
      params: {
        body: {
          userId: patientId,
          cartOrderId: '700100',
          customerId: patientId,
          partialReturn: true,
          returnList: [
            {
              consignmentId: 'T700100',
              consignmentProducts: [{ sku: '33211', quantity: 1, returnReason: ['damaged'] }],
            },
          ],
        },
      },
    },
    getReturnDetails: { params: { reqId: 'R700100', consignmentId: 'T700100' } },
  }),
  ...createExamples(prescriptionUpload, {
    // This page was already deleted.
    uploadRXDeleteDocumentV1: { params: { erxId: 'ERX1', documentId: '1' } },
  }),
  ...createExamples(wishList, { getWishListSkuIDs: {} }),
  ...createExamples(addresses, {
    updateUserAddress: {
      params: {
        userId: patientId,
        addressType: 'Gym',
        formattedAddress: 'Al Quoz, Dubai',
        latLong: '25.2,55.3',
        selected: false,
      },
    },
  }),
  ...createExamples(locations, {
    getDefaultLocation: {},
    getCurrentLocation: { params: { latLong: '25.2,55.27' } },
  }),
  ...changes,
];
