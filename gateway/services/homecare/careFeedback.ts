import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { getBooking, statusOf } from '../../homecare/bookings.ts';
import { notYourBooking, refuseCare } from '../../homecare/refusals.ts';
import { careQuestions } from '../../seed/homecare/questions.ts';

interface Answer {
  feedbackFrom?: string;
  feedbackfor?: string;
  feedbackQuestionId: string;
  rating: number;
  comments: string;
}

/** Keeps what somebody says of a visit, in place of what they have said before. */
export function keepCareFeedback(call: PatientCall) {
  const answers = [getBody<Answer | Answer[]>(call)].flat();
  const booking = getBooking(call, answers[0]?.feedbackfor);
  if (answers[0]?.feedbackFrom !== call.account.patientId) throw notYourBooking();
  if (statusOf(booking, call.now) !== 'COMPLETED')
    throw refuseCare(409, { en: 'This visit isn’t over yet.', ar: 'لم تنتهِ هذه الزيارة بعد.' });
  booking.feedback = answers.map(({ feedbackQuestionId, rating, comments }) => ({
    feedbackQuestionId,
    rating,
    comments,
  }));
  return { message: call.translate({ en: 'Thank you', ar: 'شكرًا لك' }) };
}

/** How a visit at home was. */
export const careFeedback: Service = ({ patients }, at) => {
  patients.get(at.BASE_URL + at.GET_USER_COMMON_SERVICE_FEEDBACK, call => {
    const { feedback = [] } = getBooking(call, call.query.feedbackfor);
    return {
      data: careQuestions.map(({ id, type, maxValue, question }) => ({
        id,
        type,
        maxValue,
        description: question.en,
        descriptionAr: question.ar,
        ...feedback.find(({ feedbackQuestionId }) => feedbackQuestionId === id),
      })),
    };
  });
  patients.post(at.HOMECARE_SEARCH_API + at.POST_COMMON_SERVICE_FEEDBACK, keepCareFeedback);
};
