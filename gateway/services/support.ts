/*
 * Confirms a request to delete an account, with the same translated text in an e-mail and in the
 * answer; the account itself isn't changed here.
 */
import type { Service } from '../doors.ts';

/** What somebody asks the staff for. */
export const support: Service = ({ patients }, at) => {
  patients.post(at.BASE_URL + at.DELETE_ACCOUNT_SUPPORT_TICKET_API, ({ account, send, say }) => {
    const text = say({
      en: 'We have received your request to delete your account.',
      ar: 'استلمنا طلبك لحذف حسابك.',
    });
    send({ to: account.email, channel: 'email', text, code: '' });
    return { message: text };
  });
};
