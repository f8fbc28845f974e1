import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { accountHolderId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { readFeed, type HasRoom, type FeedWithInvitation } from '../profile/logic/readFeed';

/**
 * The health feed of the account holder. It's read again when the health profile changes, and when the user returns to
 * the screen, because hospitals add data, too. Guests have no feed.
 */
export function useHealthFeed(hasRoom: HasRoom) {
  const userId = useSelector(accountHolderId);
  const feed = useOptionalQuery(userId || null, (id, previous?: FeedWithInvitation) =>
    readFeed(id, hasRoom, previous),
  );
  useOnReturn(feed.refetch);
  useEffect(() => deviceEvents.on('UpdateFeed', feed.refetch), []);
  return feed;
}
