import type { LocalizedText } from '../refusals.ts';

interface SupportService {
  type: LocalizedText;
  /** The topics, separated by commas, as the configuration contains them. */
  topics: LocalizedText;
}

/** The subjects of messages to the service desk. */
export const supportServices: SupportService[] = [
  {
    type: { en: 'Appointments', ar: 'المواعيد' },
    topics: {
      en: 'Book an appointment,Change or cancel,Video consultation,Something else',
      ar: 'حجز موعد,تعديل أو إلغاء,استشارة بالفيديو,موضوع آخر',
    },
  },
  {
    type: { en: 'Pharmacy orders', ar: 'طلبات الصيدلية' },
    topics: {
      en: 'Where is my order?,Return an item,Prescriptions,Something else',
      ar: 'أين طلبي؟,إرجاع منتج,الوصفات الطبية,موضوع آخر',
    },
  },
  {
    type: { en: 'My account', ar: 'حسابي' },
    topics: {
      en: 'Logging in,My details,Family members,Something else',
      ar: 'تسجيل الدخول,بياناتي,أفراد العائلة,موضوع آخر',
    },
  },
  {
    type: { en: 'Payments and insurance', ar: 'المدفوعات والتأمين' },
    topics: {
      en: 'A payment,A refund,My insurance,Something else',
      ar: 'عملية دفع,استرداد مبلغ,التأمين,موضوع آخر',
    },
  },
];
