/*
 * Reports that an entry was added to or removed from the wish list. Both payloads are computed by
 * a function, because the page fields choose between several sources within the entry. The helpers
 * from `homecareItems` describe the service, while `route`, `screenName` and the flags tell where
 * the user was.
 */
import { GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { getLocalizedText } from '@/base/texts/text';
import { defineComputedEvent } from '../eventTable';
import {
  entryCurrency,
  entryValue,
  getGenericHCItemsArray,
  needsPrescription,
  serviceType,
} from '../items/homecareItems';

/** An entry, with further fields about where the user has saved or removed it. */
interface SavedEntry {
  name?: string;
  route?: { name?: string; params?: { title?: string } };
  screenName?: string;
  /** Set on lists and on the page of an entry. */
  listing?: string | boolean;
  /** Set on the wish list. */
  homecare?: boolean;
  [field: string]: unknown;
}

/**
 * A function, so that the text is looked up when an event is computed and not when the module
 * loads.
 */
const homecarePage = () => getLocalizedText('GAHomecare.screenName');
const product_type = () => getLocalizedText('GAHomecare.purchaseType');

export const analyticsAddToWishlistHC = defineComputedEvent(
  GA_LOG_EVENT_PRODUCT.ADD_TO_WISHLIST,
  (entry: SavedEntry) => ({
    items: getGenericHCItemsArray([entry]),
    page_type: entry.screenName || homecarePage(),
    screen_name: entry.screenName || homecarePage(),
    section_name: entry.route?.name || homecarePage(),
    service_type: serviceType(entry),
    product_type: product_type(),
    rx_required: needsPrescription(entry),
    currency: entryCurrency(entry),
    Value: entryValue(entry),
  }),
);

/**
 * The location fields are split off first, so the helpers get the entry without them. With
 * `homecare` set, `screenName` 'Saved' and a route named 'Home', the page type is 'Saved' but the
 * section is 'Home'. Without `homecare`, the route's name wins for the page type and the product
 * name comes from the route's title.
 */
export const analyticsRemoveToWishlistHC = defineComputedEvent(
  GA_LOG_EVENT_PRODUCT.REMOVE_FROM_WISHLIST,
  ({ route, screenName, listing, homecare, ...entry }: SavedEntry) => ({
    page_type: (homecare && screenName) || route?.name || homecarePage(),
    screen_name: (listing && route?.params?.title) || screenName || homecarePage(),
    section_name: route?.name || screenName || homecarePage(),
    service_type: serviceType(entry),
    currency: entryCurrency(entry),
    Value: entryValue(entry),
    product_type: product_type(),
    rx_required: needsPrescription(entry),
    product_name: homecare ? entry.name : route?.params?.title,
  }),
);
