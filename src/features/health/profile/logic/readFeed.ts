import { sendRequest } from '@/server/network/sendRequest';
import {
  getHPHealthFeed,
  getHpSummary,
  type FeedCard,
  type HealthFeed,
  type HealthProfileSummary,
} from '../../data/healthProfile';
import { invitationFor } from './invitation';

export interface FeedWithInvitation {
  config: NonNullable<HealthFeed['config']>;
  cards: readonly FeedCard[];
  /** The summary of the health profile. It's read only if there is room for an invitation. */
  summary: HealthProfileSummary;
}

/** Whether a feed with this number of cards has room for an invitation. The service sends `minCards`. */
export type HasRoom = (cards: number, minCards?: number) => boolean;

/** How long the feed waits for an invitation. */
const INVITATION_TIMEOUT_MS = 4000;

/**
 * Reads a user's feed, and adds an invitation to the health profile if there is room for it. If the summary can't be
 * read, the one of the `previous` feed counts.
 */
export async function readFeed(
  userId: string,
  hasRoom: HasRoom,
  previous?: FeedWithInvitation,
): Promise<FeedWithInvitation> {
  const params = { userId };
  const feed = await sendRequest(getHPHealthFeed, { params, showLoader: false });
  const config = feed.config ?? {};
  const cards = feed.data?.cards ?? [];
  if (!hasRoom(cards.length, config.minCards)) return { config, cards, summary: [] };
  const summaryRequest = sendRequest(getHpSummary, {
    params,
    showLoader: false,
    timeoutMs: INVITATION_TIMEOUT_MS,
  });
  const summary = await summaryRequest.catch((): HealthProfileSummary => previous?.summary ?? []);
  const invitation = invitationFor(summary);
  const isIncluded = cards.some(({ type }) => type === invitation?.type);
  return { config, summary, cards: invitation && !isIncluded ? [...cards, invitation] : cards };
}
