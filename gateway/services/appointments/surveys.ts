import { getBody, type Service } from '../../routers.ts';
import type { LocalizedText } from '../../refusals.ts';
import { firstPage, followUps } from '../../seed/surveys.ts';

/** Only every so many bookings are followed by a survey. */
const EVERY = 5;

/** Asks how satisfied people are, and keeps what they say. */
export const surveys: Service = ({ patients }, at) => {
  patients.get(`${at.NPS_URL}${at.NPS_CHECK_URL}:orderId/:event`, ({ pathParams, state, account }) => {
    const isKnown = state.surveyAnswers.some(
      ({ orderId, accountId }) => orderId === pathParams.orderId && accountId === account.id,
    );
    return { data: { isFeedback: isKnown || Number(pathParams.orderId) % EVERY !== 0 } };
  });

  patients.get(`${at.NPS_URL}${at.NPS_COMMON_GET_URL}:event`, ({ translate }) => {
    const spoken = (words?: LocalizedText) => words && translate(words);
    const event = ({ title, description, questions }: typeof firstPage, eventId: string) => ({
      eventId,
      title: translate(title),
      description: spoken(description),
      questions: questions.map((question, index) => ({
        questionId: `${eventId}.${index}`,
        questionType: question.type,
        questionTitle: spoken(question.title),
        questionDescription: spoken(question.description),
        options: question.options?.map(option => ({ optionName: translate(option) })),
      })),
    });
    const children = followUps.map(({ upTo, page }) => ({
      questionId: 'score.0',
      config: { relation: '<=', value: upTo },
      event: event(page, `upTo${upTo}`),
    }));
    return { body: { data: [{ event: event(firstPage, 'score'), children }] } };
  });

  patients.post(at.NPS_URL + at.NPS_COMMON_POST_URL, ({ body, state, account }) => {
    const { eventId, orderId, answers } = getBody<{ eventId: string; orderId: string; answers: object[] }>({
      body,
    });
    state.surveyAnswers.push({ accountId: account.id, eventId, orderId, answers });
    return { status: 'accepted' };
  });
};
