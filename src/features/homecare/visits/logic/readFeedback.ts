/*
 * Collects what the feedback form needs: the booking, its questions and the earlier answers. The
 * booking comes first, because its id is needed to ask for the questions.
 */
import { FeedbackQuestionType, getFeedbackQuestions } from '@/features/surveys/shared/feedback';
import { sendRequest } from '@/server/network/sendRequest';
import { getBookingDetail, getCompletedOrders } from '../../data/bookings';
import { feedbackType, getFeedbackQuestionaire } from '../../data/feedback';

const fetchLastBooking = async (userId: string) => {
  const params = { id: userId, limit: 1, offset: 0, status: 'COMPLETED' };
  // Undefined if the patient has no completed order, which makes readFeedback return null.
  return (await sendRequest(getCompletedOrders, { params, showLoader: false }))[0];
};

/** Reads the questions about a visit, or about the patient's last one; null if there is none. */
export async function readFeedback({ bookingId, userId }: { bookingId?: string; userId: string }) {
  const booking = bookingId
    ? await sendRequest(getBookingDetail, { params: { id: bookingId }, showLoader: false })
    : await fetchLastBooking(userId);
  if (!booking) return null;
  const params = { feedbackfor: booking.bookingId, feedbackType };
  const entries = await sendRequest(getFeedbackQuestionaire, { params, showLoader: false });
  // The same entries hold both the questions and the earlier answers, so one request is enough.
  const questions = getFeedbackQuestions(entries);
  /** The earlier answers, by the index of their question. */
  const earlierAnswers = questions.map(({ id, type }) => {
    // A question without an answer keeps its place as undefined; dropping it would shift the later
    // answers to the wrong questions.
    const earlierAnswer = entries.find(entry => entry.id === id);
    return type === FeedbackQuestionType.text ? earlierAnswer?.comments : earlierAnswer?.rating;
  });
  return { booking, questions, earlierAnswers };
}

export type AskedFeedback = NonNullable<Awaited<ReturnType<typeof readFeedback>>>;
