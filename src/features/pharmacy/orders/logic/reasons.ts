import { useSelector } from 'react-redux';
import { getConfigValueByLang, returnCancelText } from '@/base/helpers/appConfig';
import type { Reason } from '@/components/sheets/ReasonSheet';
import { getAppConfig, returnOrderReason } from '@/server/configuration/appConfig';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getCancelReason } from '../../data/orders';

export interface Reasons {
  reasons: Reason[];
  /** Reads the reasons again if there are none, after a lost answer. */
  refetch: () => void;
}

/** Why an order is called off. */
export function useCancelReasons(): Reasons {
  const read = useQuery('reasons', async () => (await sendRequest(getCancelReason)).body ?? []);
  const reasons = (read.data ?? []).map(({ en, ar = '' }) => ({
    value: en,
    text: returnCancelText({ en, ar }) ?? '',
  }));
  return { reasons, refetch: read.refetch };
}

/** The reasons for a return, which are in the configuration. That is read if it isn't there yet. */
export function useReturnReasons(): Reasons {
  const known = useSelector(returnOrderReason);
  const { refetch } = useQuery(known ? null : 'configuration', () => sendRequest(getAppConfig));
  const reasons = (known ?? []).map(entry => ({
    value: entry.value ?? '',
    text: String(getConfigValueByLang(entry) ?? ''),
  }));
  return { reasons, refetch };
}
