/*
 * Decides whether a booking is followed by a survey, delivers the questions and stores the
 * answers. The check reads the same state.surveyAnswers that the last route fills, so a patient
 * who has answered isn't asked again for that order.
 */
import type { LocalizedText } from '../../refusals.ts';
import { getBody, type Service } from '../../routers.ts';
import { firstPage, followUps } from '../../seed/surveys.ts';

/** The survey follows only every fifth booking. */
const SURVEY_INTERVAL = 5;

/** Asks patients for a rating, and saves their answers. */
export const surveys: Service = ({ patients }, endpoints) => {
  patients.get(
    `${endpoints.NPS_URL}${endpoints.NPS_CHECK_URL}:orderId/:event`,
    ({ pathParams, state, account }) => {
      const isAnswered = state.surveyAnswers.some(
        ({ orderId, accountId }) => orderId === pathParams.orderId && accountId === account.id,
      );
      // True means that there is nothing to ask. An unanswered order 10 gives 10 % 5 = 0 and so
      // false, and the survey appears. Order 12 gives 2 and so true. An id that isn't a number
      // gives NaN, which also counts as nothing to ask.
      return { data: { isFeedback: isAnswered || Number(pathParams.orderId) % SURVEY_INTERVAL !== 0 } };
    },
  );

  patients.get(`${endpoints.NPS_URL}${endpoints.NPS_COMMON_GET_URL}:event`, ({ translate }) => {
    const translateOptional = (text?: LocalizedText) => text && translate(text);
    const event = ({ title, description, questions }: typeof firstPage, eventId: string) => ({
      eventId,
      title: translate(title),
      description: translateOptional(description),
      questions: questions.map((question, index) => ({
        questionId: `${eventId}.${index}`,
        questionType: question.type,
        questionTitle: translateOptional(question.title),
        questionDescription: translateOptional(question.description),
        options: question.options?.map(option => ({ optionName: translate(option) })),
      })),
    });
    // Each follow-up depends on "score.0", the id that event() gives to the first question of the
    // first page. Changing the event id "score" below would break this link. An upTo of 6 gives
    // the event "upTo6" for scores of at most 6.
    const children = followUps.map(({ upTo, page }) => ({
      questionId: 'score.0',
      config: { relation: '<=', value: upTo },
      event: event(page, `upTo${upTo}`),
    }));
    return { body: { data: [{ event: event(firstPage, 'score'), children }] } };
  });

  patients.post(endpoints.NPS_URL + endpoints.NPS_COMMON_POST_URL, ({ body, state, account }) => {
    const { eventId, orderId, answers } = getBody<{ eventId: string; orderId: string; answers: object[] }>({
      body,
    });
    state.surveyAnswers.push({ accountId: account.id, eventId, orderId, answers });
    return { status: 'accepted' };
  });
};
