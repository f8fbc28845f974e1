import type { LocalizedText } from '../../refusals.ts';
import type { IconName } from '../pages/pictures.ts';
import type { Brand } from './brands.ts';

export interface Category {
  id: string;
  name: LocalizedText;
  /** Other words that people type for these products. */
  searchTerms: string;
  level: number;
  /** The icon of the top category. */
  icon: IconName;
  parent?: Category;
  children: Category[];
  /** The usual form of the packs in this category. Only the lowest categories have one. */
  form?: Form;
}

export type Form =
  | 'carton'
  | 'bottle'
  | 'tube'
  | 'pouch'
  | 'spray'
  | 'jar'
  | 'pot'
  | 'tub'
  | 'pump'
  | 'dropper'
  | 'feeder'
  | 'brush'
  | 'monitor'
  | 'thermometer'
  | 'brace';

/** The pharmacy's collections of products. */
export type Collection = 'best' | 'essential' | 'trend' | 'new';

export interface Product {
  sku: string;
  /** All sizes of a product have the same id. */
  variantGroupId: string;
  brand: Brand;
  title: LocalizedText;
  purpose: LocalizedText;
  size?: LocalizedText;
  /** In the currency of the Emirates. */
  price: number;
  /** The current discount, in percent. */
  reduction: number;
  /** Whether two or more packs cost less. */
  isBundled: boolean;
  needsPrescription: boolean;
  /** Whether a doctor of the weight programme can prescribe the product by video. */
  isPrescribedByVideo: boolean;
  supply: 'plenty' | 'low' | 'out';
  collections: Collection[];
  form: Form;
  /** The lowest category that contains the product. */
  category: Category;
  /** The number for the bar code, if the sku contains letters. */
  digits?: string;
  /** The cart never contains this product: adding it is refused with a message, or ignored. */
  cartFault?: 'refused' | 'left out';
  /** The most packs that a rider takes. The rest is delivered by van. Each order includes one more pack for free. */
  maxPerRide?: number;
  /** Contact lenses are available in several powers, each with its own sku. */
  powers?: Product[];
  /** The power of this contact lens. */
  power?: string;
}
