import { useSelector } from 'react-redux';
import { getConfigValueByLang, returnCancelText } from '@/base/helpers/appConfig';
import type { Reason } from '@/components/sheets/ReasonSheet';
import { getAppConfig, returnOrderReason } from '@/server/configuration/appConfig';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getCancelReason } from '../../data/orders';

export interface Reasons {
  reasons: Reason[];
  /** Reads the reasons again if there are none, after a lost answer. */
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

/** The reasons for a return, which are in the configuration. That is read if it isn't there yet. */
export function useReturnReasons(): Reasons {
  const known = useSelector(returnOrderReason);
  const { readAgain } = useRead(known ? null : 'configuration', () => ask(getAppConfig));
  const reasons = (known ?? []).map(entry => ({
    value: entry.value ?? '',
    text: String(getConfigValueByLang(entry) ?? ''),
  }));
  return { reasons, readAgain };
}
