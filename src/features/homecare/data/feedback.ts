import { buildUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, post } from '@/server/network/send';

type Fields = Record<string, unknown>;

/** What somebody says of a visit at home. */
const feedback = requests('homecare', {
  getFeedbackQuestionaire: {
    command: 'GET_HOMECARE_FEEDBACK_QUESTIONAIRE',
    signal: 'GET_HOMECARE_FEEDBACK_QUESTIONAIRE_API',
    send: (wanted: Fields, token): Promise<{ data?: Fields[] }> =>
      get(buildUrl(EndpointConst.BASE_URL + EndpointConst.GET_USER_COMMON_SERVICE_FEEDBACK, wanted), token),
  },
  postFeedbackQuestionaire: {
    command: 'POST_HOMECARE_FEEDBACK',
    signal: 'POST_HOMECARE_FEEDBACK_API',
    send: (answers: unknown, token): Promise<object> =>
      post(EndpointConst.BASE_URL + EndpointConst.USER_COMMON_SERVICE_FEEDBACK, token, answers),
  },
  UpdateFeedbackQuestionaire: {
    command: 'UPDATE_HOMECARE_FEEDBACK',
    signal: 'UPDATE_HOMECARE_FEEDBACK_API',
    send: (answers: unknown, token): Promise<object> =>
      post(EndpointConst.HOMECARE_SEARCH_API + EndpointConst.POST_COMMON_SERVICE_FEEDBACK, token, answers),
  },
});

export const { getFeedbackQuestionaire, postFeedbackQuestionaire, UpdateFeedbackQuestionaire } =
  feedback.commands;
