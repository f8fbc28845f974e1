import { FeedbackQuestionType, questionsOf } from '@/features/surveys/shared/feedback';
import { sendRequest } from '@/server/network/wrapper';
import { getBookingDetail, getCompletedOrders } from '../../data/bookings';
import { feedbackType, getFeedbackQuestionaire } from '../../data/feedback';

const lastOf = async (userId: string) => {
  const params = { id: userId, limit: 1, offset: 0, status: 'COMPLETED' };
  return (await sendRequest(getCompletedOrders, { params, showLoader: false }))[0];
};

/** What somebody is asked about a visit, or about their last one; null without any. */
export async function readFeedback({ bookingId, userId }: { bookingId?: string; userId: string }) {
  const booking = bookingId
    ? await sendRequest(getBookingDetail, { params: { id: bookingId }, showLoader: false })
    : await lastOf(userId);
  if (!booking) return null;
  const params = { feedbackfor: booking.bookingId, feedbackType };
  const entries = await sendRequest(getFeedbackQuestionaire, { params, showLoader: false });
  const questions = questionsOf(entries);
  /** What was answered before, by the place of the question. */
  const known = questions.map(({ id, type }) => {
    const answered = entries.find(entry => entry.id === id);
    return type === FeedbackQuestionType.text ? answered?.comments : answered?.rating;
  });
  return { booking, questions, known };
}

export type AskedFeedback = NonNullable<Awaited<ReturnType<typeof readFeedback>>>;
