import { useSelector } from 'react-redux';
import { getConfigValueByLang, returnCancelText } from '@/base/helpers/appConfig';
import type { Reason } from '@/components/sheets/ReasonSheet';
import { getAppConfig, returnOrderReason } from '@/server/configuration/appConfig';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getCancelReason } from '../../data/orders';

export interface Reasons {
  reasons: Reason[];
  /** For whoever finds none, since an answer got lost. */
  readAgain: () => void;
}

/** Why an order is called off. */
export function useCancelReasons(): Reasons {
  const read = useRead('reasons', async () => (await ask(getCancelReason)).body ?? []);
  const reasons = (read.data ?? []).map(({ en, ar = '' }) => ({
    value: en,
    text: returnCancelText({ en, ar }) ?? '',
  }));
  return { reasons, readAgain: read.readAgain };
}

/** Why something goes back. Until the configuration is there, it is fetched. */
export function useReturnReasons(): Reasons {
  const known = useSelector(returnOrderReason);
  const { readAgain } = useRead(known ? null : 'configuration', () => ask(getAppConfig));
  const reasons = (known ?? []).map(entry => ({
    value: entry.value ?? '',
    text: String(getConfigValueByLang(entry) ?? ''),
  }));
  return { reasons, readAgain };
}
