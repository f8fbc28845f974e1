/*
 * Takes two kinds of requests to the staff. A signed-in user's wish to delete the account is only
 * confirmed by email, and nothing is stored. A message, which guests can send too, becomes a
 * ticket in the shared state.
 */
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type Service } from '../../routers.ts';

/** Requests to the staff. */
export const support: Service = ({ patients, visitors }, endpoints) => {
  patients.post(
    endpoints.BASE_URL + endpoints.DELETE_ACCOUNT_SUPPORT_TICKET_API,
    ({ account, sendMessage, translate }) => {
      const text = translate({
        en: 'We have received your request to delete your account.',
        ar: 'استلمنا طلبك لحذف حسابك.',
      });
      sendMessage({ to: account.email, channel: 'email', text, code: '' });
      return {};
    },
  );

  visitors.post(
    endpoints.BASE_URL + endpoints.POST_MY_PRESCRIPTION_ORDERDETAILS,
    ({ account, body, state }) => {
      const { subject, description, userId = '' } = getBody<Partial<Record<string, string>>>({ body });
      if (!subject || !description)
        throw refuse(400, { en: 'Please write a message.', ar: 'يرجى كتابة رسالة.' });
      // A guest has no `patientId`, so a guest's message passes only without a `userId`.
      if (userId && userId !== account?.patientId) throw notYours();
      // The number follows from the length of the list: after two tickets comes `T-3`. This stays
      // unique as long as tickets are only appended.
      const ticket = { id: `T-${state.supportTickets.length + 1}`, userId, subject, description };
      state.supportTickets.push(ticket);
      return { data: { id: ticket.id } };
    },
  );
};
