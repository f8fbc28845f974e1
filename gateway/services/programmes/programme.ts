/*
 * Serves a care programme: one picture route open to anyone and three patient routes for
 * eligibility, services and consultation details. The patient routes first pass getMember, which
 * refuses another patient's id, and decide for themselves how to answer a patient who isn't a
 * member. For members they take the consultations from getVisits, whose latest-first order matters
 * because getNextVisitTime looks only at the first one. Nothing is stored here: dates, progress
 * and texts are worked out from the bookings and the call's clock on each request.
 */
import type { Appointment } from 'fhir/r4';
import { getParticipant } from '../../../src/base/helpers/appointmentRecord.ts';
import { getExtension } from '../../../src/base/helpers/fhir.ts';
import { toAnswer, bookingsOf, isCancelled, patientOf, hasTakenPlace } from '../../bookings/bookings.ts';
import { getMarketDay } from '../../doctors/slots.ts';
import { formatDateTime } from '../../formatDateTime.ts';
import { notYours, refuse } from '../../refusals.ts';
import type { PatientCall, Service } from '../../routers.ts';
import { supportNumbers } from '../../seed/configuration.ts';
import { tilePicture, type TileName } from '../../seed/pages/pictures.ts';
import { findCareMember, careServices } from '../../seed/programme.ts';

/**
 * In milliseconds, like the call's clock and the results of Date.parse, so they can be added and
 * compared directly.
 */
const DAY = 24 * 60 * 60_000;
/** The number of consultations in a year, and the shortest time between two of them. */
const VISITS_PER_YEAR = 4;
/**
 * Counted from the start of the latest consultation: one that starts on 1 March at 09:00 allows
 * the next from 31 March at 09:00 UTC.
 */
const MIN_TIME_BETWEEN_VISITS = 30 * DAY;

/** The member's past and booked consultations of the programme, with the latest first. */
const getVisits = (call: PatientCall) =>
  bookingsOf(call)
    .filter(booking => getExtension(booking.extension, 'isCDP') && !isCancelled(booking))
    .filter(booking => patientOf(booking) === call.account.patientId)
    .toSorted((a, b) => Date.parse(b.start!) - Date.parse(a.start!));

/**
 * Throws if the path names a patient other than the account's own. A patient outside the programme
 * gives a falsy result instead of an error, so callers have to check for it.
 */
function getMember({ pathParams, account }: PatientCall) {
  if (pathParams.userId !== account.patientId) throw notYours();
  return findCareMember(account.patientId);
}

/** The earliest time of the member's next consultation. */
function getNextVisitTime({ now }: PatientCall, [latest]: Appointment[]) {
  // The latest consultation may still lie ahead. One 10 days ago gives a time 20 days from now,
  // one 40 days ago gives now, and one booked for 5 days ahead gives 35 days from now. Without any
  // consultation, the next is possible at once.
  const from = latest ? Math.max(now, Date.parse(latest.start!) + MIN_TIME_BETWEEN_VISITS) : now;
  // Equality is enough, because Math.max returns now itself as soon as no waiting time is left.
  return { from, isNow: from === now };
}

/** The pictures that the app requests under fixed names. */
const pictures: Record<string, TileName | undefined> = {
  landingAT: 'video.teal',
  landingRX: 'pill.teal',
  landingLab: 'test-tube.teal',
};

/** The programme for people with a chronic illness. */
export const programme: Service = ({ anyone, patients }, endpoints) => {
  anyone.get('/static/CDM_Images/:file', async ({ pathParams }) => {
    // The app asks for a .png name although the answer is an SVG, so the ending is removed before
    // the lookup: landingRX.png leads to pill.teal.
    const name = pictures[pathParams.file!.replace('.png', '')];
    if (!name) throw refuse(404, { en: 'There is no such picture.', ar: 'هذه الصورة غير موجودة.' });
    return new Response(await tilePicture(name), { headers: { 'content-type': 'image/svg+xml' } });
  });

  // The three patient routes share this prefix. Its :userId is the value that getMember compares
  // with the account.
  const programmeUrl = `${endpoints.BASE_URL}${endpoints.APPOINTMENT_SERVICE_REST_URL}/:userId`;

  patients.get(`${programmeUrl}/checkCdmAppointmentEligibility`, call => {
    const member = getMember(call);
    // Someone outside the programme gets a normal answer without a home screen text, not a refusal
    // as from cdmServices.
    if (!member) return { bookAppointmentEligibility: false, newCdmPatient: false, diagnoses: '' };
    const visits = getVisits(call);
    const { from, isNow } = getNextVisitTime(call, visits);
    const { formattedDate: day } = formatDateTime(call, from);
    // The case without consultations has to come first: isNow is true there as well, and the text
    // would otherwise speak of a next consultation.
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
    // A booked consultation that is still ahead counts too, so a member stops being new on booking
    // the first one. Cancelled ones don't count.
    return {
      bookAppointmentEligibility: isNow,
      newCdmPatient: !visits.length,
      diagnoses: member.diagnoses,
      cdmHomeScreenText,
    };
  });

  patients.get(`${programmeUrl}/cdmServices`, call => {
    const { translate, now, country, url } = call;
    if (!getMember(call))
      throw refuse(404, { en: 'You’re not in this programme.', ar: 'لست مشتركًا في هذا البرنامج.' });
    // The year of the validity text and both next-appointment fields derive from this time. After
    // a consultation on 10 December it is 9 January, so the text already names the following year.
    const { from, isNow } = getNextVisitTime(call, getVisits(call));
    // The membership is renewed for the year of the next consultation.
    const year = getMarketDay(country, from).slice(0, 4);
    // The days are rounded up, so a wait of 20.5 days is given as 21. If a consultation is
    // possible now, the days are 0 and the date is an empty string.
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

  patients.get(`${programmeUrl}/cdmAppointmentDetails`, call => {
    // Patients outside the programme get no progress and an empty list here, not a refusal.
    const isMember = !!getMember(call);
    const visits = isMember ? getVisits(call) : [];
    // Only consultations that have taken place count as progress, while the list below also shows
    // the booked ones.
    const pastVisits = visits.filter(visit => hasTakenPlace(visit, call.now));
    // Three past consultations give 3 / 4 * 100 = 75 percent. Five would give 125, which is cut to
    // 100.
    return {
      body: {
        progressPercentage: Math.min(100, (pastVisits.length / VISITS_PER_YEAR) * 100),
        displayHealthFeed: isMember,
        appointments: visits.map(visit => {
          const visitAnswer = toAnswer(call, visit);
          const doctor = getParticipant(visitAnswer, 'Practitioner')!;
          // The encounter id is passed on as the prescription id only once the answer's flag is
          // PAST; before that the field is undefined.
          return {
            appointmentQmxId: visit.id,
            doctorName: doctor.display,
            doctorImageMobile: getExtension(doctor.extension, 'practitionerProfileUrl'),
            speciality: getExtension(doctor.extension, 'department'),
            prescriptionId:
              getExtension(visitAnswer.extension, 'flag') === 'PAST'
                ? getExtension(visitAnswer.extension, 'encounterId')
                : undefined,
          };
        }),
      },
    };
  });
};
