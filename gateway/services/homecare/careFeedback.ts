/*
 * Reads and stores a patient's answers to the feedback questions about care at home. The answers
 * live on the booking itself, and the GET route joins them to the fixed list of questions by
 * question id.
 */
import { getBooking, statusOf } from '../../homecare/bookings.ts';
import { notYourBooking, refuseCare } from '../../homecare/refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { careQuestions } from '../../seed/homecare/questions.ts';

interface Answer {
  feedbackFrom?: string;
  feedbackfor?: string;
  feedbackQuestionId: string;
  rating: number;
  comments: string;
}

/** Saves a patient's feedback on a visit, and replaces earlier feedback. */
export function saveCareFeedback(call: PatientCall) {
  // A single answer and a list are treated alike. The first answer names the booking and the
  // patient for the whole list.
  const answers = [getBody<Answer | Answer[]>(call)].flat();
  const booking = getBooking(call, answers[0]?.feedbackfor);
  if (answers[0]?.feedbackFrom !== call.account.patientId) throw notYourBooking();
  if (statusOf(booking, call.now) !== 'COMPLETED')
    throw refuseCare(409, { en: 'This visit isn’t over yet.', ar: 'لم تنتهِ هذه الزيارة بعد.' });
  // Copies just these three fields, so the ids of patient and booking aren't repeated in each
  // stored answer.
  booking.feedback = answers.map(({ feedbackQuestionId, rating, comments }) => ({
    feedbackQuestionId,
    rating,
    comments,
  }));
  return { message: call.translate({ en: 'Thank you', ar: 'شكرًا لك' }) };
}

/** Feedback on visits at home. */
export const careFeedback: Service = ({ patients }, endpoints) => {
  patients.get(endpoints.BASE_URL + endpoints.GET_USER_COMMON_SERVICE_FEEDBACK, call => {
    // Without feedback, the list defaults to empty and each question is sent alone. Where an
    // answer matches, its rating and comments are spread into the question's record.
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
  patients.post(endpoints.HOMECARE_SEARCH_API + endpoints.POST_COMMON_SERVICE_FEEDBACK, saveCareFeedback);
};
