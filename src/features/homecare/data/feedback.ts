import type { AppConfigEntry } from '@/base/helpers/appConfig';
import type { FeedbackAnswer } from '@/features/surveys/shared/feedback';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post } from '@/server/network/send';
import { buildUrlWithoutEmptyValues } from '@/server/network/url';

export const feedbackType = 'HOMECARE';

/** A patient's feedback about a visit. `feedbackfor` is the id of its booking. */
export interface CareFeedback {
  feedbackFrom: string;
  feedbackfor: string;
  answers: readonly FeedbackAnswer[];
}

/** The service expects a record for each answer. Pages outside this repository already pass these records. */
function toRecords(feedback: CareFeedback | readonly object[]) {
  if (!('answers' in feedback)) return feedback;
  const { answers, ...rest } = feedback;
  return answers.map(answer => ({ ...answer, ...rest, feedbackType }));
}

/** A question, with the patient's earlier answer. */
export type AskedQuestion = AppConfigEntry & Partial<FeedbackAnswer>;
interface QuestionsAnswer {
  data?: AskedQuestion[];
}

/** Requests for the feedback on visits at home. */
export const careFeedback = defineRequests('homecare', {
  getFeedbackQuestionaire: {
    command: 'GET_HOMECARE_FEEDBACK_QUESTIONAIRE',
    slot: 'getHomecareFeedbackQuestionaire',
    owner: 'patient',
    send: (params: { feedbackfor: string; feedbackType: string }, token): Promise<QuestionsAnswer> =>
      get(
        buildUrlWithoutEmptyValues(
          EndpointConst.BASE_URL + EndpointConst.GET_USER_COMMON_SERVICE_FEEDBACK,
          params,
        ),
        token,
      ),
    select: ({ data }: QuestionsAnswer) => data ?? [],
  },
  postFeedbackQuestionaire: {
    command: 'POST_HOMECARE_FEEDBACK',
    slot: 'postHomecareFeedbackQuestionaire',
    owner: 'patient',
    send: (feedback: CareFeedback | readonly object[], token): Promise<{ message?: string }> =>
      post(EndpointConst.BASE_URL + EndpointConst.USER_COMMON_SERVICE_FEEDBACK, token, toRecords(feedback)),
  },
  /** For feedback that the patient has given before. */
  UpdateFeedbackQuestionaire: {
    command: 'UPDATE_HOMECARE_FEEDBACK',
    slot: 'updateHomecareFeedbackQuestionaire',
    owner: 'patient',
    send: (feedback: CareFeedback | readonly object[], token): Promise<{ message?: string }> =>
      post(
        EndpointConst.HOMECARE_SEARCH_API + EndpointConst.POST_COMMON_SERVICE_FEEDBACK,
        token,
        toRecords(feedback),
      ),
  },
});

export const { getFeedbackQuestionaire, postFeedbackQuestionaire, UpdateFeedbackQuestionaire } =
  careFeedback.commands;
