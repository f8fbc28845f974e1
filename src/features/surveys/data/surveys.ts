import { getQuery, recordUrl, queryWithEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post } from '@/server/network/send';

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
  /** It is only to be seen: nobody answers it. */
  disable?: boolean;
  questions: NPSQuestion[];
}

/** Which step follows: the one whose relation holds between the answer to its question and its number. */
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
  /** One for each question; several choices are joined with ",", and no answer is null. */
  answers: { questionId: string; answer: string | number | null }[];
}

interface WantedOrders {
  customer_id: string;
  status: string;
  size: number;
  userId?: string;
}

const at = (path: string) => EndpointConst.NPS_URL + path;

/** Asks how satisfied people are. */
export const surveys = defineRequests('velmocore', {
  NPSCommonGet: {
    command: 'NPS_COMMON_GET',
    slot: 'NPSCommonGet',
    send: (
      { eventName, userId }: { eventName: string; userId: string },
      token,
    ): Promise<{ body?: { data?: { event: NPSEvent; children?: NPSNode[] }[] } }> =>
      get(
        at(recordUrl(EndpointConst.NPS_COMMON_GET_URL, eventName)) + queryWithEmptyValues({ userId }),
        token,
      ),
  },
  NPSCommonPost: {
    command: 'NPS_COMMON_POST',
    slot: 'NPSCommonPost',
    showsLoader: false,
    take: 'every',
    send: (answer: NPSAnswerBody, token): Promise<unknown> =>
      post(at(EndpointConst.NPS_COMMON_POST_URL), token, answer),
  },
  NPSCheck: {
    command: 'NPS_CHECK',
    slot: 'NPSCheck',
    send: (
      { orderId, eventName }: { orderId: string; eventName: string },
      token,
    ): Promise<{ data?: { isFeedback?: boolean } }> =>
      get(at(recordUrl(`${recordUrl(EndpointConst.NPS_CHECK_URL, orderId)}/`, eventName)), token),
  },
  /** The last order that was delivered, about which a pharmacy's survey asks. */
  getNPSMyOrderJson: {
    command: 'GET_NPS_MY_ORDER_JSON',
    slot: 'getNPSMyOrderJson',
    send: (
      { userId, ...wanted }: WantedOrders,
      token,
    ): Promise<{ body?: { orders?: { order_id: string }[] } }> =>
      get(
        EndpointConst.BASE_URL + EndpointConst.MY_ORDER_LIST + getQuery(wanted),
        token,
        undefined,
        userId ? { 'x-user-qmxId': userId } : undefined,
      ),
  },
});

export const { NPSCommonGet, NPSCommonPost, NPSCheck, getNPSMyOrderJson } = surveys.commands;
