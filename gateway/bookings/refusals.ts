/*
 * Builds the refusals of bookings. The functions return a Refusal and leave throwing it to the
 * caller. Its body is a function of `translate`, so the texts are chosen only once the reader's
 * language is known. A code given as a plain string goes out unchanged in both languages, while a
 * localized one is translated like the text.
 */
import { Refusal, type LocalizedText } from '../refusals.ts';

/** Refuses a request in the error format of the appointment service. */
const refuseBooking = (
  status: number,
  code: string | LocalizedText,
  display: LocalizedText,
  diagnostics?: string,
) =>
  new Refusal(status, translate => ({
    issue: [
      {
        details: {
          coding: [{ code: typeof code === 'string' ? code : translate(code), display: translate(display) }],
        },
        diagnostics,
        extension: [{ url: 'Support_Number', valueString: '800735546' }],
      },
    ],
  }));

export const slotTaken = () =>
  refuseBooking(409, 'INVALID_SLOT', {
    en: 'This time has just been taken. Please choose another.',
    ar: 'لم يعد هذا الموعد متاحًا. يرجى اختيار موعد آخر.',
  });

/**
 * The id goes out as `diagnostics`, beside the texts and not within them.
 */
export const overlappingBooking = (id: string) =>
  refuseBooking(
    459,
    { en: 'You already have an appointment then', ar: 'لديك موعد آخر في هذا الوقت' },
    {
      en: 'Choose another time, or change the appointment that you have.',
      ar: 'اختر وقتًا آخر أو غيّر موعدك الحالي.',
    },
    id,
  );

/**
 * The order within each pair matters: `notMovable` spreads it into the `code` and `display`
 * parameters of `refuseBooking`.
 */
const refusals: Record<'cancelled' | 'over', [title: LocalizedText, text: LocalizedText]> = {
  cancelled: [
    { en: 'This appointment was cancelled', ar: 'أُلغي هذا الموعد' },
    {
      en: 'This appointment was cancelled. You can book another one.',
      ar: 'أُلغي هذا الموعد. يمكنك حجز موعد آخر.',
    },
  ],
  over: [
    { en: 'This appointment is over', ar: 'انتهى هذا الموعد' },
    {
      en: 'This appointment is over. You can book another one.',
      ar: 'انتهى هذا الموعد. يمكنك حجز موعد آخر.',
    },
  ],
};

/** For a visit that can't be moved any more. */
export const notMovable = (reason: keyof typeof refusals) => refuseBooking(409, ...refusals[reason]);

/** Slots at these times (in minutes after midnight) are always refused, so that each refusal can be tried. */
export const refusedTimes: Record<number, () => Refusal> = {
  // The key is 1020, which is 17:00. The values are functions, so each request gets a new Refusal.
  [17 * 60]: () =>
    refuseBooking(
      412,
      { en: 'A referral is needed', ar: 'تلزم إحالة طبية' },
      {
        en: 'Your insurance pays for this visit only with a referral. Do you have one?',
        ar: 'لا يغطي تأمينك هذه الزيارة إلا بإحالة طبية. هل لديك إحالة؟',
      },
    ),
  // 1040 minutes, which is 17:20. Unlike the referral above, this code is a fixed word that stays
  // the same in both languages.
  [17 * 60 + 20]: () =>
    refuseBooking(409, 'HIS_CONNECTOR_FAILS', {
      en: 'We couldn’t check your insurance with the hospital.',
      ar: 'تعذّر التحقق من تأمينك لدى المستشفى.',
    }),
  // 1060 minutes, which is 17:40.
  [17 * 60 + 40]: () =>
    refuseBooking(409, 'DOCTOR_HISID_CONFLICT', {
      en: 'The hospital knows you by another record.',
      ar: 'لدى المستشفى سجل آخر باسمك.',
    }),
};
