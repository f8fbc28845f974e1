import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { accountHolderId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { readFeed, type HasRoom, type ReadFeed } from '../profile/logic/readFeed';

/**
 * The health feed of the account holder, read anew when an entry of the health profile changes, and on each return: a
 * hospital adds to it, too. Guests have none.
 */
export function useHealthFeed(hasRoom: HasRoom) {
  const userId = useSelector(accountHolderId);
  const feed = useOptionalQuery(userId || null, (id, last?: ReadFeed) => readFeed(id, hasRoom, last));
  useOnReturn(feed.refetch);
  useEffect(() => deviceEvents.on('UpdateFeed', feed.refetch), []);
  return feed;
}
