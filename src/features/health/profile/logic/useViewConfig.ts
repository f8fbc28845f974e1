import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getHPViewConfig, type ViewConfig } from '../../data/firstQuestions';

/** Which cards an account sees. It belongs to the account, whoever of the family is in use. */
export function useViewConfig(): ViewConfig {
  const { userId } = useSelector(signedInAccount);
  const read = useQuery(userId ? { userId } : null, params => sendRequest(getHPViewConfig, { params }));
  // What a page has saved shows on the others, too.
  const show = useEffectEvent(read.setData);
  useEffect(() => deviceEvents.on('ViewConfig', view => show(view)), []);
  return read.data ?? {};
}
