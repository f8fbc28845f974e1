import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { holderId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useReadAside } from '@/server/network/useReadAside';
import { readFeed, type HasRoom } from '../profile/logic/readFeed';

/** The health feed of the account holder, read anew when an entry of the health profile changes. Guests have none. */
export function useHealthFeed(hasRoom: HasRoom) {
  const userId = useSelector(holderId);
  const feed = useReadAside(userId || null, id => readFeed(id, hasRoom));
  useEffect(() => deviceEvents.on('UpdateFeed', feed.readAgain), []);
  return feed;
}
