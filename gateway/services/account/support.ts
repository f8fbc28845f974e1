import { getBody, type Service } from '../../routers.ts';
import { notYours, refuse } from '../../refusals.ts';

/** What somebody asks the staff for. */
export const support: Service = ({ patients, visitors }, at) => {
  patients.post(at.BASE_URL + at.DELETE_ACCOUNT_SUPPORT_TICKET_API, ({ account, sendMessage, translate }) => {
    const text = translate({
      en: 'We have received your request to delete your account.',
      ar: 'استلمنا طلبك لحذف حسابك.',
    });
    sendMessage({ to: account.email, channel: 'email', text, code: '' });
    return {};
  });

  visitors.post(at.BASE_URL + at.POST_MY_PRESCRIPTION_ORDERDETAILS, ({ account, body, state }) => {
    const { subject, description, userId = '' } = getBody<Partial<Record<string, string>>>({ body });
    if (!subject || !description)
      throw refuse(400, { en: 'Please write a message.', ar: 'يرجى كتابة رسالة.' });
    if (userId && userId !== account?.patientId) throw notYours();
    const ticket = { id: `T-${state.supportTickets.length + 1}`, userId, subject, description };
    state.supportTickets.push(ticket);
    return { data: { id: ticket.id } };
  });
};
