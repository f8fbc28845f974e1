import type { Appointment } from 'fhir/r4';
import { getParticipant } from '../../../src/base/helpers/appointmentRecord.ts';
import { getExtension } from '../../../src/base/helpers/fhir.ts';
import { toAnswer, bookingsOf, isCancelled, patientOf, hasTakenPlace } from '../../bookings/bookings.ts';
import { getMarketDay } from '../../doctors/slots.ts';
import type { PatientCall, Service } from '../../routers.ts';
import { formatDateTime } from '../../formatDateTime.ts';
import { notYours, refuse } from '../../refusals.ts';
import { supportNumbers } from '../../seed/configuration.ts';
import { tilePicture, type Tile } from '../../seed/pages/pictures.ts';
import { careMemberCalled, careServices } from '../../seed/programme.ts';

const DAY = 24 * 60 * 60_000;
/** The consultations of a year, with at least so many days between two. */
const VISITS = 4;
const PAUSE = 30 * DAY;

/** The consultations that a member has had or has booked in the programme, the last first. */
const visitsOf = (call: PatientCall) =>
  bookingsOf(call)
    .filter(booking => getExtension(booking.extension, 'isCDP') && !isCancelled(booking))
    .filter(booking => patientOf(booking) === call.account.patientId)
    .toSorted((a, b) => Date.parse(b.start!) - Date.parse(a.start!));

function memberOf({ pathParams, account }: PatientCall) {
  if (pathParams.userId !== account.patientId) throw notYours();
  return careMemberCalled(account.patientId);
}

/** When a member can have the next consultation. */
function nextVisit({ now }: PatientCall, [last]: Appointment[]) {
  const from = last ? Math.max(now, Date.parse(last.start!) + PAUSE) : now;
  return { from, isNow: from === now };
}

/** Pictures that the application shows by itself, by names of its own. */
const pictures: Record<string, Tile | undefined> = {
  landingAT: 'video.teal',
  landingRX: 'pill.teal',
  landingLab: 'test-tube.teal',
};

/** The programme for people with a chronic illness. */
export const programme: Service = ({ anyone, patients }, at) => {
  anyone.get('/static/CDM_Images/:file', async ({ pathParams }) => {
    const name = pictures[pathParams.file!.replace('.png', '')];
    if (!name) throw refuse(404, { en: 'There is no such picture.', ar: 'هذه الصورة غير موجودة.' });
    return new Response(await tilePicture(name), { headers: { 'content-type': 'image/svg+xml' } });
  });

  const address = `${at.BASE_URL}${at.APPOINTMENT_SERVICE_REST_URL}/:userId`;

  patients.get(`${address}/checkCdmAppointmentEligibility`, call => {
    const member = memberOf(call);
    if (!member) return { bookAppointmentEligibility: false, newCdmPatient: false, diagnoses: '' };
    const visits = visitsOf(call);
    const { from, isNow } = nextVisit(call, visits);
    const { formattedDate: day } = formatDateTime(call, from);
    const cdmHomeScreenText = call.translate(
      !visits.length
        ? { en: 'Begin with a video consultation.', ar: 'ابدأ باستشارة بالفيديو.' }
        : isNow
          ? { en: 'It’s time for your next consultation.', ar: 'حان موعد استشارتك التالية.' }
          : {
              en: `Your next consultation is possible from ${day}.`,
              ar: `يمكنك حجز استشارتك التالية ابتداءً من ${day}.`,
            },
    );
    return {
      bookAppointmentEligibility: isNow,
      newCdmPatient: !visits.length,
      diagnoses: member.diagnoses,
      cdmHomeScreenText,
    };
  });

  patients.get(`${address}/cdmServices`, call => {
    const { translate, now, country, url } = call;
    if (!memberOf(call))
      throw refuse(404, { en: 'You’re not in this programme.', ar: 'لست مشتركًا في هذا البرنامج.' });
    const { from, isNow } = nextVisit(call, visitsOf(call));
    // A place is renewed in time for the next consultation.
    const year = getMarketDay(country, from).slice(0, 4);
    return {
      services: careServices.map(({ title, description, icon }) => ({
        title: translate(title),
        description: translate(description),
        imageLink: `${url.origin}/static/tiles/${icon}.teal.svg`,
      })),
      programValidityText: translate({
        en: `Your place in the programme is valid until 31 December ${year}.`,
        ar: `اشتراكك في البرنامج سارٍ حتى 31 ديسمبر ${year}.`,
      }),
      bookAppointmentEligibility: isNow,
      nextPossibleAppointmentDate: isNow ? '' : getMarketDay(country, from),
      nextPossibleAppointmentDays: Math.ceil((from - now) / DAY),
      supportNumber: supportNumbers[country],
      header: {
        title1: translate({ en: 'Care programme', ar: 'برنامج رعاية الأمراض المزمنة' }),
        title2: translate({ en: 'Living well with your illness', ar: 'حياة أفضل مع مرضك المزمن' }),
        des: translate({
          en: 'A doctor, your medicine and your tests, from home.',
          ar: 'طبيبك وأدويتك وفحوصاتك، وأنت في منزلك.',
        }),
      },
    };
  });

  patients.get(`${address}/cdmAppointmentDetails`, call => {
    const isMember = !!memberOf(call);
    const visits = isMember ? visitsOf(call) : [];
    const held = visits.filter(visit => hasTakenPlace(visit, call.now));
    return {
      body: {
        progressPercentage: Math.min(100, (held.length / VISITS) * 100),
        displayHealthFeed: isMember,
        appointments: visits.map(visit => {
          const shown = toAnswer(call, visit);
          const doctor = getParticipant(shown, 'Practitioner')!;
          return {
            appointmentQmxId: visit.id,
            doctorName: doctor.display,
            doctorImageMobile: getExtension(doctor.extension, 'practitionerProfileUrl'),
            speciality: getExtension(doctor.extension, 'department'),
            prescriptionId:
              getExtension(shown.extension, 'flag') === 'PAST'
                ? getExtension(shown.extension, 'encounterId')
                : undefined,
          };
        }),
      },
    };
  });
};
