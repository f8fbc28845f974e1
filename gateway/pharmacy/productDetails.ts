/*
 * Assembles the data of a single product's page. The base is the same item that lists show, and
 * the page adds advice, facts, media, rating, sizes and, for lenses with several powers, the
 * options to choose from. The rows of facts serve both as attributes and, shortened, as
 * highlights, and the media list also yields the videos. Texts are translated for the present
 * call, while the tables here hold both languages.
 */
import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import { allProducts } from '../seed/pharmacy/catalogue.ts';
import type { Product } from '../seed/pharmacy/product.ts';
import { stableRandom } from '../seed/pharmacy/stableRandom.ts';
import { orderDeadlineText } from './arrivals.ts';
import { getBarCode, canBeReturned, getPictureUrl, priceOf, productItem } from './records.ts';
import { getRating } from './reviews.ts';
import { hasNoRiders, getLaterDeliveryText } from './zones.ts';

type AdviceKind = 'medicine' | 'supplement' | 'skin' | 'other';

/**
 * Three of the four kinds of advice share this text, so a change here shows on all of their pages.
 */
const generalAdvice: LocalizedText = {
  en: 'Keep it dry and away from the sun. Our pharmacists are glad to help you choose.',
  ar: 'يُحفظ في مكان جاف بعيدًا عن الشمس. ويسعد صيادلتنا بمساعدتك في الاختيار.',
};

const advice: Record<AdviceKind, Record<'text' | 'use', LocalizedText>> = {
  medicine: {
    text: {
      en: 'Read the leaflet before the first use, and ask our pharmacists if anything is unclear.',
      ar: 'اقرأ النشرة قبل أول استخدام، واسأل صيادلتنا عن أي شيء غير واضح.',
    },
    use: {
      en: 'Use it as the leaflet says, and no more of it.',
      ar: 'استخدمه كما هو موضح في النشرة، ولا تتجاوز الكمية المذكورة فيها.',
    },
  },
  supplement: {
    text: generalAdvice,
    use: {
      en: 'Use it as the pack says, and no more of it in a day.',
      ar: 'استخدمه كما هو موضح على العبوة، ولا تتجاوز الكمية اليومية المذكورة عليها.',
    },
  },
  other: {
    text: generalAdvice,
    use: {
      en: 'Follow the steps on the pack. Our pharmacists show you how, if you like.',
      ar: 'اتبع الخطوات المكتوبة على العبوة، ويسعد صيادلتنا بأن يشرحوها لك.',
    },
  },
  skin: {
    text: generalAdvice,
    use: {
      en: 'Follow the steps on the pack. Stop if your skin turns red.',
      ar: 'اتبع الخطوات المكتوبة على العبوة، وتوقف إذا احمرّ جلدك.',
    },
  },
};

/** The kind of advice for each part of the shop. */
const adviceKinds: Record<string, AdviceKind> = { 1: 'medicine', 2: 'supplement', 3: 'skin', 4: 'skin' };

/**
 * The keys also limit which rows getFacts can build. The order of the rows is set there, not here.
 */
const labels = {
  brand: { en: 'Brand', ar: 'العلامة التجارية' },
  size: { en: 'Pack', ar: 'العبوة' },
  group: { en: 'Kind', ar: 'النوع' },
  power: { en: 'Power', ar: 'القوة' },
  code: { en: 'Barcode', ar: 'الباركود' },
  keep: { en: 'Keep', ar: 'الحفظ' },
  life: { en: 'Keeps for', ar: 'الصلاحية' },
};

function getFacts({ translate }: VisitorCall, product: Product) {
  // The order counts, since the highlights are the first five rows that have a value. With a size
  // and a power, these end at "keep"; with neither, "life" and "code" move up and complete the
  // five.
  const rows: [keyof typeof labels, LocalizedText | undefined][] = [
    ['brand', product.brand.name],
    ['group', product.category.name],
    ['size', product.size],
    ['power', product.power ? { en: product.power, ar: product.power } : undefined],
    ['keep', { en: 'Below 25 °C', ar: 'في أقل من 25 درجة مئوية' }],
    ['life', { en: 'At least a year', ar: 'سنة على الأقل' }],
    ['code', { en: getBarCode(product), ar: getBarCode(product) }],
  ];
  // A row without a value is dropped as a whole, so no label stands alone.
  return rows.flatMap(([label, value]) =>
    value ? [{ attributeLabel: translate(labels[label]), label: translate(value) }] : [],
  );
}

/** Each power of a lens as its own product. The id of an option is its index in the list. */
function getLensOptions(call: VisitorCall, { powers = [] }: Product) {
  const variants = powers.map(lensProduct => {
    // The translated name is taken out of the item, because productData replaces it with an object
    // that has a field for each language.
    const { name, ...item } = productItem(call, lensProduct);
    const { translate } = call;
    const attribute = (attributeCode: string, value: string) => ({ attributeCode, value });
    // Only the name in the call's language is filled in, and the other one stays empty. The
    // special price replaces that of the item, which is undefined without a reduction, so that a
    // variant has one in either case. The "power" attribute must equal the value of an option
    // below: it is what links the two.
    return {
      productId: item.productId,
      sku: item.sku,
      productData: {
        ...item,
        name: {
          en: translate({ en: name, ar: '' }),
          ar: translate({ en: '', ar: name }),
          localizedValue: name,
        },
        specialPrice: priceOf(call, lensProduct),
        customAttribute: [
          attribute('color', ''),
          attribute('power', lensProduct.power!),
          ...['small_image', 'thumbnail', 'image'].map(code => attribute(code, item.small_image)),
        ],
      },
    };
  });
  return {
    groups: [{ code: 'power', options: powers.map(({ power }, id) => ({ id, value: power })) }],
    variantData: [{ variants }],
  };
}

