import type { LocalizedText } from '../../refusals.ts';
import type { Maker } from './brands.ts';
import type { IconName } from '../pages/pictures.ts';

export interface Shelf {
  id: string;
  name: LocalizedText;
  /** What people type who call it otherwise. */
  searchTerms: string;
  level: number;
  /** Its sign, for the top levels. */
  icon: IconName;
  parent?: Shelf;
  children: Shelf[];
  /** What packs on a lowest one look like, unless they say otherwise. */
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

/** Sets of products that the pharmacy has put together. */
export type Collection = 'best' | 'essential' | 'trend' | 'new';

export interface Product {
  sku: string;
  /** The same for all sizes of a product. */
  variantGroupId: string;
  maker: Maker;
  title: LocalizedText;
  purpose: LocalizedText;
  size?: LocalizedText;
  /** In the currency of the Emirates. */
  price: number;
  /** How many percent less it costs now. */
  reduction: number;
  /** Three of it cost less. */
  isBundled: boolean;
  needsPrescription: boolean;
  /** A doctor of the weight programme prescribes it by video. */
  isPrescribedByVideo: boolean;
  supply: 'plenty' | 'low' | 'out';
  collections: Collection[];
  form: Form;
  /** The lowest shelf on which it stands. */
  shelf: Shelf;
  /** The number for its bar code, where the sku has letters. */
  digits?: string;
  /** The cart never takes it: it says so, or leaves it out. */
  cartFault?: 'refused' | 'left out';
  /** Riders take so many on one way: what is beyond that comes by van. One more is free with them. */
  maxPerRide?: number;
  /** Lenses come in several powers, each with a sku of its own. */
  powers?: Product[];
  /** The power of this lens. */
  power?: string;
}
