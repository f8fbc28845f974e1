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

export interface Reasons {
  reasons: Reason[];
  /** For whoever finds none, since an answer got lost. */
  readAgain: () => void;
}

/** Why an order is called off. */
export function useCancelReasons(): Reasons {
  const read = useRead('reasons', async () => (await ask(getCancelReason)).body ?? []);
  const reasons = (read.data ?? []).map(({ en, ar }) => ({ value: en, text: inUse(en, ar) }));
  return { reasons, readAgain: read.readAgain };
}

/** Why something goes back. Until the configuration is there, it is fetched. */
export function useReturnReasons(): Reasons {
  const known = useSelector(returnOrderReason);
  const { readAgain } = useRead(known ? null : 'configuration', () => ask(getAppConfig));
  const reasons = (known ?? []).map(({ value = '', valueAr }) => ({ value, text: inUse(value, valueAr) }));
  return { reasons, readAgain };
}
