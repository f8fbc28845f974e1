import type { VisitorCall } from '../doors.ts';
import type { Words } from '../refusals.ts';
import { wares } from '../seed/pharmacy/catalogue.ts';
import { chance } from '../seed/pharmacy/chance.ts';
import type { Ware } from '../seed/pharmacy/ware.ts';
import { lastOrder } from './arrivals.ts';
import { barCodeOf, isTakenBack, pictureAt, priceOf, productItem } from './records.ts';
import { ratingOf } from './reviews.ts';
import { isLaterOnly, laterOnlyMessage } from './zones.ts';

type Kind = 'medicine' | 'supplement' | 'skin' | 'other';

const care: Words = {
  en: 'Keep it dry and away from the sun. Our pharmacists are glad to help you choose.',
  ar: 'يُحفظ في مكان جاف بعيدًا عن الشمس. ويسعد صيادلتنا بمساعدتك في الاختيار.',
};

const advice: Record<Kind, Record<'text' | 'use', Words>> = {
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
    text: care,
    use: {
      en: 'Use it as the pack says, and no more of it in a day.',
      ar: 'استخدمه كما هو موضح على العبوة، ولا تتجاوز الكمية اليومية المذكورة عليها.',
    },
  },
  other: {
    text: care,
    use: {
      en: 'Follow the steps on the pack. Our pharmacists show you how, if you like.',
      ar: 'اتبع الخطوات المكتوبة على العبوة، ويسعد صيادلتنا بأن يشرحوها لك.',
    },
  },
  skin: {
    text: care,
    use: {
      en: 'Follow the steps on the pack. Stop if your skin turns red.',
      ar: 'اتبع الخطوات المكتوبة على العبوة، وتوقف إذا احمرّ جلدك.',
    },
  },
};

/** By the part of the shop. */
const kinds: Record<string, Kind> = { 1: 'medicine', 2: 'supplement', 3: 'skin', 4: 'skin' };

const labels = {
  maker: { en: 'Brand', ar: 'العلامة التجارية' },
  size: { en: 'Pack', ar: 'العبوة' },
  group: { en: 'Kind', ar: 'النوع' },
  power: { en: 'Power', ar: 'القوة' },
  code: { en: 'Barcode', ar: 'الباركود' },
  keep: { en: 'Keep', ar: 'الحفظ' },
  life: { en: 'Keeps for', ar: 'الصلاحية' },
};

function facts({ say }: VisitorCall, ware: Ware) {
  const rows: [keyof typeof labels, Words | undefined][] = [
    ['maker', ware.maker.name],
    ['group', ware.shelf.name],
    ['size', ware.size],
    ['power', ware.power ? { en: ware.power, ar: ware.power } : undefined],
    ['keep', { en: 'Below 25 °C', ar: 'في أقل من 25 درجة مئوية' }],
    ['life', { en: 'At least a year', ar: 'سنة على الأقل' }],
    ['code', { en: barCodeOf(ware), ar: barCodeOf(ware) }],
  ];
  return rows.flatMap(([label, value]) =>
    value ? [{ attributeLabel: say(labels[label]), label: say(value) }] : [],
  );
}

/** Each power of a lens as a product of its own. A choice's id is its place in the list. */
function options(call: VisitorCall, { powers = [] }: Ware) {
  const variants = powers.map(lens => {
    const { name, ...item } = productItem(call, lens);
    const { say } = call;
    const attribute = (attributeCode: string, value: string) => ({ attributeCode, value });
    return {
      productId: item.productId,
      sku: item.sku,
      productData: {
        ...item,
        name: { en: say({ en: name, ar: '' }), ar: say({ en: '', ar: name }), localizedValue: name },
        specialPrice: priceOf(call, lens),
        customAttribute: [
          attribute('color', ''),
          attribute('power', lens.power!),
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

/** Offers end on Sunday night, by the clocks of the market. */
function endOfOffer({ now }: VisitorCall) {
  const end = new Date(now);
  end.setUTCDate(end.getUTCDate() + ((7 - end.getUTCDay()) % 7));
  return `${end.toISOString().slice(0, 10)} 23:59:59`;
}

/** Films about products, by their ids at YouTube. */
const films: Record<string, string> = { 71111: 'M7lc1UVf-VE' };

/** Its pictures, and behind the last one a film where there is one. */
function mediaOf({ say, ...call }: VisitorCall, { sku, power }: Ware, picture: string) {
  const told = pictureAt({ say, ...call }, 'products', `${sku}.${say({ en: 'en', ar: 'ar' })}`);
  const videoId = films[sku];
  const media = [
    { mediaType: 'image', file: picture },
    ...(power ? [] : [{ mediaType: 'image', file: told }]),
    ...(videoId ? [{ mediaType: 'external-video', file: picture, videoId }] : []),
  ];
  return media.map((one, place) => ({
    ...one,
    id: `${sku}-${place + 1}`,
    url: one.file,
    position: place + 1,
  }));
}

/** On its own page: with its texts, its pictures, its other sizes and what others think of it. */
export function productDetails(call: VisitorCall, ware: Ware) {
  const { say } = call;
  const item = productItem(call, ware);
  const words = advice[kinds[ware.shelf.id[0]!] ?? 'other'];
  const rows = facts(call, ware);
  const media = mediaOf(call, ware, item.small_image);
  const { ratingValue, reviewCount } = ratingOf(call, ware.sku);
  return {
    ...item,
    productName: item.name,
    productType: ware.powers ? 'configurable' : 'simple',
    quantity: item.availableStock,
    isShowConsultNow: ware.isPrescribedByVideo,
    shortDescription: `${say(ware.purpose)}.`,
    description: `<p>${say(words.text)}</p>`,
    howToUse: `<p>${say(words.use)}</p>`,
    // About every fourth product has no highlights.
    highlights: chance(ware.line, 4) ? rows.slice(0, 5) : [],
    attributes: rows,
    avgRating: ratingValue,
    reviewCount,
    specialToDate: ware.reduction ? endOfOffer(call) : undefined,
    lowestPriceLabel:
      ware.reduction >= 25 ? say({ en: 'Lowest price in 30 days', ar: 'أقل سعر خلال 30 يومًا' }) : undefined,
    isReturnable: isTakenBack(ware) ? '1' : '0',
    isCancellable: '1',
    isScheduled: item.inStock && isLaterOnly(call),
    scheduledDeliveryMessage: item.inStock ? laterOnlyMessage(call) : undefined,
    deliveryTextV2: item.deliverByV2 ? say({ en: 'Delivery:', ar: 'التوصيل:' }) : undefined,
    orderWithin: item.express ? say(lastOrder) : undefined,
    mediaGalleryEntries: media,
    richMedia: media.filter(one => 'videoId' in one),
    sizes: wares
      .filter(({ line }) => line === ware.line)
      .map(other => ({ sku: other.sku, name: other.size && say(other.size), price: priceOf(call, other) })),
    extensionAttributes: ware.powers ? options(call, ware) : undefined,
  };
}
