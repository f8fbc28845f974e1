import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { holderId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useReadAside } from '@/server/network/useReadAside';
import { readFeed, type HasRoom, type ReadFeed } from '../profile/logic/readFeed';

/**
 * The health feed of the account holder, read anew when an entry of the health profile changes, and on each return: a
 * hospital adds to it, too. Guests have none.
 */
export function useHealthFeed(hasRoom: HasRoom) {
  const userId = useSelector(holderId);
  const feed = useReadAside(userId || null, (id, last?: ReadFeed) => readFeed(id, hasRoom, last));
  useOnReturn(feed.readAgain);
  useEffect(() => deviceEvents.on('UpdateFeed', feed.readAgain), []);
  return feed;
}
