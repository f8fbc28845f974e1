import { useSelector } from 'react-redux';
import { supportedLanguageCodes } from '@/base/constants/app';
import { languageInUse } from '@/base/texts/text';
import { getAppConfig, returnOrderReason } from '@/server/configuration/appConfig';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getCancelReason } from '../../data/orders';

export interface Reason {
  /** As the service wants it: in English. */
  value: string;
  /** The same to read. */
  text: string;
}

const inUse = (english = '', arabic = '') =>
  languageInUse() === supportedLanguageCodes.EN ? english : arabic;

/** Why an order is called off. A failure leaves nothing to choose, and the order as it is. */
export function useCancelReasons(): Reason[] {
  const read = useRead('reasons', async () => (await ask(getCancelReason)).body ?? []);
  return (read.data ?? []).map(({ en, ar }) => ({ value: en, text: inUse(en, ar) }));
}

/** Why something goes back. Until the configuration is there, it is fetched. */
export function useReturnReasons(): Reason[] {
  const known = useSelector(returnOrderReason);
  useRead(known ? null : 'configuration', () => ask(getAppConfig));
  return (known ?? []).map(({ value = '', valueAr }) => ({ value, text: inUse(value, valueAr) }));
}
