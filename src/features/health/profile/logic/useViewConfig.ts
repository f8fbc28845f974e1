import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getHPViewConfig, type ViewConfig } from '../../data/healthOnboarding';

/** Which cards are visible. This setting belongs to the account, whichever family member is active. */
export function useViewConfig(): ViewConfig {
  const { userId } = useSelector(signedInAccount);
  const query = useQuery(userId ? { userId } : null, params => sendRequest(getHPViewConfig, { params }));
  // If one screen saves a change, the others show it, too.
  const update = useEffectEvent(query.setData);
  useEffect(() => deviceEvents.on('ViewConfig', view => update(view)), []);
  return query.data ?? {};
}
