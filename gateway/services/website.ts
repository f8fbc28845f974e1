import type { Service } from '../doors.ts';
import { page } from '../page.ts';
import type { Words } from '../refusals.ts';

const offers: [link: string, words: Words][] = [
  ['onevelmo://doctor-consultation/speciality-list', { en: 'Book a doctor', ar: 'احجز موعداً مع طبيب' }],
  ['onevelmo://online-pharmacy/lp/deals', { en: 'Pharmacy offers', ar: 'عروض الصيدلية' }],
  ['onevelmo://core/faq/generic', { en: 'Help centre', ar: 'مركز المساعدة' }],
];

/** Pages of the public website that open inside the application and lead on into it. */
export const website: Service = ({ anyone }) => {
  const buttons = (say: (words: Words) => string) =>
    offers.map(([link, words]) => `<a href="#" data-link="${link}">${say(words)}</a>`).join('\n');
  // The application's own browser hears pages by this name; a frame in a page has only its parent.
  const script = `<script>
    const application = window.ReactNativeWebView ?? { postMessage: link => parent.postMessage(link, '*') };
    for (const button of document.querySelectorAll('[data-link]'))
      button.onclick = () => (application.postMessage(button.dataset.link), false);
  </script>`;
  anyone.get('/website/:market/:family/html/lp/:name', ({ say }) =>
    page(say, say({ en: 'Your health, one place', ar: 'صحتك في مكان واحد' }), buttons(say) + script),
  );
};
