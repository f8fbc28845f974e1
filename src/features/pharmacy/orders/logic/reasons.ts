import { useSelector } from 'react-redux';
import { getConfigValueByLang, returnCancelText } from '@/base/helpers/appConfig';
import type { QueryResult } from '@/components/screen/QueryBody';
import type { Reason } from '@/components/sheets/ReasonSheet';
import { getAppConfig, returnOrderReason } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getCancelReason } from '../../data/orders';

export interface Reasons {
  reasons: Reason[];
  /** Loads the reasons while they are missing. */
  query: QueryResult;
}

/** The reasons for a cancellation. */
export function useCancelReasons(): Reasons {
  const query = useQuery('reasons', async () => (await sendRequest(getCancelReason)).body ?? []);
  const reasons = (query.data ?? []).map(({ en, ar }) => ({
    value: en,
    text: returnCancelText({ en, ar }) || en,
  }));
  return { reasons, query };
}

/** The reasons for a return. They are in the app's configuration, which is read if it is missing. */
export function useReturnReasons(): Reasons {
  const configuredReasons = useSelector(returnOrderReason);
  const query = useQuery(configuredReasons?.length ? null : 'configuration', () => sendRequest(getAppConfig));
  const reasons = (configuredReasons ?? []).map(entry => ({
    value: entry.value ?? '',
    text: getConfigValueByLang(entry) || (entry.value ?? ''),
  }));
  return { reasons, query };
}
