/*
 * Renders the website pages that the app opens, and runs the waiting room of a visit. Buttons
 * carry app links, which a script posts to the app or to the surrounding browser page. The waiting
 * room has three parts at related addresses: the page itself, a GET that reports the doctor and
 * open questions, and a POST that ends the visit and tells the app to close the call.
 */
import { getParticipant } from '../../../src/base/helpers/appointmentRecord.ts';
import { getExtension } from '../../../src/base/helpers/fhir.ts';
import { toAnswer, getBooking, isCancelled } from '../../bookings/bookings.ts';
import { getOpenQuestions } from '../../health/getOpenQuestions.ts';
import { page } from '../../page.ts';
import { orderMedicines } from '../../pharmacy/orderMedicines.ts';
import { refuse, type LocalizedText } from '../../refusals.ts';
import type { PatientCall, Service } from '../../routers.ts';
import { getWaitingRoom, waitingRoom } from '../../waitingRoom.ts';

const links: [link: string, label: LocalizedText][] = [
  ['onevelmo://doctor-consultation/speciality-list', { en: 'Book a doctor', ar: 'احجز موعدًا مع طبيب' }],
  ['onevelmo://online-pharmacy/lp/deals', { en: 'Pharmacy offers', ar: 'عروض الصيدلية' }],
  ['onevelmo://core/faq/generic', { en: 'Help centre', ar: 'مركز المساعدة' }],
];

const networks = ['facebook', 'instagram', 'twitter', 'tiktok', 'youtube', 'snapchat'];
/**
 * The name comes from the address and goes into the page's HTML, so only names from the list above
 * get that far.
 */
const getFollowText = (network: string): LocalizedText => {
  if (!networks.includes(network))
    throw refuse(404, { en: 'There is no such page.', ar: 'هذه الصفحة غير موجودة.' });
  return { en: `Here our page on ${network} opens.`, ar: `تُفتح هنا صفحتنا على ${network}.` };
};

/** The doctor for whom a patient is waiting, or the reason why the waiting room is closed. */
function getDoctorOrReason(call: PatientCall) {
  // The check-in flag is read from the converted answer, not from the stored booking. It is a
  // text, hence the comparison with "true".
  const visit = toAnswer(call, getBooking(call));
  if (getExtension(visit.extension, 'checkIn') !== 'true')
    return { message: call.translate({ en: 'The waiting room is closed.', ar: 'غرفة الانتظار مغلقة.' }) };
  const doctor = getParticipant(visit, 'Practitioner');
  // A visit without a practitioner still opens the room, with neither name nor picture.
  const picture = doctor && getExtension(doctor.extension, 'practitionerProfileUrl');
  return { doctor: { name: doctor?.display, picture } };
}

/**
 * Patients are called back to the doctor this long before the visit. After that, there is no time for more questions.
 */
const CALL_BACK_MS = 5 * 60_000;
/**
 * For a visit at 10:00, questions are offered at 9:54, when six minutes are left. At exactly 9:55
 * they no longer are, and a start in the past gives a negative difference and so false.
 */
const hasTimeForQuestions = (call: PatientCall) =>
  Date.parse(getBooking(call).start!) - call.now > CALL_BACK_MS;

/** Pages of the public website that the app opens. Their buttons lead back into the app. */
export const website: Service = ({ anyone, patients }) => {
  const buttons = (translate: (text: LocalizedText) => string) =>
    links.map(([link, text]) => `<a href="#" data-link="${link}">${translate(text)}</a>`).join('\n');
  // In the app's web view, messages go to this object. In a browser's frame, they go to the page around it.
  const script = `<script>
    const application = window.ReactNativeWebView ?? { postMessage: link => parent.postMessage(link, '*') };
    for (const button of document.querySelectorAll('[data-link]'))
      button.onclick = () => (application.postMessage(button.dataset.link), false);
  </script>`;
  // The script must come after the buttons, because it looks for them as soon as it runs. Its
  // click handler returns false to keep the browser from following the "#" link.
  anyone.get('/website/:market/:family/html/lp/:name', ({ translate }) =>
    page(
      translate,
      translate({ en: 'Your health, one place', ar: 'صحتك في مكان واحد' }),
      buttons(translate) + script,
    ),
  );

  anyone.get('/website/:market/follow/:network', ({ translate, pathParams }) =>
    page(
      translate,
      translate({ en: 'Follow us', ar: 'تابعنا' }),
      `<p>${translate(getFollowText(pathParams.network!))}</p>`,
    ),
  );

  anyone.get('/website/:market/home-delivery', ({ translate }) =>
    page(
      translate,
      translate({ en: 'Delivered to your door', ar: 'التوصيل إلى باب منزلك' }),
      `<p>${translate({
        en: 'Our pharmacies deliver medicines, vitamins and everything else you need to take care of yourself. You’ll find the delivery day on each product’s page.',
        ar: 'توصّل صيدلياتنا إليك الأدوية والفيتامينات وكل ما تحتاجه للعناية بصحتك. وتجد موعد التوصيل في صفحة كل منتج.',
      })}</p>`,
    ),
  );

  const visitsUrl = '/website/:market/doctor-consultation/appointments/:id';
  anyone.get(`${visitsUrl}/waitingroom`, ({ translate }) =>
    page(translate, translate({ en: 'Waiting room', ar: 'غرفة الانتظار' }), waitingRoom),
  );
  // getDoctorOrReason is passed on as a function, so getWaitingRoom decides when to look up the
  // doctor. Its fields are spread into the answer beside the questions.
  patients.get(`${visitsUrl}/visit`, call => ({
    ...getWaitingRoom(call, getDoctorOrReason),
    questions: hasTimeForQuestions(call) ? getOpenQuestions(call) : undefined,
  }));
  // Ends the video call, as the doctor would.
  patients.post(`${visitsUrl}/visit`, call => {
    const visit = getBooking(call);
    // A cancelled visit keeps its status and orders no medicines, but the app still gets the
    // message that ends the call.
    if (!isCancelled(visit)) {
      const end = new Date(call.now).toISOString();
      // Replaces the stored visit with a changed copy, so `visit` below still has its earlier
      // status. The medicines are ordered only if the booking carries the pre-order extension, and
      // go to the address saved with it.
      call.state.appointments[visit.id!] = { ...visit, status: 'fulfilled', end };
      if (getExtension(visit.extension, 'rxPreOrderEnabled'))
        orderMedicines(call, visit, getExtension(visit.extension, 'rxDeliveryAddressId'));
    }
    return { messageToApp: 'VIDEO_CALL_END' };
  });
};
