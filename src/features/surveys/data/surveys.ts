import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post } from '@/server/network/send';
import { getQuery, recordUrl, queryWithEmptyValues } from '@/server/network/url';

export interface NPSQuestion {
  questionId: string;
  questionType: string;
  questionTitle?: string;
  questionDescription?: string;
  options?: { optionName: string }[];
}

/** The questions of one step of a survey. */
export interface NPSEvent {
  eventId: string;
  title?: string;
  description?: string;
  /** The user can see the questions, but not answer them. */
  disable?: boolean;
  questions: NPSQuestion[];
}

/** A possible next step: it follows if the answer to `questionId` has this `relation` to `value`. */
export interface NPSNode {
  questionId?: string;
  config?: { relation: string; value: string | number };
  event?: NPSEvent;
  children?: NPSNode[];
}

export interface NPSAnswerBody {
  eventId: string;
  userId: string;
  orderId: string;
  /** One answer per question. Several options are joined with ",", and a missing answer is null. */
  answers: { questionId: string; answer: string | number | null }[];
}

interface LatestOrderParams {
  customer_id: string;
  status: string;
  size: number;
  userId?: string;
}

const getUrl = (path: string) => EndpointConst.NPS_URL + path;

/** The requests of the satisfaction survey. */
export const surveys = defineRequests('velmocore', {
  NPSCommonGet: {
    command: 'NPS_COMMON_GET',
    slot: 'NPSCommonGet',
    send: (
      { eventName, userId }: { eventName: string; userId: string },
      token,
    ): Promise<{ body?: { data?: { event: NPSEvent; children?: NPSNode[] }[] } }> =>
      get(
        getUrl(recordUrl(EndpointConst.NPS_COMMON_GET_URL, eventName)) + queryWithEmptyValues({ userId }),
        token,
      ),
  },
  NPSCommonPost: {
    command: 'NPS_COMMON_POST',
    slot: 'NPSCommonPost',
    showsLoader: false,
    take: 'every',
    send: (answer: NPSAnswerBody, token): Promise<unknown> =>
      post(getUrl(EndpointConst.NPS_COMMON_POST_URL), token, answer),
  },
  NPSCheck: {
    command: 'NPS_CHECK',
    slot: 'NPSCheck',
    send: (
      { orderId, eventName }: { orderId: string; eventName: string },
      token,
    ): Promise<{ data?: { isFeedback?: boolean } }> =>
      get(getUrl(recordUrl(`${recordUrl(EndpointConst.NPS_CHECK_URL, orderId)}/`, eventName)), token),
  },
  /** The latest delivered order, about which the survey of the pharmacy asks. */
  getNPSMyOrderJson: {
    command: 'GET_NPS_MY_ORDER_JSON',
    slot: 'getNPSMyOrderJson',
    send: (
      { userId, ...params }: LatestOrderParams,
      token,
    ): Promise<{ body?: { orders?: { order_id: string }[] } }> =>
      get(
        EndpointConst.BASE_URL + EndpointConst.MY_ORDER_LIST + getQuery(params),
        token,
        undefined,
        userId ? { 'x-user-qmxId': userId } : undefined,
      ),
  },
});

export const { NPSCommonGet, NPSCommonPost, NPSCheck, getNPSMyOrderJson } = surveys.commands;