/** Offers end on Sunday night, in the market's time zone. */
function getOfferEnd({ now }: VisitorCall) {
  // A new Date is needed because setUTCDate changes the object in place.
  const end = new Date(now);
  // Sunday is day 0, so the outer remainder turns 7 into 0 and an offer seen on a Sunday ends that
  // same day. On a Wednesday (3), 4 days are added. A day past the end of the month rolls over:
  // the 30th plus 4 gives 34, which is the 4th after a month of 30 days.
  end.setUTCDate(end.getUTCDate() + ((7 - end.getUTCDay()) % 7));
  return `${end.toISOString().slice(0, 10)} 23:59:59`;
}

/** The YouTube ids of the products' videos. */
const videoIds: Record<string, string> = { 71111: 'M7lc1UVf-VE' };

/** The product's pictures, and after them its video, if there is one. */
function getMedia({ translate, ...call }: VisitorCall, { sku, power }: Product, picture: string) {
  // This picture is named after the product's own sku and the language, whereas the plain picture
  // is shared by all sizes. The call is put together again because translate was taken out of it.
  const pictureWithText = getPictureUrl(
    { translate, ...call },
    'products',
    `${sku}.${translate({ en: 'en', ar: 'ar' })}`,
  );
  const videoId = videoIds[sku];
  // The videoId key exists only on the video's entry, and richMedia finds videos by that key.
  // Setting it to undefined on pictures would make them count as videos. The video's file is the
  // plain picture.
  const media = [
    { mediaType: 'image', file: picture },
    ...(power ? [] : [{ mediaType: 'image', file: pictureWithText }]),
    ...(videoId ? [{ mediaType: 'external-video', file: picture, videoId }] : []),
  ];
  // Numbers start at 1 and follow the final list, so they have no gaps: a product with a power and
  // a video has its picture at 1 and the video at 2.
  return media.map((entry, index) => ({
    ...entry,
    id: `${sku}-${index + 1}`,
    url: entry.file,
    position: index + 1,
  }));
}

/** A product, as on its own page: with its texts, pictures, other sizes and rating. */
export function productDetails(call: VisitorCall, product: Product) {
  const { translate } = call;
  // No cart is passed, so stock that an unpaid order holds isn't counted as available here, even
  // for the buyer's own cart.
  const item = productItem(call, product);
  // The first character of the category's id selects the advice: "11" begins with 1 and gives the
  // medicine texts, while an id that begins with 5 has no entry and falls back to "other".
  const texts = advice[adviceKinds[product.category.id[0]!] ?? 'other'];
  const rows = getFacts(call, product);
  const media = getMedia(call, product, item.small_image);
  const { ratingValue, reviewCount } = getRating(call, product.sku);
  // The item is spread first, so that fields set below would win over its own. The label for the
  // lowest price starts at a reduction of exactly 25, but any reduction sets an end date. The
  // sizes include the product itself, as it belongs to its own variant group.
  return {
    ...item,
    productName: item.name,
    productType: product.powers ? 'configurable' : 'simple',
    quantity: item.availableStock,
    isShowConsultNow: product.isPrescribedByVideo,
    shortDescription: `${translate(product.purpose)}.`,
    description: `<p>${translate(texts.text)}</p>`,
    howToUse: `<p>${translate(texts.use)}</p>`,
    // About every fourth product has no highlights.
    highlights: stableRandom(product.variantGroupId, 4) ? rows.slice(0, 5) : [],
    attributes: rows,
    avgRating: ratingValue,
    reviewCount,
    specialToDate: product.reduction ? getOfferEnd(call) : undefined,
    lowestPriceLabel:
      product.reduction >= 25
        ? translate({ en: 'Lowest price in 30 days', ar: 'أقل سعر خلال 30 يومًا' })
        : undefined,
    isReturnable: canBeReturned(product) ? '1' : '0',
    isCancellable: '1',
    isScheduled: item.inStock && hasNoRiders(call),
    scheduledDeliveryMessage: item.inStock ? getLaterDeliveryText(call) : undefined,
    deliveryTextV2: item.deliverByV2 ? translate({ en: 'Delivery:', ar: 'التوصيل:' }) : undefined,
    orderWithin: item.express ? translate(orderDeadlineText) : undefined,
    mediaGalleryEntries: media,
    richMedia: media.filter(entry => 'videoId' in entry),
    sizes: allProducts
      .filter(({ variantGroupId }) => variantGroupId === product.variantGroupId)
      .map(otherSize => ({
        sku: otherSize.sku,
        name: otherSize.size && translate(otherSize.size),
        price: priceOf(call, otherSize),
      })),
    extensionAttributes: product.powers ? getLensOptions(call, product) : undefined,
  };
}
