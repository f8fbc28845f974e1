import { Refusal, refuse, type Words } from '../refusals.ts';

/** As the service for care at home writes its errors. */
export const refuseCare = (status: number, words: Words) =>
  new Refusal(status, say => ({ response: { error: say(words) } }));

export const timeIsTaken = () =>
  refuseCare(409, {
    en: 'This time has just been taken. Please choose another.',
    ar: 'لم يعد هذا الموعد متاحًا. يرجى اختيار موعد آخر.',
  });

/** Each of the two services that say it has a form of its own for errors. */
export const holdIsOver: Words = {
  en: 'We can’t hold this time any longer. Please choose another.',
  ar: 'انتهت مهلة حجز هذا الموعد. يرجى اختيار موعد آخر.',
};

export const noSuchBooking = () =>
  refuseCare(404, { en: 'There is no such booking.', ar: 'هذا الحجز غير موجود.' });

export const notYourBooking = () =>
  refuseCare(403, { en: 'This isn’t your booking.', ar: 'هذا الحجز لا يخصك.' });

export const noSuchService = () =>
  refuse(404, { en: 'There is no such service.', ar: 'هذه الخدمة غير موجودة.' });

/** For an entry that is to be removed, but isn't in the cart any more. */
export const entryIsGone = () =>
  new Refusal(404, say => ({
    code: 'CART004',
    message: say({ en: 'This is no longer in your cart.', ar: 'لم يعد هذا في سلتك.' }),
  }));
