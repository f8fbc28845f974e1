import type { LocalizedText } from '../refusals.ts';
import { helpTopics } from './helpTopics.ts';
import { paymentModeLabels } from './pharmacy/paymentModeLabels.ts';
import { recommendationRows, shopTexts } from './pharmacy/settings.ts';
import { supportServices } from './supportServices.ts';

interface Entry {
  name: string;
  value: string;
  valueAr?: string;
  active: 'true' | 'false';
  [field: string]: string | undefined;
}

type Text = string | LocalizedText;

// These numbers don't exist, so that nobody is called by accident.
export const supportNumbers = { AE: '+97140000000', SA: '+966110000000' };
const licences = { AE: 'PL-0000-26', SA: '0000-26-SA' };

const reasonLists: Record<string, LocalizedText[]> = {
  reason_return: [
    { en: 'The item is damaged', ar: 'المنتج تالف' },
    { en: 'I received the wrong item', ar: 'استلمت منتجًا مختلفًا' },
    { en: 'I no longer need it', ar: 'لم أعد بحاجة إليه' },
  ],
  reason_cancellation: [
    { en: 'I ordered by mistake', ar: 'طلبت بالخطأ' },
    { en: 'Delivery takes too long', ar: 'التوصيل يستغرق وقتًا طويلًا' },
    { en: 'I found a better price', ar: 'وجدت سعرًا أفضل' },
  ],
  packageCancelReason: [
    { en: 'The time does not suit me', ar: 'الموعد لا يناسبني' },
    { en: 'I have changed my mind', ar: 'غيّرت رأيي' },
  ],
};

/** The questions for patients after a consultation. */
const feedbackQuestions: [type: string, maxValue: number, question: LocalizedText][] = [
  ['star', 5, { en: 'How was your doctor?', ar: 'ما تقييمك للطبيب؟' }],
  [
    'number',
    10,
    { en: 'Would you recommend us to others?', ar: 'ما مدى احتمال أن توصي بنا؟ (1: مستبعد، 10: مؤكد)' },
  ],
  ['text', 250, { en: 'What can we do better?', ar: 'ما الذي يمكننا تحسينه؟' }],
];

const dayTimes = JSON.stringify({
  time_ranges: [
    { start: '05:00', end: '11:59', phase: 'good morning' },
    { start: '12:00', end: '16:59', phase: 'good afternoon' },
    { start: '17:00', end: '21:59', phase: 'good evening' },
    { start: '22:00', end: '04:59', phase: 'good evening' },
  ],
});
const dayTimesInArabic = dayTimes
  .replace('good morning', 'صباح الخير')
  .replace('good afternoon', 'مساء الخير')
  .replaceAll('good evening', 'مساء الخير');

const nightRest: LocalizedText = {
  en: 'Our pharmacists read new prescriptions from nine in the morning on.',
  ar: 'يراجع صيادلتنا الوصفات الجديدة ابتداءً من التاسعة صباحًا.',
};

/** The remote settings of a market. `site` is the origin of the text pages. */
export function configurationFor(country: 'AE' | 'SA', site: string): Entry[] {
  const page = (name: string): LocalizedText => ({
    en: `${site}/pages/${name}?language=en`,
    ar: `${site}/pages/${name}?language=ar`,
  });
  const singleSettings: Record<string, Text> = {
    support_number: supportNumbers[country],
    'homecare-support_number': supportNumbers[country],
    doctorHelpLineNo: supportNumbers[country],
    iosPatientAppUrl: `${site}/pages/store`,
    androidPatientAppUrl: `${site}/pages/store`,
    currency: country === 'SA' ? 'SAR' : 'AED',
    // Points for each unit of money. Saudi Arabia has no points programme.
    secure_points: country === 'AE' ? '0.1' : '0',
    payAtClinicEnabledForPackages: 'true',
    checkoutTimerLimit: '10',
    RxPreorderAfterConsultation: '120',
    day_time_phases: { en: dayTimes, ar: dayTimesInArabic },
    patient_privacyPolicy_lightmode: page('privacy'),
    termsAndCondition_web: page('terms'),
    term_condition_light: page('terms'),
    patient_consent_form: page('consent'),
    referral_terms: page('invitations'),
    return_policy: page('returns'),
    about_us: page('about'),
    license_number: licences[country],
    ru_order_return_policy: page('returns'),
    ru_order_cancel_policy: page('returns'),
    checkout_promotion_breakdown_flag: 'true',
    cart_recommendation_data: recommendationRows,
    order_confirmation_recommendation_data: recommendationRows,
  };
  const entry = (name: string, value: Text, fields: Record<string, string> = {}): Entry => ({
    name,
    ...(typeof value === 'string' ? { value } : { value: value.en, valueAr: value.ar }),
    active: 'true',
    ...fields,
  });
  return [
    ...Object.entries(singleSettings).map(([name, value]) => entry(name, value)),
    ...Object.entries(reasonLists).flatMap(([name, items]) =>
      items.map((item, index) => entry(name, item, { id: String(index + 1) })),
    ),
    ...Object.entries(helpTopics).map(([id, { name, title, icon }]) =>
      entry('faq_lightmode', page(`help-${id}`), {
        header: name,
        title: title.en,
        titleAr: title.ar,
        icon: `${site}/static/signs/${icon}.svg`,
      }),
    ),
    ...shopTexts.map(({ name, text, page: more }) =>
      entry(name, text, more && { type: page(more).en, typeAr: page(more).ar }),
    ),
    ...[paymentModeLabels.CARD, paymentModeLabels.APPLE_PAY, paymentModeLabels.COD].map(({ name, icon }) =>
      entry('available_payment_option', name, { illustration: `${site}/static/signs/${icon}.svg` }),
    ),
    entry('faq_homecare', page('care-at-home'), { description: 'Homecare FAQ' }),
    // The app shows the notice only before and after these hours.
    entry('erxDisclaimer', nightRest, { minValue: '09:00', maxValue: '21:00' }),
    ...feedbackQuestions.map(([type, maxValue, question], index) =>
      entry('feeback_questionnaire', '', {
        id: String(index + 1),
        type,
        maxValue: String(maxValue),
        description: question.en,
        descriptionAr: question.ar,
      }),
    ),
    ...supportServices.map(({ type, topics }) =>
      entry('supportServiceTopic', topics, { type: type.en, typeAr: type.ar }),
    ),
  ];
}
