import { Refusal, refuse, type LocalizedText } from '../refusals.ts';

/** Refuses a request in the error format of the service for care at home. */
export const refuseCare = (status: number, text: LocalizedText) =>
  new Refusal(status, translate => ({ response: { error: translate(text) } }));

export const timeTaken = () =>
  refuseCare(409, {
    en: 'This time has just been taken. Please choose another.',
    ar: 'لم يعد هذا الموعد متاحًا. يرجى اختيار موعد آخر.',
  });

/** Only the text: two services use it, each in its own error format. */
export const holdExpiredText: LocalizedText = {
  en: 'We can’t hold this time any longer. Please choose another.',
  ar: 'انتهت مهلة حجز هذا الموعد. يرجى اختيار موعد آخر.',
};

export const noSuchBooking = () =>
  refuseCare(404, { en: 'There is no such booking.', ar: 'هذا الحجز غير موجود.' });

export const notYourBooking = () =>
  refuseCare(403, { en: 'This isn’t your booking.', ar: 'هذا الحجز لا يخصك.' });

export const noSuchService = () =>
  refuse(404, { en: 'There is no such service.', ar: 'هذه الخدمة غير موجودة.' });

/** For an entry that should be removed, but isn't in the cart any more. */
export const noSuchEntry = () =>
  new Refusal(404, translate => ({
    code: 'CART004',
    message: translate({ en: 'This is no longer in your cart.', ar: 'لم يعد هذا في سلتك.' }),
  }));
