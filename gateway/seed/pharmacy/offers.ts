/*
 * Describes the pharmacy's banners: their texts, colour, link and a test that picks the products
 * belonging to them. The pictures of the offers use the same test to choose the packs they show,
 * so a change to a test also changes the picture. Offers and delivery banners are separate objects
 * here, but offerPicture looks both up by key in one map, so a key must not occur in both.
 */
import type { packageColors } from '../../../src/base/theme/packageColors.ts';
import type { LocalizedText } from '../../refusals.ts';
import type { Product } from './product.ts';

interface Offer {
  /**
   * In the offer's picture, a long title is drawn smaller: in English from 16 letters on, as the
   * size is 600 divided by the length, and at most 40.
   */
  title: LocalizedText;
  /**
   * Drawn at a fixed size of 26 in the picture, so a longer text takes more room instead of
   * shrinking.
   */
  text: LocalizedText;
  /**
   * Selects a pair of colours: the first fills the banner, the second is for the circle and the
   * letters.
   */
  color: keyof typeof packageColors;
  /** Whether the offer includes this product. */
  isIncluded: (product: Product) => boolean;
  /** A path in the pharmacy's part of the app. */
  link: string;
}

/**
 * Compares only the start of the id, so "21" accepts the categories 21 and 211, but not 121. This
 * reaches products in lower categories without a walk through the parents.
 */
const isInCategory = (id: string) => (product: Product) => product.category.id.startsWith(id);

/**
 * With `satisfies`, each entry is checked against Offer while the object keeps its exact keys,
 * from which OfferName is derived.
 */
const seed = {
  deals: {
    title: { en: 'Less this week', ar: 'أسعار أقل هذا الأسبوع' },
    text: { en: 'Up to 30% off', ar: 'خصم يصل إلى 30%' },
    color: 'emerald',
    // A product without a discount has the reduction 0 and stays out.
    isIncluded: ({ reduction }) => reduction > 0,
    link: '/lp/deals',
  },
  sun: {
    title: { en: 'Ready for the sun?', ar: 'هل استعددت للشمس؟' },
    text: { en: 'Care before and after', ar: 'عناية قبلها وبعدها' },
    color: 'sun',
    isIncluded: isInCategory('32'),
    link: '/c/32',
  },
  baby: {
    title: { en: 'All for the little one', ar: 'كل ما يحتاجه الصغير' },
    text: { en: 'Nappies, care, first food', ar: 'حفاضات وعناية وطعام أول' },
    color: 'lagoon',
    isIncluded: isInCategory('5'),
    link: '/c/5',
  },
  vitamins: {
    title: { en: 'Vitamins for every day', ar: 'فيتامينات لكل يوم' },
    text: { en: 'Small things that help', ar: 'أشياء صغيرة تفيدك' },
    color: 'olive',
    isIncluded: isInCategory('21'),
    link: '/c/21',
  },
  basics: {
    title: { en: 'Pellio Basics', ar: 'بيليو بيسكس' },
    text: { en: 'Good care, small prices', ar: 'عناية جيدة بأسعار بسيطة' },
    color: 'mint',
    // Depends on the exact English name. The coupon's picture takes its pack from this test too,
    // so a renamed brand would leave both without products.
    isIncluded: ({ brand }) => brand.name.en === 'Pellio Basics',
    link: '/brand/501',
  },
} satisfies Record<string, Offer>;
export type OfferName = keyof typeof seed;

/** The offers in the pharmacy's banners. */
export const offers: Record<OfferName, Offer> = seed;

/** Banners about the delivery times, for zones with and without express delivery. */
export const deliveryOffers = {
  express: {
    title: { en: 'Here today', ar: 'يصلك اليوم' },
    text: { en: 'Within a few hours', ar: 'خلال ساعات قليلة' },
    color: 'mint',
    // Matches products whose row has the mark "essential". The standard banner uses the same test,
    // so both show the same products.
    isIncluded: ({ collections }) => collections.includes('essential'),
    link: '/c/72',
  },
  standard: {
    title: { en: 'Here tomorrow', ar: 'يصلك غدًا' },
    text: { en: 'Wherever you live', ar: 'أينما كنت' },
    color: 'pearl',
    isIncluded: ({ collections }) => collections.includes('essential'),
    link: '/home-delivery',
  },
} satisfies Record<string, Offer>;
