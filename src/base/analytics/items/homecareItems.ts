import { RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import { getLocalizedText } from '@/base/texts/text';
import { toHundredths, type AnalyticsItem } from './item';

// Services and packages for care at home are entries of the catalogue or of the cart, whose fields have different
// names.

interface EntryDetails {
  name?: string;
  dataType?: string;
  currency?: string;
  price?: { salesPrice?: number | string; originalPrice?: number | string; base?: number | string };
  isRxNeeded?: boolean;
}

export interface ReportedHomecareEntry extends EntryDetails {
  hisid?: string | number;
  productId?: string;
  quantity?: number;
  ServiceCategories?: readonly ({ name?: string } | null)[];
  deliverBy?: string;
  product?: { deliverBy?: string; express?: boolean };
  /** The services of a package. */
  services?: readonly EntryDetails[];
  /** The catalogue's entry, if this is a line of the cart. */
  additionalDetails?: EntryDetails;
  /** Whether a booked entry is a service or a package. */
  type?: string;
}
type Entry = ReportedHomecareEntry | null | undefined;
type Entries = readonly Entry[];

const priceOf = (entry: Entry) => entry?.price?.salesPrice || entry?.additionalDetails?.price?.salesPrice;
const originalPrice = (entry: Entry) =>
  entry?.price?.originalPrice || entry?.additionalDetails?.price?.originalPrice;

/** The reduced price of an entry, else its original price. */
export const entryValue = (entry?: Entry) => Number(priceOf(entry)) || Number(originalPrice(entry)) || 0;

export const entryCurrency = (entry?: Entry): string =>
  entry?.currency || entry?.additionalDetails?.currency || getLocalizedText('GaPharmacy.AED');

export const needsPrescription = (entry?: Entry): boolean => RxAvailableOrNot(entry);

const SERVICES = 'Services';
const PACKAGES = 'Packages';
const services = () => getLocalizedText('GAHomecare.services');
const packages = () => getLocalizedText('GAHomecare.packages');
const both = () => getLocalizedText('GAHomecare.packagesAndServices');

/** Whether an entry is a service or a package, as a text for reports. */
export const serviceType = (entry?: Entry) => (entry?.dataType === SERVICES ? services() : packages());

/** The service types in a list. `kindOf` returns the type of one entry, `fallback` is for lists without any type. */
export function serviceTypes(
  entries: Entries,
  kindOf: (entry: Entry) => string | undefined,
  fallback: string,
) {
  const kinds = new Set(entries.map(kindOf));
  if (kinds.has(SERVICES)) return kinds.has(PACKAGES) ? both() : services();
  return kinds.has(PACKAGES) ? packages() : fallback;
}

/** The service types in a list of search results, which may have types of their own. */
export const listedServiceTypes = (entries?: Entries | null) => {
  const kinds = new Set(entries?.map(entry => entry?.dataType));
  return kinds.has(SERVICES) && kinds.has(PACKAGES) ? both() : entries?.[0]?.dataType;
};

function toItem(entry: Entry): AnalyticsItem {
  const price = Number(priceOf(entry)) || 0;
  const base = Number(entry?.price?.base) || Number(originalPrice(entry)) || 0;
  const categories = (entry?.ServiceCategories ?? []).slice(0, 5);
  return {
    // For care at home, the category levels are counted from one.
    ...Object.fromEntries(
      categories.map((category, index) => [`item_category${index + 1}`, category?.name ?? '']),
    ),
    item_id: (entry?.hisid || entry?.productId || '') as string,
    item_name: entry?.name || entry?.additionalDetails?.name || '',
    currency: getLocalizedText('GaPharmacy.AED'),
    price: price || base || '',
    quantity: entry?.quantity,
    discount: price ? toHundredths(base - price) : 0,
    delivery_promise: (entry?.deliverBy || entry?.product?.deliverBy)?.toLowerCase(),
    express_availability: String(entry?.product?.express ?? false),
    item_product_type: getLocalizedText('GAHomecare.purchaseType'),
  };
}

/** Services and packages as the items of an event. */
export const getGenericHCItemsArray = (entries?: Entries | null) => (entries ?? []).map(toItem);
