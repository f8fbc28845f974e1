import type { LocalizedText } from '../refusals.ts';
import { helpPages } from './helpTopics.ts';

interface TextPage {
  title: LocalizedText;
  paragraphs: LocalizedText[];
}

/** Short versions of the policies and terms, and a page that replaces the app stores. */
export const textPages: Record<string, TextPage> = {
  ...helpPages,
  privacy: {
    title: { en: 'Privacy policy', ar: 'سياسة الخصوصية' },
    paragraphs: [
      {
        en: 'We use your health data to treat you, and for nothing that you have not agreed to.',
        ar: 'نستخدم بياناتك الصحية لعلاجك فقط، ولا نستخدمها لأي غرض لم توافق عليه.',
      },
      {
        en: 'You can see, correct and delete your data at any time in the settings of your account.',
        ar: 'يمكنك الاطلاع على بياناتك وتصحيحها وحذفها في أي وقت من إعدادات حسابك.',
      },
    ],
  },
  'care-at-home': {
    title: { en: 'Cancelling care at home', ar: 'إلغاء الرعاية المنزلية' },
    paragraphs: [
      {
        en: 'Until a visit begins you can cancel it in the application. Your money goes back to your card within a few days.',
        ar: 'يمكنك إلغاء الزيارة من التطبيق قبل أن تبدأ، ويعود المبلغ إلى بطاقتك خلال أيام قليلة.',
      },
    ],
  },
  terms: {
    title: { en: 'Terms and conditions', ar: 'الشروط والأحكام' },
    paragraphs: [
      {
        en: 'The application helps you to reach our clinics and pharmacies. In an emergency, call an ambulance.',
        ar: 'يساعدك التطبيق على الوصول إلى عياداتنا وصيدلياتنا. في الحالات الطارئة اتصل بالإسعاف.',
      },
      {
        en: 'Keep your password to yourself and tell us when your mobile number changes.',
        ar: 'حافظ على سرية كلمة مرورك وأخبرنا عند تغيير رقم جوالك.',
      },
    ],
  },
  invitations: {
    title: { en: 'Terms of the invitations', ar: 'شروط الدعوات' },
    paragraphs: [
      {
        en: 'Your code is for friends who order from our pharmacy for the first time. It counts once for each of them.',
        ar: 'رمزك مخصص للأصدقاء الذين يطلبون من صيدليتنا لأول مرة، ويُحتسب مرة واحدة لكل صديق.',
      },
      {
        en: 'Your reward is a coupon for the pharmacy. It is valid for 90 days and can’t be exchanged for money.',
        ar: 'مكافأتك قسيمة للصيدلية صالحة لمدة 90 يومًا، ولا يمكن استبدالها بالنقود.',
      },
    ],
  },
  consent: {
    title: { en: 'Patient consent form', ar: 'نموذج موافقة المريض' },
    paragraphs: [
      {
        en: 'I agree that my insurer receives the details it needs to pay for my treatment.',
        ar: 'أوافق على تزويد شركة التأمين بالمعلومات اللازمة لتغطية تكاليف علاجي.',
      },
    ],
  },
  returns: {
    title: { en: 'Cancellation, return and refund policy', ar: 'سياسة الإلغاء والإرجاع والاسترداد' },
    paragraphs: [
      {
        en: 'An order can be cancelled free of charge until it leaves the pharmacy.',
        ar: 'يمكن إلغاء الطلب مجانًا قبل خروجه من الصيدلية.',
      },
      {
        en: 'Unopened items can be returned within 14 days. Medicines cannot be returned.',
        ar: 'يمكن إرجاع المنتجات غير المفتوحة خلال 14 يومًا. لا يمكن إرجاع الأدوية.',
      },
      {
        en: 'A visit, at a clinic or at your home, can be cancelled until it begins. What you have paid for it goes back the way you paid.',
        ar: 'يمكن إلغاء الزيارة، في العيادة أو في منزلك، قبل بدايتها، ويُعاد إليك ما دفعته بالطريقة نفسها.',
      },
      {
        en: 'A package can be cancelled until it has been used. What you have paid for it goes back the way you paid.',
        ar: 'يمكن إلغاء الباقة قبل استخدامها، ويُعاد إليك ما دفعته بالطريقة نفسها.',
      },
    ],
  },
  about: {
    title: { en: 'About us', ar: 'من نحن' },
    paragraphs: [
      {
        en: 'Pellio brings hospitals, clinics and pharmacies in the Emirates and Saudi Arabia together in one place.',
        ar: 'تجمع بيليو المستشفيات والعيادات والصيدليات في الإمارات والسعودية في مكان واحد.',
      },
      {
        en: 'Our doctors, nurses and pharmacists work hand in hand, so that you never have to tell your story twice.',
        ar: 'يعمل أطباؤنا وممرضونا وصيادلتنا معًا كي لا تضطر إلى شرح حالتك أكثر من مرة.',
      },
    ],
  },
  store: {
    title: { en: 'Pellio', ar: 'بيليو' },
    paragraphs: [{ en: 'Here the store offers the newest version.', ar: 'يعرض المتجر هنا أحدث إصدار.' }],
  },
};
