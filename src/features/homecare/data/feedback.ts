import type { AppConfigEntry } from '@/base/helpers/appConfig';
import type { FeedbackAnswer } from '@/features/surveys/shared/feedback';
import { buildUrlWithoutEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post } from '@/server/network/send';

export const feedbackType = 'HOMECARE';

/** What somebody says of a visit. `feedbackfor` is its booking. */
export interface CareFeedback {
  feedbackFrom: string;
  feedbackfor: string;
  answers: readonly FeedbackAnswer[];
}

/** The service wants a record for each answer. Pages outside this repository hand them over as they are sent. */
function written(feedback: CareFeedback | readonly object[]) {
  if (!('answers' in feedback)) return feedback;
  const { answers, ...about } = feedback;
  return answers.map(answer => ({ ...answer, ...about, feedbackType }));
}

/** A question, with what this person has answered before. */
export type AskedQuestion = AppConfigEntry & Partial<FeedbackAnswer>;
interface Asked {
  data?: AskedQuestion[];
}

/** Requests for the feedback on visits at home. */
export const careFeedback = defineRequests('homecare', {
  getFeedbackQuestionaire: {
    command: 'GET_HOMECARE_FEEDBACK_QUESTIONAIRE',
    slot: 'getHomecareFeedbackQuestionaire',
    owner: 'patient',
    send: (about: { feedbackfor: string; feedbackType: string }, token): Promise<Asked> =>
      get(
        buildUrlWithoutEmptyValues(
          EndpointConst.BASE_URL + EndpointConst.GET_USER_COMMON_SERVICE_FEEDBACK,
          about,
        ),
        token,
      ),
    select: ({ data }: Asked) => data ?? [],
  },
  postFeedbackQuestionaire: {
    command: 'POST_HOMECARE_FEEDBACK',
    slot: 'postHomecareFeedbackQuestionaire',
    owner: 'patient',
    send: (feedback: CareFeedback | readonly object[], token): Promise<{ message?: string }> =>
      post(EndpointConst.BASE_URL + EndpointConst.USER_COMMON_SERVICE_FEEDBACK, token, written(feedback)),
  },
  /** For answers that somebody has given before. */
  UpdateFeedbackQuestionaire: {
    command: 'UPDATE_HOMECARE_FEEDBACK',
    slot: 'updateHomecareFeedbackQuestionaire',
    owner: 'patient',
    send: (feedback: CareFeedback | readonly object[], token): Promise<{ message?: string }> =>
      post(
        EndpointConst.HOMECARE_SEARCH_API + EndpointConst.POST_COMMON_SERVICE_FEEDBACK,
        token,
        written(feedback),
      ),
  },
});

export const { getFeedbackQuestionaire, postFeedbackQuestionaire, UpdateFeedbackQuestionaire } =
  careFeedback.commands;
