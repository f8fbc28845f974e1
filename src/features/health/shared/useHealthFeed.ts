import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { deviceEvents } from '@/platform/events';
import { useRead } from '@/server/network/useRead';
import { readFeed, type HasRoom } from '../profile/logic/readFeed';

/** The health feed of the account holder, read anew when an entry of the health profile changes. Guests have none. */
export function useHealthFeed(hasRoom: HasRoom) {
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.primaryUserId);
  const feed = useRead(userId || null, id => readFeed(id, hasRoom));
  useEffect(() => deviceEvents.on('UpdateFeed', feed.readAgain), []);
  return feed;
}
