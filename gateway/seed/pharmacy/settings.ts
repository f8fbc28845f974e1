import type { FlagSetting } from '../../records.ts';
import type { LocalizedText } from '../../refusals.ts';

const recommendation = (title: LocalizedText, id: string, type: string, fallBack: object) => ({
  title,
  velmoRecommendation: { id, type, active: true },
  fallBack: { active: true, ...fallBack },
  showViewAll: true,
});
const bestSellers = {
  type: 'collection',
  id: 'best-sellers',
  title: { en: 'What others love', ar: 'الأكثر مبيعًا' },
};

/** The rows of products under the cart and under a new order, as JSON. */
export const recommendationRows = JSON.stringify([
  {
    title: { en: 'Often forgotten', ar: 'كثيرًا ما يُنسى' },
    type: 'collection',
    id: 'essentials',
    showViewAll: true,
  },
]);

/** Flags of the pharmacy, with the contents of its product rows. "{origin}" is replaced with the gateway's URL. */
export const shopFlags: Record<string, FlagSetting> = {
  ae_common_api_actions: { enabled: true, value: { x_user_qmx_id: true } },
  ae_app_pom: { enabled: true, value: { pom_enabled: true } },
  ae_app_promotion_leaflet: {
    enabled: true,
    value: {
      title: { en: 'Leaflet', ar: 'نشرة العروض' },
      link: '{origin}/static/leaflet.pdf',
      leafLetWebViewUrl: 'online-pharmacy/leaflet',
    },
  },
  ae_app_promotions: {
    enabled: true,
    value: {
      coupons_promotions: { my_cart: { title: { en: 'Offers for you', ar: 'عروض لك' } } },
    },
  },
  ae_app_upselling: {
    enabled: true,
    value: {
      velmoRecommendation: { active: true, type: 'collection', id: 'essentials' },
      fallback: { active: true },
      showEverytime: false,
      carousels_configs: {
        ae_landing: {
          default: [
            {
              title: { en: 'Good to have at home', ar: 'مفيدة في كل بيت' },
              insiderRecommendation: { id: 'essentials' },
            },
          ],
        },
        ae_search_result: {
          default: [
            {
              title: { en: 'New in the shop', ar: 'وصل حديثًا' },
              insiderRecommendation: { id: 'new-arrivals' },
            },
          ],
        },
      },
    },
  },
  cart_filler_position: {
    enabled: true,
    value: {
      fillerBelowShipments: [
        {
          type: 'collection',
          id: 'trending',
          title: { en: 'Popular this week', ar: 'الأكثر رواجًا هذا الأسبوع' },
        },
      ],
    },
  },
  ae_native_config: {
    enabled: true,
    value: {
      insider: {
        pdp: {
          // The app replaces "{}" with the product's brand or category.
          default: [
            recommendation(
              { en: 'Good to have at home', ar: 'مفيدة في كل بيت' },
              'essentials',
              'collection',
              bestSellers,
            ),
            {
              title: { en: '', ar: '' },
              fallBack: {
                active: true,
                type: 'brand',
                title: { en: 'More from {}', ar: 'المزيد من {}' },
              },
            },
          ],
          upselling_bottom_sheet: {
            id: 'best-sellers',
            type: 'collection',
            title: { en: 'Others add', ar: 'يشتريه الآخرون أيضًا' },
          },
        },
      },
    },
  },
};

/** A text of the pharmacy, and the page with more details. */
export interface ShopText {
  name: string;
  text: LocalizedText;
  page?: 'returns' | 'terms';
}

export const shopTexts: ShopText[] = [
  {
    name: 'express_delivery_content',
    text: {
      en: 'Order by eight in the evening and a rider brings it within three hours.',
      ar: 'اطلب قبل الثامنة مساءً ليصلك المندوب خلال ثلاث ساعات.',
    },
  },
  {
    name: 'standard_delivery_content',
    text: {
      en: 'Our van comes the next day between nine and nine.',
      ar: 'تصلك سيارتنا في اليوم التالي بين التاسعة صباحًا والتاسعة مساءً.',
    },
  },
  {
    name: 'easy_refund_and_cancellation_content',
    text: {
      en: 'You can send it back unopened within 14 days, and cancel until it has left the pharmacy.',
      ar: 'يمكنك إرجاعه دون فتحه خلال 14 يومًا، وإلغاء الطلب قبل أن يغادر الصيدلية.',
    },
    page: 'returns',
  },
  {
    name: 'no_returnable_content',
    text: {
      en: 'For your safety we don’t take this back. You can cancel until it has left the pharmacy.',
      ar: 'حفاظًا على سلامتك لا نقبل إرجاع هذا المنتج. يمكنك إلغاء الطلب قبل أن يغادر الصيدلية.',
    },
    page: 'returns',
  },
  {
    name: 'legal_disclaimer_content',
    text: {
      en: 'What stands here doesn’t replace a doctor’s advice. Packs may look different.',
      ar: 'لا تغني هذه المعلومات عن استشارة الطبيب. وقد يختلف شكل العبوة.',
    },
    page: 'terms',
  },
];
